/*
 * Keeps the order and the ranks for the friend lists; LoadModels sends ranks, sortState and
 * isDescend with the requests of the Friend and Ferrowmate tabs. Initialize calls LoadSortSetting
 * before the first list is asked for, so the saved choice already applies to it. A new choice in
 * FriendSortWindow arrives in OnDesideSorting, which saves it and drops both lists.
 */
using System.Globalization;
using Marrowby.Engine;

namespace Marrowby;

// In which order friends stand, and who of them is shown. The server sorts; the device remembers.
public partial class FriendListView
{
    private const string sortStateKey = AppConfig.PlayerPrefsKeyPrefix + "Friend/SortState";
    private const string descendKey = AppConfig.PlayerPrefsKeyPrefix + "Friend/Descend";
    private const string ranksKey = AppConfig.PlayerPrefsKeyPrefix + "Friend/Ranks";

    [Authored]
    private SceneObject sortButton = null!;

    [Authored]
    private Label sortButtonLabel = null!;

    private string sortState = "rank";
    private bool isDescend = true;
    private List<int> ranks = [];

    public void LoadSortSetting()
    {
        sortState = Preferences.GetString(sortStateKey, "rank");
        isDescend = Preferences.GetInt(descendKey, 1) != 0;
        // With nothing saved, the default ranks take the same way through text as saved ones.
        ranks = StringToList(Preferences.GetString(ranksKey, ListToString(FriendSortWindow.GetDefaultRanks())));
    }

    public void SaveSortSetting()
    {
        Preferences.SetString(ranksKey, ListToString(ranks));
        Preferences.SetString(sortStateKey, sortState);
        Preferences.SetInt(descendKey, isDescend ? 1 : 0);
        Preferences.Save();
    }

    public void SetSortButtonLabel()
    {
        var name = sortState switch
        {
            "rank" => Localization.Get("FriendSortWindow.SortState.Rank"),
            "friendly" => Localization.Get("FriendSortWindow.SortState.Friendly"),
            "login" => Localization.Get("FriendSortWindow.SortState.Login"),
            _ => "",
        };
        // An unknown sortState leaves only the word for the direction.
        sortButtonLabel.Text = name + Localization.Get(isDescend ? "FriendListView.Order.Descend" : "FriendListView.Order.Ascend");
    }

    public void OnSortButton()
    {
        var window = UIManager.Instance.PresentUI<FriendSortWindow>();
        // The window gets a copy of ranks, so changes there touch nothing here until onDeside is
        // called.
        window.Initialize([.. ranks], sortState, isDescend);
        window.onDeside = OnDesideSorting;
    }

    /// <summary>Both lists of friends are loaded anew: the shown one now, the other when it is opened.</summary>
    private void OnDesideSorting(List<int> ranks, string sortState, bool isDescend)
    {
        (this.ranks, this.sortState, this.isDescend) = (ranks, sortState, isDescend);
        SaveSortSetting();
        SetSortButtonLabel();
        (realModels, ferrowmateModels) = ([], []);
        // A page number from the old order would point at other people, so both lists start again
        // at page 1.
        tabPages[(int)FriendListTabType.Friend] = tabPages[(int)FriendListTabType.Ferrowmate] = 1;
        if (currentTabType is FriendListTabType.Friend or FriendListTabType.Ferrowmate)
        {
            RefreshView(currentTabType);
        }
    }

    private static string ListToString(List<int> values) => string.Join(',', values.ConvertAll(static value => value.ToString(CultureInfo.InvariantCulture)));

    /// <summary>What is no number was never written here, and is left out.</summary>
    private static List<int> StringToList(string text)
    {
        var values = new List<int>();
        foreach (var piece in text.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            // NumberStyles.None takes digits only, without signs or spaces: "3,,x,-1,5" gives 3
            // and 5. A number too large for an int is left out too.
            if (int.TryParse(piece, NumberStyles.None, CultureInfo.InvariantCulture, out var value))
            {
                values.Add(value);
            }
        }

        return values;
    }
}
