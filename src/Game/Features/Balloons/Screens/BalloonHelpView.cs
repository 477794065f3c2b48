/*
 * Shows the cargos of players who ask for help, under one tab for friends and one for everybody.
 * Choosing a tab goes through LoadHelps, which shows the list already held for that kind or
 * requests it; Load clears the rows and shows an icon meanwhile, and Show stores the answer and
 * rebuilds the rows. The methods share currentHelpType, which decides both what is shown and where
 * an answer is stored.
 */
using Marrowby.Engine;
using R3;
using HelpType = Marrowby.BalloonCargoModel.HelpType;

namespace Marrowby;

/// <summary>The window of the board on which others ask for help.</summary>
public class BalloonHelpWindow : WindowUI
{
    public void Initialize()
    {
        var view = UIManager.Instance.GenerateUI<BalloonHelpView>();
        SetRootUI(view);
        view.Initialize();
    }
}

/// <summary>Cargos that ask for help: those of friends, and those that anybody may pack.</summary>
public class BalloonHelpView : BaseUI
{
    /// <summary>
    /// A kind has no entry until an answer for it was stored. An entry may be an empty list, and
    /// its tab then shows the notice without a new request.
    /// </summary>
    private readonly Dictionary<HelpType, List<BalloonHelpModel>> helps = [];

    [Authored("A row.")]
    private Prefab itemPrefab = null!;

    [Authored]
    private SceneObject loadingIconPos = null!;

    [Authored("Holds the rows.")]
    private Container grid = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored("Shown when no player asks for help.")]
    private SceneObject nothingHelps = null!;

    [Authored("What it says.")]
    private Label nothingHelpsLabel = null!;

    [Authored("Draws other calls; then it rests for a while.")]
    private Button shuffleButton = null!;

    [Authored]
    private SmallTab friendTab = null!;

    [Authored]
    private SmallTab globalTab = null!;

    private HelpType currentHelpType;
    private IDisposable? shuffleRest;

    /// <summary>
    /// For a kind without an entry this is a new list that is not stored, so changes to it are
    /// lost.
    /// </summary>
    public List<BalloonHelpModel> HelpModelList => helps.GetValueOrDefault(currentHelpType) ?? [];

    public void Initialize() => OnLoadFriends();

    public void OnLoadFriends() => LoadHelps(HelpType.FriendHelp);

    public void OnLoadGlobal() => LoadHelps(HelpType.GlobalHelp);

    public void OnShuffle()
    {
        shuffleButton.Enabled = false;
        // LoadHelps can call this while an earlier rest still runs. With a rest of 30 seconds, a
        // shuffle at 0 and another at 20, the first timer would free the button at 30 instead of
        // 50.
        shuffleRest?.Dispose();
        shuffleRest = Observable.Timer(TimeSpan.FromSeconds(EvtBalloon.Current.shuffleIntervalSeconds)).Subscribe(_ => shuffleButton.Enabled = true).AddTo(this);
        // The rest counts from the request, not from its answer, and goes on if the request fails.
        Load(BalloonHelpModel.Shuffle(currentHelpType)).Done(Show);
    }

    /// <summary>The cargo is packed, and leaves all lists.</summary>
    public void RemoveHelpCargo(BalloonCargoModel cargo)
    {
        foreach (var list in helps.Values)
        {
            // A cargo is matched by its own id together with that of its balloon.
            list.RemoveAll(help => help.cargo.id == cargo.id && help.cargo.balloonId == cargo.balloonId);
        }

        UpdateView();
    }

    public void UpdateView()
    {
        Util.DeleteAllChildren(grid.Object);
        foreach (var help in HelpModelList)
        {
            itemPrefab.InstantiateTo<BalloonHelpListItem>(grid.Object).Initialize(help, this);
        }

        grid.Reposition();
        scrollView.ResetPosition();
        nothingHelps.SetActive(HelpModelList.Count == 0);
        // Written each time, because a conflict may have left its own message in this label.
        nothingHelpsLabel.Text = Localization.Get("BalloonHelpView.Nothing");
    }

    /// <summary>A list that is empty is drawn anew at once.</summary>
    private void LoadHelps(HelpType helpType)
    {
        currentHelpType = helpType;
        friendTab.IsOpen = helpType == HelpType.FriendHelp;
        globalTab.IsOpen = helpType == HelpType.GlobalHelp;
        if (helps.ContainsKey(helpType))
        {
            UpdateView();
            return;
        }

        Load(BalloonHelpModel.Index(helpType)).Done(list =>
        {
            if (list.Count == 0)
            {
                // The first answer is not stored; the shuffled one is, even if it is empty too, so
                // this does not repeat itself.
                OnShuffle();
            }
            else
            {
                Show(list);
            }
        });
    }

    /// <summary>The tabs are locked meanwhile, so that an answer belongs to the one that is shown.</summary>
    private Promise<List<BalloonHelpModel>> Load(Promise<List<BalloonHelpModel>> request)
    {
        nothingHelps.SetActive(false);
        Util.DeleteAllChildren(grid.Object);
        var loadingIcon = LoadingIcon.InstantiateTo(loadingIconPos);
        // The icon goes on success and on failure. The stored list is untouched when a request
        // fails, so choosing the tab again shows the former rows, or asks again if there are none.
        return request.WithLock().AddTo(this).Done(_ => loadingIcon.Destroy()).Fail(_ => loadingIcon.Destroy()).Conflict(message =>
        {
            nothingHelps.SetActive(true);
            nothingHelpsLabel.Text = message;
        });
    }

    private void Show(List<BalloonHelpModel> list)
    {
        // The kind is read when the answer arrives, not when it was asked for, so this relies on
        // the lock that Load sets.
        helps[currentHelpType] = list;
        UpdateView();
    }
}
