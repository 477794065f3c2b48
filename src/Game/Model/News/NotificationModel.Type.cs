/*
 * Lists the kinds of notice and ties them to the switches in the player's settings. The
 * constructor calls MakeTable once, after it has set data. From then on Set and Check reach a
 * switch through the table's setter and getter, and UpdateNotification sends the table's values
 * under their keys. The lambdas capture the model, not its data, so they act on what the data
 * field holds when they run.
 */
namespace Marrowby;

public partial class NotificationModel
{
    /// <summary>
    /// These are the keys of the table. A new kind needs an entry in MakeTable as well, or Set and
    /// Check throw a KeyNotFoundException for it.
    /// </summary>
    public enum Type
    {
        Information = 0,
        Birth = 1,
        FacilityBuilt = 2,
        KingOrder = 3,
        PrincessOrder = 4,
        Cart = 5,
        School = 6,
        VoyageEvent = 7,
        VoyageArrival = 8,
        VoyageImpossible = 9,
        Mine = 10,
        Mountain = 11,
        Sea = 12,
        Parade = 13,
        Ship = 14,
        Exam = 15,
        Graduate = 16,
        Nursery = 17,
        Tutor = 18,
        TreeFacility = 19,
        Crops = 20,
        Egg = 21,
        Milk = 22,
        Wool = 23,
        Manufacturer = 24,
        /// <summary>
        /// Not a kind but the number of them: 0 to 24 make 25. It has no entry in the table. A kind
        /// added at the end takes this number and moves it up by one.
        /// </summary>
        TypeCount = 25,
    }

    /// <summary>Ties every kind to its switch and to the server's word for it, in the order in which they are sent.</summary>
    private Dictionary<Type, Data.NotificationParam> MakeTable() => new()
    {
        [Type.Information] = Param("information", v => data.information = v, () => data.information),
        [Type.Birth] = Param("birth", v => data.birth = v, () => data.birth),
        [Type.FacilityBuilt] = Param("facility_built", v => data.facilityBuilt = v, () => data.facilityBuilt),
        [Type.KingOrder] = Param("king_order", v => data.kingOrder = v, () => data.kingOrder),
        [Type.PrincessOrder] = Param("princess_order", v => data.princessOrder = v, () => data.princessOrder),
        [Type.Cart] = Param("cart", v => data.cart = v, () => data.cart),
        [Type.School] = Param("school", v => data.school = v, () => data.school),
        [Type.VoyageEvent] = Param("voyage_event", v => data.voyageEvent = v, () => data.voyageEvent),
        [Type.VoyageArrival] = Param("voyage_arrival", v => data.voyageArrival = v, () => data.voyageArrival),
        [Type.VoyageImpossible] = Param("voyage_impossible", v => data.voyageImpossible = v, () => data.voyageImpossible),
        [Type.Mine] = Param("mine", v => data.mine = v, () => data.mine),
        [Type.Mountain] = Param("mountain", v => data.mountain = v, () => data.mountain),
        [Type.Sea] = Param("sea", v => data.sea = v, () => data.sea),
        [Type.Parade] = Param("parade", v => data.parade = v, () => data.parade),
        [Type.Ship] = Param("ship", v => data.ship = v, () => data.ship),
        [Type.Exam] = Param("exam", v => data.exam = v, () => data.exam),
        [Type.Graduate] = Param("graduate", v => data.graduate = v, () => data.graduate),
        [Type.Nursery] = Param("nursery", v => data.nursery = v, () => data.nursery),
        [Type.Tutor] = Param("tutor", v => data.tutor = v, () => data.tutor),
        [Type.TreeFacility] = Param("tree_facility", v => data.treeFacility = v, () => data.treeFacility),
        [Type.Crops] = Param("crops", v => data.crops = v, () => data.crops),
        [Type.Egg] = Param("egg", v => data.egg = v, () => data.egg),
        [Type.Milk] = Param("milk", v => data.milk = v, () => data.milk),
        [Type.Wool] = Param("wool", v => data.wool = v, () => data.wool),
        [Type.Manufacturer] = Param("manufacturer", v => data.manufacturer = v, () => data.manufacturer),
    };

    /// <summary>
    /// Setter and getter must name the same field, or Check wouldn't show what Set has written. The
    /// key becomes the name of the form field, so another key changes what the server receives.
    /// </summary>
    private static Data.NotificationParam Param(string key, Action<bool> setter, Func<bool> getter) =>
        new() { key = key, setter = setter, getter = getter };
}
