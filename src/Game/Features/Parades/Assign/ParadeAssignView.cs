/*
 * Shows the candidates for one line and passes taps on to whoever has set OnDecide, OnSort and
 * OnOb; it decides nothing itself. Initialize fills in the noble and the OB price, and
 * InitializeScrollView builds the list, whose cells are filled by the callback it is given.
 * ExplainFew and Loading switch the notes and the loading icon. ParadeSeatSummary picks one of two
 * labels for the number of chosen members.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The candidates for one line of a parade. A controller fills it, and hears of its buttons.</summary>
public class ParadeAssignView : ParadePage
{
    /// <summary>
    /// Caps the number of cells handed to the scroll view: 50 candidates give 20, and 7 give 7.
    /// </summary>
    private const int cellCount = 20;

    /// <summary>Candidates in a row of the list.</summary>
    private const int columns = 4;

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

    [Authored("The rest of the family is at work.")]
    private SceneObject busyLabel = null!;

    [Authored("Who is in town.")]
    private UIAvatarView currentNobleView = null!;

    [Authored("What the noble looks for.")]
    private Label nobleWishLabel = null!;

    [Authored]
    private Label nobleNameLabel = null!;

    [Authored]
    private ParadeMemberComparerLabel comparerLabel = null!;

    /// <summary>
    /// Null while nothing is loading. The Loading setter alone creates and destroys it.
    /// </summary>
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
            // The old icon goes first, so setting true twice still leaves one icon.
            loadingIcon?.Destroy();
            loadingIcon = value ? LoadingIcon.InstantiateTo(loadingIconRoot) : null;
        }
    }

    /// <summary>Says why there are fewer candidates than places, or none. Below a second row there is no room for it.</summary>
    public void ExplainFew(int candidates, int places)
    {
        nothingLabel.SetActive(candidates == 0);
        // For 6 places, 3 candidates show the note. 5 don't, as they reach a second row, and 0
        // leave it to nothingLabel.
        busyLabel.SetActive(candidates is > 0 and <= columns && candidates < places);
    }

    public void Initialize(ParadeNobleType currentNoble)
    {
        // The noble must be one that has a figure, because its name is read below without a check
        // for null.
        var figure = ParadeNobleModel.ToAvatarModel(currentNoble)!;
        currentNobleView.Load(figure);
        nobleNameLabel.Text = figure.name;
        // The key is built from the enum's name, so each noble passed here needs a text of its
        // own, such as ParadeAssignView.Wish.Minister.
        nobleWishLabel.Text = Localization.Get($"ParadeAssignView.Wish.{currentNoble}");
        obPriceLabel.Text = $"{EvtParade.Current.setting.participationObAssignCrystal}";
    }

    /// <summary>From the top.</summary>
    public void InitializeScrollView(int itemCount, Action<int, ParadeAssignItem> fill)
    {
        scrollView.Initialize(itemCount, assignItemTemplate.gameObject!, Math.Min(itemCount, cellCount), fill);
        scrollView.ResetPosition();
    }

    /// <summary>
    /// Takes no new item count, so a list that has grown or shrunk needs InitializeScrollView
    /// instead.
    /// </summary>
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

    /// <summary>
    /// Fills both labels but shows one. With 2 chosen of 5, the member label reads 2/5, while the
    /// availability label gives 2 and the 3 that remain. showCommonNumber affects only the latter.
    /// </summary>
    public void Show(ParadeAssignDetailWindowParameter choice, bool showCommonNumber)
    {
        var count = choice.selectedMembers.Count;
        memberLabel.Object.SetActive(!choice.isSeatAvailabilityLabelType);
        memberLabel.Initialize(choice.isMandatory, count, choice.maxAvailableAvatarCount);
        availabilityLabel.Object.SetActive(choice.isSeatAvailabilityLabelType);
        availabilityLabel.Initialize(count, choice.maxAvailableAvatarCount - count, showCommonNumber);
    }
}
