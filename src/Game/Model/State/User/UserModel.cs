using System.Runtime.CompilerServices;
using Model;

namespace Marrowby;

/// <summary>
/// A player as the client knows them: earnings and belongings. The server decides; changes made here hold
/// until its next answer. Nothing tells of changes: screens read when they refresh.
/// </summary>
/// <remarks>
/// The player of a visited town is made from the user record alone, without belongings: what only the snapshot brings
/// stays null.
/// </remarks>
public partial class UserModel
{
    public Popularity popularity;
    public List<SupplementalTutorialModel> supplementalTutorials;
    public List<ScenarioModel> scenarios;
    public List<UserRoulette> roulettes;
    public AchievementTrackerCollection achievementTrackers;
    public UserSettings settings;
    public TimeSale timeSale;
    public AssortmentSale assortmentSale;
    public UserLoginBonus loginBonus;
    public NotificationModel notification;
    public UserSubStatusModel? subStatus;

    /// <summary>Filled when the panel missions are loaded.</summary>
    public List<PanelMissionModel>? panelMissions;

    protected readonly Data.User data;

    private readonly List<TalismanModel> talismans = null!;
    private readonly GiftedModel gifted;
    private readonly BusinessModel business;
    private readonly GaraponModel garapon;

    /// <summary>Throws when the tables lack the player's rank, or when the record isn't whole.</summary>
    public UserModel(Data.User data, Mst mst)
    {
        this.data = data;
        achievementTrackers = data.achievementTrackers ?? [];
        popularity = data.popularity ?? new();
        roulettes = data.roulettes ?? [];
        settings = data.settings ?? new();
        supplementalTutorials = data.supplementalTutorials ?? [];
        scenarios = data.scenarios?.ConvertAll(scenario => new ScenarioModel(scenario)) ?? [];
        timeSale = data.timeSale ?? new();
        assortmentSale = data.assortmentSale ?? new();
        VideoReward = data.videoReward is null ? null : new VideoRewardModel(data.videoReward);
        NpcSpouseSchedules = [];
        ParadeBundle = ParadeBundleModel.EmptyBundle;
        loginBonus = data.loginBonus ?? new();
        notification = new NotificationModel(data.notification);
        subStatus = data.subStatus is null ? null : new UserSubStatusModel(data.subStatus);
        Rank = mst.Ranks.FetchById(Need(data.status).mstRankId);
        gifted = new GiftedModel();
        business = new BusinessModel(data.id);
        garapon = new GaraponModel(Need(data.garapon));
        (Money, Crystal) = (Money, Crystal); // Back into the bounds.
    }

    /// <summary>The player of this device, with all belongings.</summary>
    public UserModel(Modernize modernize, Mst mst)
        : this(Need(modernize.user), mst)
    {
        Avatars = new AvatarCollection(Need(modernize.avatars));
        Proposals = new ProposalCollection(Need(modernize.proposals));
        Facilities = new FacilityCollection(Need(modernize.facilities));
        StoredFacilities = new StoredFacilityCollection(Need(modernize.storedFacilities));
        Items = new ItemCollection(Need(modernize.items));
        Items.ForEach(static item => item.DecreaseAmount(0)); // Back into the bounds.
        Costumes = new CostumeItemCollection(Need(modernize.costumes));
        TradeShip = new TradeShipModel(this, Need(modernize.tradeShip));
        talismans = Need(modernize.talismans).ConvertAll(talisman => new TalismanModel(talisman));
        TradeShipAction = new TradeShipAction(this);
        TradeShipVoyageAction = new TradeShipVoyageAction(this);
        TradeShipContainerAction = new TradeShipContainerAction(this);
        TradeShipRepairAction = new TradeShipRepairAction(this);
        TradeShipOrderAction = new TradeShipOrderAction(this);
        TradeShipCityAction = new TradeShipCityAction(this);
        CityPartyAction = new CityPartyAction(this);
    }

    public VideoRewardModel? VideoReward { get; set; }

    public AvatarCollection Avatars { get; protected init; } = null!;

    public ProposalCollection Proposals { get; protected init; } = null!;

    /// <summary>Everything that stands in the town.</summary>
    public FacilityCollection Facilities { get; protected init; } = null!;

    /// <summary>Everything that waits to be placed.</summary>
    public StoredFacilityCollection StoredFacilities { get; protected init; } = null!;

    public ItemCollection Items { get; } = null!;

    public CostumeItemCollection Costumes { get; } = null!;

    public List<NpcSpouseScheduleModel> NpcSpouseSchedules { get; set; }

    public ParadeBundleModel ParadeBundle { get; set; }

    public TradeShipModel TradeShip { get; set; } = null!;

    public IReadOnlyList<TalismanModel> Talismans => talismans;

    /// <summary>Shows a talisman that the server has just given. Its effect on the family comes with the next load.</summary>
    public void ObtainTalisman(int mstTalismanId) => talismans.Add(new TalismanModel(new Data.Talisman { mstTalismanId = mstTalismanId }));

    public IGiftedModel Gifted => gifted;

    public IGiftedAction GiftedAction => gifted;

    public IBusinessModel Business => business;

    public IBusinessAction BusinessAction => business;

    public IGaraponModel Garapon => garapon;

    public IGaraponAction GaraponAction => garapon;

    public TradeShipAction TradeShipAction { get; set; } = null!;

    public TradeShipVoyageAction TradeShipVoyageAction { get; set; } = null!;

    public TradeShipContainerAction TradeShipContainerAction { get; set; } = null!;

    public TradeShipRepairAction TradeShipRepairAction { get; set; } = null!;

    public TradeShipOrderAction TradeShipOrderAction { get; set; } = null!;

    public TradeShipCityAction TradeShipCityAction { get; set; } = null!;

    public CityPartyAction CityPartyAction { get; set; } = null!;

    public virtual int Id => data.id;

    public string Nickname => data.nickname;

    /// <summary>The code by which others find the player.</summary>
    public string UserCode => data.userCode;

    public bool AgreedToTerms => data.agreedToTerms;

    /// <summary>The account is linked to a social login.</summary>
    public bool IsSocialLink => data.socialLinks is { socialLinks: true };

    /// <summary>How many layouts the player can keep.</summary>
    public int LayoutCapacity => data.subStatus.layoutCapacity;

    /// <summary>How many costume patterns the family's top graduates have won.</summary>
    public int UniversityTopCount => data.subStatus.universityTopCount;

    public GameTime LastAdoptedAt => data.timer.lastAdoptedAt;

    /// <summary>Null when the house has no more room than its own.</summary>
    public GameTime? HouseExpandUntil => data.timer.houseExpandUntil;

    public void IncrementLayoutCapacity() => data.subStatus.layoutCapacity++;

    public void IncrementalUniversityTopCount() => data.subStatus.universityTopCount++;

    /// <summary>The player's public profile.</summary>
    public virtual UserProfileModel AsPlayer() => AsPlayer(false, false);

    public UserProfileModel AsPlayer(bool readFriend, bool gameFriend) => new(new Data.UserProfile
    {
        id = Id,
        nickname = Nickname,
        level = Level,
        mstRankId = data.status.mstRankId,
        isRealFriend = readFriend,
        isGameFriend = gameFriend,
    });

    /// <summary>Half a player would look like a loss.</summary>
    private static T Need<T>(T? part, [CallerArgumentExpression(nameof(part))] string name = "")
        where T : class => part ?? throw new InvalidDataException($"The server's record of the player lacks {name.Split('.')[^1]}.");
}
