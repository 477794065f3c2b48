#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>The player's whole parade.</summary>
public class ParadeBundle
{
    /// <summary>The player's parade; absent when none has been created.</summary>
    public Parade parade;

    /// <summary>The avatars' parade boredom points.</summary>
    public List<AvatarParadeManneri> manneries;

    /// <summary>The player's totals for the event.</summary>
    public ParadeSummary summary;

    /// <summary>The friends' parades the player takes part in.</summary>
    public List<ParadeParticipation> participations;

    /// <summary>Event rewards already received.</summary>
    public List<ParadeReceivedReward> receivedRewards;
}

/// <summary>The parts of a parade that change.</summary>
public class ParadeBundleDiff
{
    /// <summary>The player's parade in its current state.</summary>
    public Parade parade;

    /// <summary>The participations in their current state.</summary>
    public List<ParadeParticipation> participations;
}

/// <summary>The player's own parade.</summary>
public class Parade
{
    /// <summary>Places for mandatory members.</summary>
    public int maxMandatoryAvatarCount;

    /// <summary>Places for optional members.</summary>
    public int maxOptionalAvatarCount;

    /// <summary>The noble the parade receives now.</summary>
    public ParadeNoble currentNoble;

    public int totalTime;

    /// <summary>When the parade started; no value before the start.</summary>
    public GameTime? startedAt;

    /// <summary>When the parade ends.</summary>
    public GameTime? endAt;

    /// <summary>When a new parade can be created; shortened by ReduceReEnableTime.</summary>
    public GameTime? reEnableAt;

    public bool finished;

    /// <summary>The parade ended with a penalty.</summary>
    public bool penalty;

    /// <summary>The last change of the parade.</summary>
    public GameTime lastChangedAt;

    /// <summary>The parade receives the second prince.</summary>
    public bool isPrince2;

    public List<ParadeMember> members;
}

/// <summary>A place in a parade.</summary>
public class ParadeMember
{
    /// <summary>The member entry's id.</summary>
    public int? id;

    public int? avatarId;

    /// <summary>Mandatory or optional place.</summary>
    public ParadeMemberModelEnums.Ordinality ordinality;

    /// <summary>Own avatar or an avatar from another town.</summary>
    public ParadeMemberModelEnums.Origin origin;

    /// <summary>The member was placed by the OB assignment.</summary>
    public bool isOb;

    /// <summary>The family name of a foreign member's owner.</summary>
    public string foreignUserName;

    /// <summary>The member's boredom points.</summary>
    public int manneri;
}

/// <summary>The places after a retired avatar stepped in.</summary>
public class ParadeAssignOb
{
    /// <summary>The avatar placed by the OB assignment; not read by the client.</summary>
    public int assignedAvatarId;

    /// <summary>The parade's members after the assignment.</summary>
    public List<ParadeMember> members;
}

/// <summary>A player's totals of the event.</summary>
public class ParadeSummary
{
    public int userId;
    public int totalPoint;

    /// <summary>Average time per visit.</summary>
    public int averageTime;

    public int totalTime;

    /// <summary>Number of finished visits.</summary>
    public int totalCount;

    /// <summary>Nobles received to the end.</summary>
    public int nobleFinishedCount;
}

/// <summary>An event reward already received.</summary>
public class ParadeReceivedReward
{
    public int evtParadeRewardId;
}

/// <summary>How bored an avatar is with parades.</summary>
public class AvatarParadeManneri
{
    public int avatarId;
    public int point;
}

/// <summary>The player's places.</summary>
public class ParadeCurrentRanking
{
    public int currentTotalPointRanking;
    public int currentAverageTimeRanking;
}
