#nullable disable // What an answer leaves out stays null.

using Api;
using R3;

namespace Marrowby;

/// <summary>An avatar who sits the entrance examination.</summary>
public class UniversityEntryModel : BaseModel
{
    public int avatarId;
    public int lastConcentration;
    public GameTime lastConcentratedAt;

    /// <summary>Seconds for each point lost.</summary>
    public float concentrationDecayMultiplier;

    public int rank;
    public bool accepted;

    /// <summary>The examinee's place when the server was last asked.</summary>
    public Rank LatestRank { get; private set; }

    /// <summary>That may have changed since.</summary>
    public bool IsDirty { get; set; } = true;

    public void Update(UniversityEntryModel entry) =>
        (avatarId, lastConcentration, lastConcentratedAt, rank, accepted) = (entry.avatarId, entry.lastConcentration, entry.lastConcentratedAt, entry.rank, entry.accepted);

    public void UpdateRank(Rank latest) => (LatestRank, IsDirty) = (latest, false);

    public Promise<GiftUpdate> Gift(UniversityGiftModel gift) => Take(UniversityEntryApi.Gift(this, gift), gift);

    public Promise<GiftUpdate> GiftWithCrystal(UniversityGiftModel gift) => Take(UniversityEntryApi.GiftWithCrystal(this, gift), gift);

    /// <summary>Asks for another wish, which comes after a rest.</summary>
    public Promise<GiftUpdate> ChangeGift(UniversityGiftModel gift) => Take(UniversityEntryApi.ChangeGift(this, gift), gift);

    /// <summary>Ends that rest, for crystals.</summary>
    public Promise<Unit> ActivateGift(UniversityGiftModel gift) => UniversityEntryApi.ActivateGift(this, gift).Done(_ => gift.Activate());

    public Promise<Unit> Cancel() => UniversityEntryApi.Cancel(this);

    /// <summary>The player has seen the result.</summary>
    public Promise<EntryResult> Confirm() => UniversityEntryApi.Confirm(this);

    private Promise<GiftUpdate> Take(Promise<GiftUpdate> request, UniversityGiftModel gift) => request.Done(update =>
    {
        Update(update.entry);
        gift.Update(update.gift);
        IsDirty = true;
    });

    /// <summary>The part of the field in which an examinee stands, from 0, its bottom, to 1.</summary>
    public struct Rank
    {
        public int id;
        public float lowerPercentile;
        public float upperPercentile;
    }

    /// <summary>What an examination has brought. Only those who passed have a degree.</summary>
    public struct EntryResult
    {
        public int expPoint;
        public UniversityDegreeModel universityDegree;
    }

    /// <summary>What a gift, or the change of one, has done.</summary>
    public struct GiftUpdate
    {
        public UniversityEntryModel entry;
        public UniversityGiftModel gift;

        /// <summary>The change of the concentration.</summary>
        public int diff;

        /// <summary>What else has risen by a point.</summary>
        public IncreasedStatuses? increasedStatus;

        public enum IncreasedStatuses
        {
            ExpPoint = 0,
            Intelligence = 1,
            Vitality = 2,
            Charm = 3,
        }
    }
}
