/*
 * Holds a friend's request for goods, with what each piece brings, and lets the player deliver to
 * it. The constructor and Update both pass the ids to SetGoods, and FriendParadeNobleDemandApi
 * names those goods in its request. Deliver takes the answer into this same object, so whoever
 * holds it sees the new amounts.
 */
using Api;

namespace Marrowby;

/// <summary>A noble's wish for which a friend has asked for help.</summary>
public class FriendParadeNobleDemandModel : ParadeDemandBase
{
    private Data.FriendParadeNobleDemand data;

    public FriendParadeNobleDemandModel(Data.FriendParadeNobleDemand data)
    {
        this.data = data;
        // Made only here; Update takes in new amounts and goods but keeps this user.
        User = new ParadeUserModel(data.user);
        Update(data);
    }

    public int Id => data.id;

    public ParadeNobleType NobleType => data.nobleType;

    public ParadeUserModel User { get; }

    public override int RequiredAmount => data.requiredAmount;

    public override int DeliveredAmount => data.deliveredAmount;

    public static Promise<FriendParadeNobleDemandPagerModel> Index(int page) =>
        FriendParadeNobleDemandApi.Index(page).Select(static data => new FriendParadeNobleDemandPagerModel(data));

    public void Update(Data.FriendParadeNobleDemand data)
    {
        this.data = data;
        // The goods have to be set again with each record, or the next delivery would name the old
        // ones.
        SetGoods(data.mstItemId, data.mstCostumeId, data.mstCostumeColorId);
    }

    /// <summary>What they would bring at home.</summary>
    public override int ParadePoint(int n) => n * data.paradePoint;

    /// <summary>Parade points that so many pieces bring to the helper.</summary>
    public int FriendParadePoint(int n) => n * data.friendParadePoint;

    /// <summary>
    /// At 20 rank points a piece, 3 pieces bring 60.
    /// </summary>
    public override int RankPoint(int n) => n * data.rankPoint;

    public override int Exp(int n) => n * data.exp;

    public override int Money(int n) => n * data.money;

    /// <summary>
    /// Update runs before the promise resolves, so the caller gets this model with the answer
    /// already in it.
    /// </summary>
    public Promise<FriendParadeNobleDemandModel> Deliver(int amount) => FriendParadeNobleDemandApi.Deliver(this, amount).Done(Update).Select(_ => this);
}

/// <summary>A page of them.</summary>
public class FriendParadeNobleDemandPagerModel(Data.Pager<Data.FriendParadeNobleDemand> data)
    : ParadePagerModel<FriendParadeNobleDemandModel>(data.currentPage, data.totalPages, data.entries.Select(static entry => new FriendParadeNobleDemandModel(entry)));
