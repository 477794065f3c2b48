/*
 * Lets the player pick a sort key, a direction and the classes shown, and passes them to onDeside
 * once the choice is confirmed. Initialize takes the present choice, builds the switches and then
 * sets the view. From there on ranks, sortState and isDescend hold the choice, and tabs and
 * switches mirror it. A flipped switch reports back through OnSelectIcon.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Chooses the order of friends, and the classes of town that are shown.</summary>
public class FriendSortWindow : WindowUI
{
    /// <summary>Higher classes are so rare that they have no switch.</summary>
    private const int classes = 11;

    [Authored("Holds the switches of the classes.")]
    private Grid grid = null!;

    [Authored]
    private Prefab friendSortRankItem = null!;

    [Authored]
    private SmallTab rankSortButton = null!;

    [Authored]
    private SmallTab loginSortButton = null!;

    [Authored]
    private SmallTab friendlySortButton = null!;

    [Authored]
    private SmallTab ascendOrderButton = null!;

    [Authored]
    private SmallTab descendOrderButton = null!;

    [Authored("Chooses all classes.")]
    private Button allActiveButton = null!;

    private readonly List<FriendSortRankItem> items = [];
    private List<int> ranks = [];
    private string sortState = "";
    private bool isDescend;

    /// <summary>Gets classes, key and order.</summary>
    public Action<List<int>, string, bool>? onDeside { get; set; }

    /// <summary>
    /// The values 0 to 10, in a new list at each call.
    /// </summary>
    public static List<int> GetDefaultRanks() => [.. Enumerable.Range(0, classes)];

    public void Initialize(List<int> ranks, string sortState, bool isDescend)
    {
        (this.ranks, this.sortState, this.isDescend) = (ranks, sortState, isDescend);
        CreateRankItems();
        UpdateView();
    }

    public void OnRankSortButton() => SortBy("rank");

    public void OnLoginSortButton() => SortBy("login");

    public void OnFriendlySortButton() => SortBy("friendly");

    public void OnAscendOrderButton() => Order(false);

    public void OnDescendOrderButton() => Order(true);

    public void OnAllActiveButton()
    {
        // Switches set this way don't report back, so ranks has to be replaced here as well.
        items.ForEach(static item => item.SetActive(true));
        ranks = GetDefaultRanks();
        SwitchAllActiveButton();
    }

    /// <summary>Without a class the list would be empty.</summary>
    public void OnDecideSort()
    {
        // An empty choice is refused: the window stays open and onDeside isn't called.
        if (ranks.Count == 0)
        {
            ConfirmWindow.GenerateOK(Localization.Get("FriendSortWindow.Confirm.Message.None"));
            return;
        }

        onDeside?.Invoke(ranks, sortState, isDescend);
        Close();
    }

    private void CreateRankItems()
    {
        // Old switches go from the grid and from the list, so another Initialize doesn't double
        // them.
        Util.DeleteAllChildren(grid.Object);
        items.Clear();
        for (var value = 0; value < classes; value++)
        {
            var item = friendSortRankItem.InstantiateTo<FriendSortRankItem>(grid.Object);
            // Four digits let names sort like numbers: "0002" comes before "0010", while "2" would
            // come after "10".
            item.Object.Name = $"{value:0000}{item.Object.Name}";
            item.Initialize(value);
            // It starts switched off; UpdateView then switches on those found in ranks.
            item.SetActive(false);
            item.onSelect = OnSelectIcon;
            items.Add(item);
        }

        grid.Reposition();
    }

    private void OnSelectIcon(int rank, bool disable)
    {
        // Removing first keeps a class from being listed twice. Switching on 2 with 0 and 3 chosen
        // gives 0, 2, 3.
        ranks.Remove(rank);
        if (!disable)
        {
            ranks.Add(rank);
            ranks.Sort();
        }

        SwitchAllActiveButton();
    }

    private void UpdateView()
    {
        SwitchAllActiveButton();
        // Called with the stored values, these two only bring the tabs into line.
        SortBy(sortState);
        Order(isDescend);
        items.ForEach(item => item.SetActive(ranks.Contains(item.RankValue)));
    }

    /// <summary>
    /// With all 11 chosen there is nothing left to switch on.
    /// </summary>
    private void SwitchAllActiveButton() => allActiveButton.Enabled = ranks.Count < classes;

    private void SortBy(string key)
    {
        sortState = key;
        // A key other than these three leaves all three tabs closed.
        rankSortButton.IsOpen = key == "rank";
        loginSortButton.IsOpen = key == "login";
        friendlySortButton.IsOpen = key == "friendly";
    }

    private void Order(bool descend)
    {
        isDescend = descend;
        ascendOrderButton.IsOpen = !descend;
        descendOrderButton.IsOpen = descend;
    }
}
