/*
 * Sorts candidates by a score worked out beforehand for each avatar. Setting the key or sub key
 * goes through UpdateFulfillments, which picks the matching receptions and rebuilds the score
 * table; Compare then only looks scores up. CurrentOrder just flips the sign in Compare, so it
 * needs no rebuild. A member whose avatar isn't in the table scores 0.
 */
using AptitudeGrade = Data.ParadeReception.AptitudeGrade;

namespace Marrowby;

/// <summary>Orders candidates by their charm, or by how well they suit a noble.</summary>
public class ParadeMemberComparer : IComparer<ParadeMemberModel>
{
    private readonly List<EvtParadeReception> receptions;
    private readonly List<AvatarModel> avatars;
    /// <summary>
    /// Scores by avatar id, for the present key and sub key. The table is replaced as a whole and
    /// never altered in place, which lets copies share it.
    /// </summary>
    private Dictionary<int, float> fulfillments = [];
    private Key key;
    private SubKey subKey;

    /// <summary>The best for the noble come first.</summary>
    public ParadeMemberComparer(ParadeNobleType nobleType, List<EvtParadeReception> receptions, List<AvatarModel> avatars)
    {
        (this.receptions, this.avatars) = (receptions, avatars);
        // Set through the property, so that the scores are built here. The sub key is still
        // Recommend, the default, so all receptions of the noble count.
        CurrentKey = DefaultKey(nobleType);
    }

    /// <summary>
    /// Takes over the score table without rebuilding it. A later change of key gives the copy a
    /// table of its own and leaves the source alone.
    /// </summary>
    public ParadeMemberComparer(ParadeMemberComparer src) =>
        (receptions, avatars, fulfillments, key, subKey, CurrentOrder) = (src.receptions, src.avatars, src.fulfillments, src.key, src.subKey, src.CurrentOrder);

    /// <summary>
    /// The names of the nobles must match those in ParadeNobleType, because conversion both ways
    /// goes by name and not by number.
    /// </summary>
    public enum Key
    {
        Charm = 0,
        Minister = 1,
        Princess = 2,
        Prince = 3,
        Prince2 = 4,
        Queen = 5,
        King = 6,
    }

    /// <summary>All receptions of the noble together, or one of them.</summary>
    public enum SubKey
    {
        /// <summary>
        /// Stands for no single reception. The values after it lie one above those of
        /// ReceptionType, so Hospitality, 1, becomes 0 there.
        /// </summary>
        Recommend = 0,
        Hospitality = 1,
        Persuade = 2,
        Negotiation = 3,
        Enticement = 4,
        Inveigle = 5,
    }

    public enum Order
    {
        Ascending = 0,
        Descending = 1,
    }

    public Key CurrentKey
    {
        get => key;
        set => UpdateFulfillments(value, subKey);
    }

    public SubKey CurrentSubKey
    {
        get => subKey;
        set => UpdateFulfillments(key, value);
    }

    public Order CurrentOrder { get; set; } = Order.Descending;

    public bool IsCharmKey => key == Key.Charm;

    public bool IsRecommendSubKey => subKey == SubKey.Recommend;

    public bool IsAsc => CurrentOrder == Order.Ascending;

    public bool IsDesc => CurrentOrder == Order.Descending;

    public ParadeNobleType? NobleTypeFromCurrentKey => IsCharmKey ? null : Enum.Parse<ParadeNobleType>($"{key}");

    public EvtParadeReception.ReceptionType? ReceptionTypeFromCurrentSubKey => IsRecommendSubKey ? null : (EvtParadeReception.ReceptionType)(subKey - 1);

    /// <summary>Charm for the knight, who never gets angry.</summary>
    public static Key DefaultKey(ParadeNobleType nobleType) => Enum.TryParse<Key>($"{nobleType}", out var key) ? key : Key.Charm;

    /// <summary>
    /// Sets both at once, so the table is built once and never for a mix of old and new.
    /// </summary>
    public void SetKey(EvtParadeReception reception) => UpdateFulfillments(DefaultKey(reception.nobleType), (SubKey)(reception.receptionType + 1));

    /// <summary>0 for the butler.</summary>
    public float GetFulfillment(ParadeMemberModel member) => member.AvatarId is { } id ? fulfillments.GetValueOrDefault(id) : 0;

    /// <summary>Not for charm.</summary>
    public AptitudeGrade GradeOf(ParadeMemberModel member) =>
        IsRecommendSubKey ? EvtParadeReception.GetRecomendAptitudeGrade(GetFulfillment(member)) : EvtParadeReception.GetAptitudeGrade(GetFulfillment(member));

    /// <summary>
    /// Scores of 30 and 50 compare as -1 ascending and as 1 descending, which puts the 50 first.
    /// </summary>
    public int Compare(ParadeMemberModel? x, ParadeMemberModel? y) => GetFulfillment(x!).CompareTo(GetFulfillment(y!)) * (IsAsc ? 1 : -1);

    /// <summary>Orders a list; the bored come last.</summary>
    public void Sort(List<ParadeMemberModel> members, Func<ParadeMemberModel, bool> isBored)
    {
        // False sorts before true, so the bored go last in either direction, and equal scores keep
        // their order. ToList must finish before Clear empties the list the query reads from.
        var sorted = members.OrderBy(isBored).ThenBy(static member => member, this).ToList();
        members.Clear();
        members.AddRange(sorted);
    }

    private static void Verify(List<EvtParadeReception> list)
    {
        // A repeated type would be added up twice in the scores, so it is refused here.
        if (list.DistinctBy(static reception => reception.receptionType).Count() < list.Count)
        {
            throw new InvalidOperationException("EvtParadeReception: same receptionType repeat.");
        }
    }

    /// <summary>
    /// Under charm the noble type is null, which equals no reception's type, so nothing matches.
    /// </summary>
    private bool IsMatch(EvtParadeReception reception) =>
        reception.nobleType == NobleTypeFromCurrentKey && (IsRecommendSubKey || reception.receptionType == ReceptionTypeFromCurrentSubKey);

    private void UpdateFulfillments(Key nextKey, SubKey nextSubKey)
    {
        (key, subKey) = (nextKey, nextSubKey);
        // IsMatch reads key and subKey, so both must be set by now.
        var matching = receptions.FindAll(IsMatch);
        Verify(matching);
        // ToDictionary throws on a repeated key, hence DistinctBy. With a single reception chosen
        // at most one matches, so the sum is its value, or 0 without a match.
        fulfillments = avatars.DistinctBy(static avatar => avatar.id).ToDictionary(
            static avatar => avatar.id!.Value,
            avatar => IsCharmKey ? avatar.ability.Charm : matching.Sum(reception => IsRecommendSubKey ? reception.AptitudeScore(avatar) : reception.AptitudeValue(avatar)));
    }
}
