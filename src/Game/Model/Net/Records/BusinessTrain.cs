#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>The player's standing in the train event.</summary>
public class Business
{
    /// <summary>The player's business record.</summary>
    public int id;

    /// <summary>Train departures in the event; departure rewards fall due by it.</summary>
    public int totalDepartureCount;

    /// <summary>Business points; point rewards fall due by it.</summary>
    public int totalPoint;

    /// <summary>Points from assisting other players.</summary>
    public int totalAssistPoint;

    public int? currentAssistRanking;

    /// <summary>The player's place in the point ranking.</summary>
    public int? currentRanking;

    /// <summary>Event rewards already received (event table rows); the model adds to it when it receives one.</summary>
    public List<int> receivedRewardIds;

    /// <summary>MVP rewards waiting to be received.</summary>
    public List<BusinessMvp> mvps;

    /// <summary>Thank rewards are waiting.</summary>
    public bool unreceivedThankRewards;

    /// <summary>The player can thank assistants now.</summary>
    public bool canThank;
}

/// <summary>The player's train of the day.</summary>
public class BusinessTrain
{
    public int id;
    public int userId;

    /// <summary>The train's stage.</summary>
    public BusinessTrainState state;

    /// <summary>Departures made; the remaining departures are derived from it and activationCount.</summary>
    public int departureCount;

    /// <summary>Departures started during a fever.</summary>
    public int startCountDuringFever;

    public int activationCount;

    /// <summary>When the train departed.</summary>
    public GameTime departAt;

    /// <summary>When the running trip completes; the train is in progress while this is set.</summary>
    public GameTime? completeAt;

    /// <summary>When the train was made.</summary>
    public GameTime createdAt;

    public BusinessDepartureReward departureReward;

    /// <summary>The train's requests, ordered by display number into the request list.</summary>
    public List<BusinessRequest> requests;

    /// <summary>The most OB avatars that may be assigned.</summary>
    public int maxObCount;

    /// <summary>The request selected on screen.</summary>
    public int selectingRequestDisplayNumber;

    /// <summary>Avatars too bored to be assigned.</summary>
    public int[] manneriAvatarIds;

    /// <summary>The train takes help from friends only.</summary>
    public bool friendOnly;
}

/// <summary>A request on a train.</summary>
public class BusinessRequest
{
    public int id;

    /// <summary>The train's owner, for requests of other players.</summary>
    public UserProfile ownerUserProfile;

    /// <summary>The request's enable time.</summary>
    public GameTime enableAt;

    /// <summary>The request's event table row.</summary>
    public int evtBusinessRequestId;

    /// <summary>The request's end time.</summary>
    public GameTime? endAt;

    /// <summary>The request's place on the train.</summary>
    public int displayNumber;

    /// <summary>When the request may be drawn anew.</summary>
    public GameTime? redrawAt;

    /// <summary>The owner's avatar on the request.</summary>
    public AvatarModel assignedAvatar;

    /// <summary>The request's star rating.</summary>
    public int star;

    public int assistMemberCount;

    /// <summary>An assisting avatar on the request.</summary>
    public AvatarModel assignedAssistAvatar;
}

/// <summary>An avatar on a request.</summary>
public class BusinessMember
{
    public int id;
    public int requestId;
    public UserProfile avatarOwnerProfile;

    /// <summary>The avatar was assigned as an OB.</summary>
    public bool isOb;

    public bool isFriend;
    public AvatarModel avatar;

    /// <summary>The trophy the member earned.</summary>
    public BusinessTrophy trophy;
}

/// <summary>The best helper of a finished train.</summary>
public class BusinessMvp
{
    /// <summary>The member, sent back to receive the reward.</summary>
    public int memberId;

    public BusinessTrophy trophy;
    public AvatarModel avatar;
}

/// <summary>The end of a trip.</summary>
public class BusinessTrainCompleteResponse
{
    /// <summary>The MVPs of the finished train.</summary>
    public List<BusinessMvp> mvps;

    /// <summary>Thank rewards are waiting.</summary>
    public bool unreceivedThankRewards;
}
