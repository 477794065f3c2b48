using Api;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

// What can be done about a proposal. None of it changes the collection that holds it.
public partial class ProposalModel
{
    private ProposalRecord? record;

    /// <summary>How it was made, in a word.</summary>
    public string approachString => Enum.IsDefined(approach) ? Localization.Get($"ProposalModel.Approach.{approach}") : "";

    /// <summary>The player has been told that it has come. Setting it is remembered at once.</summary>
    [Newtonsoft.Json.JsonIgnore]
    public bool ShowedOffer
    {
        get => Record.showedOffer;
        set
        {
            Record.showedOffer = value;
            Record.Save();
        }
    }

    /// <summary>The player has seen the refusal. Setting it is remembered at once.</summary>
    [Newtonsoft.Json.JsonIgnore]
    public bool ShowedRejected
    {
        get => Record.showedRejected;
        set
        {
            Record.showedRejected = value;
            Record.Save();
        }
    }

    private ProposalRecord Record => record ??= ProposalStorage.FindOrCreate(id!.Value);

    public static Promise<List<ProposalModel>> Proposals() => AvatarApi.Proposals();

    public static Promise<ProposalModel> Create(int fromAvatarId, int toAvatarId, Approach approach) => SentProposalApi.Create(fromAvatarId, toAvatarId, approach);

    public static Promise<List<FriendModel>> FriendsFor(AvatarModel toAvatar) => ReceivedProposalApi.FriendsFor(toAvatar);

    /// <summary>The offer of the first lessons, of which the server knows nothing.</summary>
    public static ProposalModel CreateTutorialDummyModel(AvatarModel avatar) => new() { fromAvatar = avatar, fromAvatarId = avatar.id ?? 0, toAvatarId = avatar.id ?? 0 };

    /// <summary>Below 0 the first one doesn't want to propose to the second.</summary>
    public static int AffinityPoint(AvatarModel fromAvatar, AvatarModel toAvatar, MstRank? myRank, MstRank? targetRank)
    {
        if (myRank is null || targetRank is null)
        {
            Debug.LogError("Error: not found MstRank.");
            return -1;
        }

        return MarriageRules.Affinity(Of(fromAvatar, myRank), Of(toAvatar, targetRank));

        static MarriageRules.Match Of(AvatarModel avatar, MstRank rank) => new(avatar.Age, rank.Level, avatar.ability.Charm, avatar.ability.Personality, avatar.ability.Favorite);
    }

    /// <summary>The two parts of a refusal by the server: "WindowComment" tells what happened, "AvatarComment" is said to it.</summary>
    public static Dictionary<string, string> ErrorMassageSplit(string err)
    {
        var parts = err.Split('|');
        return new() { ["WindowComment"] = parts[0], ["AvatarComment"] = parts.Length > 1 ? parts[1] : Localization.Get("ProposalModel.DefaultErrMessage") };
    }

    /// <summary>Resolves with whether it had its price. Giving up on someone who hesitates is free.</summary>
    public Promise<bool> Cancel(bool isUseCrystal) => SentProposalApi.Cancel(this, isUseCrystal).Select(static answer => answer.result);

    public Promise<ProposalResultPoint> CheerUp() => SentProposalApi.CheerUp(this);

    /// <summary>The player has seen the spouse come.</summary>
    public Promise<Unit> Wedded() => SentProposalApi.Wedded(this);

    /// <summary>Resolves with whether the ring has won the other over.</summary>
    public Promise<bool> Retry(bool isUseCrystal) => SentProposalApi.Retry(this, isUseCrystal).Select(static answer => answer.result);

    public Promise<ProposalModel> Accept() => ReceivedProposalApi.Accept(this)
        .Done(answer => (fromRewardRankPoint, toRewardRankPoint, state) = (answer.fromRewardRankPoint, answer.toRewardRankPoint, answer.state));

    public Promise<ProposalResultPoint> Reject(int? mstRejectMessageId) => ReceivedProposalApi.Reject(this, mstRejectMessageId);

    /// <summary>Refuses several who have proposed to the same one as this.</summary>
    public Promise<ProposalResultPoint> RejectAll(List<int> fromAvatarIds, int? mstRejectMessageId) => ReceivedProposalApi.RejectAll(this, fromAvatarIds, mstRejectMessageId);

    /// <summary>Tells the server that the player has seen the avatar leave.</summary>
    public Promise<Unit> ReceivedWedded() => ReceivedProposalApi.ReceivedWedded(this);
}

/// <summary>What a refusal or a comfort brings: experience, or else rank points.</summary>
public struct ProposalResultPoint
{
    public int exp;
    public int rankPoint;
}
