using Marrowby.Engine;

namespace Marrowby;

/// <summary>The candidates for one line of a parade. A controller fills it, and hears of its buttons.</summary>
public class ParadeAssignView : ParadePage
{
    private const int cellCount = 20;

    [Authored]
    private ParadeSeatSummary summary = null!;

    [Authored]
    private UIMultiColumnRollScrollView scrollView = null!;

    [Authored]
    private Prefab assignItemTemplate = null!;

    [Authored]
    private Button decideButton = null!;

    [Authored]
    private Button obButton = null!;

    [Authored]
    private Label obPriceLabel = null!;

    [Authored("Whose parade it is.")]
    private ParadeUserLabel friendUserLabel = null!;

    [Authored]
    private SceneObject loadingIconRoot = null!;

    [Authored]
    private SceneObject nothingLabel = null!;

    [Authored("Who is in town.")]
    private UIAvatarView currentNobleView = null!;

    [Authored("What the noble looks for.")]
    private Label nobleWishLabel = null!;

    [Authored]
    private Label nobleNameLabel = null!;

    [Authored]
    private ParadeMemberComparerLabel comparerLabel = null!;

    private LoadingIcon? loadingIcon;

    public Action? OnDecide { get; set; }

    public Action? OnSort { get; set; }

    public Action? OnOb { get; set; }

    public ParadeSeatSummary Summary => summary;

    public Button DecideButton => decideButton;

    public Button ObButton => obButton;

    public ParadeUserLabel FriendUserLabel => friendUserLabel;

    public ParadeMemberComparerLabel ComparerLabel => comparerLabel;

    public bool Loading
    {
        set
        {
            loadingIcon?.Destroy();
            loadingIcon = value ? LoadingIcon.InstantiateTo(loadingIconRoot) : null;
        }
    }

    public bool Nothing
    {
        set => nothingLabel.SetActive(value);
    }

    public void Initialize(ParadeNobleType currentNoble)
    {
        var figure = ParadeNobleModel.ToAvatarModel(currentNoble)!;
        currentNobleView.Load(figure);
        nobleNameLabel.Text = figure.name;
        nobleWishLabel.Text = Localization.Get($"ParadeAssignView.Wish.{currentNoble}");
        obPriceLabel.Text = $"{EvtParade.Current.setting.participationObAssignCrystal}";
    }

    /// <summary>From the top.</summary>
    public void InitializeScrollView(int itemCount, Action<int, ParadeAssignItem> fill)
    {
        scrollView.Initialize(itemCount, assignItemTemplate.gameObject!, Math.Min(itemCount, cellCount), fill);
        scrollView.ResetPosition();
    }

    public void UpdateItems() => scrollView.RefleshCurrentShowIndex();

    public void OnDecideButton() => OnDecide?.Invoke();

    public void OnSortButton() => OnSort?.Invoke();

    public void OnObButton() => OnOb?.Invoke();
}

/// <summary>How many are chosen: of the places of a line at home, or beside the free ones in a friend's parade.</summary>
public class ParadeSeatSummary : Component
{
    [Authored]
    private ParadeMemberLabel memberLabel = null!;

    [Authored]
    private ParadeSeatAvailabilityLabel availabilityLabel = null!;

    public void Show(ParadeAssignDetailWindowParameter choice, bool showCommonNumber)
    {
        var count = choice.selectedMembers.Count;
        memberLabel.Object.SetActive(!choice.isSeatAvailabilityLabelType);
        memberLabel.Initialize(choice.isMandatory, count, choice.maxAvailableAvatarCount);
        availabilityLabel.Object.SetActive(choice.isSeatAvailabilityLabelType);
        availabilityLabel.Initialize(count, choice.maxAvailableAvatarCount - count, showCommonNumber);
    }
}
