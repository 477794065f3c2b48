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

    public int CountInContainer(MstItem? item) => ProductContainers.Count(cargo => cargo.IsItem && cargo.MstItem == item);

    /// <summary>Some of an item is on board.</summary>
    public bool Carries(int mstItemId) => CountInContainer(MstItem.FindById(mstItemId)) > 0;
}
