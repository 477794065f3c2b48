using Model;

namespace Marrowby;

// Crew and cargo. What is summed over the crew is only known of the player's own ship.
public partial class TradeShipModel
{
    public List<TradeShipAvatarContainerModel> AvatarContainers { get; private set; } = [];

    /// <summary>Without what the sea has taken so far.</summary>
    public List<TradeShipProductContainerModel> ProductContainers => IsVoyaging && Voyage.LostContainerIds is var lost
        ? productContainers.FindAll(cargo => !lost.Contains(cargo.Id))
        : productContainers;

    /// <summary>What the order on board needs: of each of its goods, as many as it asks for.</summary>
    public List<TradeShipProductContainerModel> EntrustedContainers => EntrustedOf(ProductContainers);

    public List<TradeShipContainerModel> Containers => [.. AvatarContainers, .. ProductContainers];

    public int ContainerCapacity => status.ContainerCapacity;

    public int ContainerCount => AvatarContainers.Count + ProductContainers.Count;

    public int EmptyContainerCount => ContainerCapacity - ContainerCount;

    public int? CaptainAvatarId => AvatarContainers.Find(static place => place.IsCaptain)?.AvatarId;

    public AvatarModel? CaptainAvatar => CaptainAvatarId is { } id ? currentUser.Avatars.FindByID(id) : null;

    public int TotalTalkingSkill => Crew.Sum(static sailor => sailor.skill.TalkingLevel);

    public int TotalVoyagingSkill => Crew.Sum(static sailor => sailor.skill.VoyagingLevel);

    public int TotalVitality => Crew.Sum(static sailor => sailor.ability.Vitality);

    public int TotalIntelligence => Crew.Sum(static sailor => sailor.ability.Intelligence);

    public int TotalCharm => Crew.Sum(static sailor => sailor.ability.Charm);

    public int CurrentDressCode => DressCodeOf([.. Crew]);

    private IEnumerable<AvatarModel> Crew => AvatarContainers.Select(static place => place.Avatar).OfType<AvatarModel>();

    /// <summary>The mean rarity of their clothes, rounded down.</summary>
    public static int DressCodeOf(List<AvatarModel> crew) => crew.Count == 0 ? 0 : crew.Sum(static sailor => sailor.costume.Mst.Rarity) / crew.Count;

    /// <param name="city">Where the ship lies, unless another is named.</param>
    public bool IsMetDressCode(MstCity? city = null) => CurrentDressCode >= (city ?? CurrentCity.MstCity).DressCode;

    public List<TradeShipProductContainerModel> GetLostContainers(List<int> ids) => productContainers.FindAll(cargo => ids.Contains(cargo.Id));

    /// <summary>The order would lack some of its goods if these containers left the ship. At home they only go ashore, and can be loaded again.</summary>
    public bool IsOrderInNeedOf(List<TradeShipProductContainerModel> leaving) => !IsHome &&
        EntrustedOf(ProductContainers.FindAll(cargo => !leaving.Exists(one => one.Id == cargo.Id))).Count < EntrustedContainers.Count;

    /// <summary>The containers that go when so much of an item is used up.</summary>
    public IEnumerable<TradeShipProductContainerModel> ContainersOf(MstItem? item, int amount) =>
        FirstOf(ProductContainers, cargo => cargo.IsItem && cargo.MstItem == item, amount);

    public int CountInContainer(MstItem? item) => ProductContainers.Count(cargo => cargo.IsItem && cargo.MstItem == item);

    /// <summary>Some of an item is on board.</summary>
    public bool Carries(int mstItemId) => CountInContainer(MstItem.FindById(mstItemId)) > 0;

    /// <summary>As the server takes them: locked ones last.</summary>
    private static IEnumerable<TradeShipProductContainerModel> FirstOf(List<TradeShipProductContainerModel> cargo, Func<TradeShipProductContainerModel, bool> goods, int amount) =>
        cargo.Where(goods).OrderBy(static one => one.Locked).Take(amount);

    private List<TradeShipProductContainerModel> EntrustedOf(List<TradeShipProductContainerModel> cargo) =>
        [.. (CityOrder.CurrentValue?.MstCityOrder.Requests ?? []).SelectMany(request => FirstOf(cargo, one => MstCityOrderRequest.IsSameProduct(request, one), request.Amount))];
}
