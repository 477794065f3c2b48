/*
 * Connects to the room server, checks who can marry and runs the search while a button is held.
 * Open sets up the connection and the heart, and WaitUntilReady shows the buttons once location
 * and connection are there. FindMatchers starts the search and the filling heart together; when
 * both are done, OpenMatchingSelectView goes on to the list of players. CancelFind breaks this off
 * as long as finding is set. The connection, the model and the heart are released in OnDestroyed.
 */
using System.Collections;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Two players who are near each other marry two of their people.</summary>
public class LocationMatchingWindow : WindowUI
{
    protected override void OnStarted()
    {
        // Asks before closing from the start; EnableButtons later adjusts it to whether a search
        // is possible.
        ConfirmClose = true;
        this.MakeRoot<LocationSearchMatchingView>();
    }
}

/// <summary>
/// Where a meeting begins: one player holds the button to give an avatar away, the other that to take it in, until the heart is full and
/// they have found each other. The line to the room server lasts as long as this page.
/// </summary>
public class LocationSearchMatchingView : WindowPage
{
    private const string texts = "LocationSearchMatchingView.";

    [Authored]
    private Button senderButton = null!;

    [Authored]
    private Button receiverButton = null!;

    [Authored("Opens the help on the official site.")]
    private SceneObject helpButton = null!;

    [Authored]
    private Animator heartAnimator = null!;

    [Authored("Shown when the search can begin.")]
    private SceneObject contents = null!;

    [Authored("Where the loading icon stands until then.")]
    private SceneObject loading = null!;

    private SailsIO sails = null!;
    private LocationHeartAnimController animController = null!;
    /// <summary>
    /// Outlives finding: the list of players goes on using it after the search has succeeded, and
    /// it is disposed of with the page.
    /// </summary>
    private LocationMatchingUserSelectModel? matching;

    /// <summary>The search of the button that is held.</summary>
    private Promise<List<LocationMatchingUserModel>>? finding;

    /// <summary>The family's singles who are there to marry. Without any, a search would find no family and never end.</summary>
    public static AvatarCollection Candidates => AvatarManager.Instance.Workers.CollectMarriageable(Game.User.Proposals)
        .FindAll(static avatar => !avatar.IsVoyaging && !Game.User.GiftedAction.IsGiftedAvatar(avatar));

    /// <summary>The head never leaves the family.</summary>
    public static bool CanMarry(AvatarCollection candidates, bool isSender) => candidates.Exists(avatar => !isSender || !avatar.IsHead);

    /// <summary>The meeting is over, for a reason that is told.</summary>
    public static void EndWith(string text) => ConfirmWindow.GenerateOK(Localization.Get(text)).OnDisappeared = UIManager.Instance.CloseAllUI;

    /// <summary>
    /// The handlers are attached before Connect, so that an early failure is heard. The heart has
    /// to exist before WillAppear resets it.
    /// </summary>
    public override void Open(bool animation)
    {
        sails = NetworkManager.CreateSailsInstance(Game.User.Id);
        sails.DisconnectedAsPromise().Clone().AddTo(this).Done(static _ => EndWith("Common.Socket.Disconnected"));
        sails.ErrorAsObservable().Subscribe(_ =>
        {
            sails.Disconnect();
            EndWith("Common.Socket.Disconnected");
        }).AddTo(this);
        sails.Connect();
        animController = new LocationHeartAnimController(heartAnimator);
        helpButton.SetActive(OfficialSite.IsThere);
        base.Open(animation);
    }

    public void OnPressDownSenderButton() => FindMatchers(senderButton, () => new LocationMatchingUserSelectAsSenderModel(Game.User, sails));

    public void OnPressDownReceiverButton() => FindMatchers(receiverButton, () => new LocationMatchingUserSelectAsReceiverModel(Game.User, sails));

    /// <summary>Letting go too early ends the search, also when the server has found a player already.</summary>
    public void CancelFind()
    {
        // Nothing to end: no search was begun, or it has already led to the list.
        if (finding is null)
        {
            return;
        }

        // Disposed first, so that an answer arriving now can't open the list any more.
        finding.Dispose();
        finding = null;
        senderButton.Enabled = receiverButton.Enabled = false;
        // Waits for the server's cancel as well as the emptying heart. From step 4 the heart takes
        // four ticks down and a fifth to finish, about 0.5 seconds, and the buttons stay off at
        // least that long.
        Promises.AllDone(matching!.Cancel(), animController.StartDecrease()).AddTo(this).Done(_ => EnableButtons());
    }

    public void OnHelpButton() =>
        ConfirmWindow.Generate(Localization.Get(texts + "Confirm.Message"), Localization.Get(texts + "Confirm.OK"), Localization.Get(texts + "Confirm.Cancel")).onOK =
            static _ => Platform.Browser.Open(OfficialSite.HelpLocationProposeURL);

    public void OnHistoryButton() => UIManager.Instance.PresentUI<LocationMatchingHistoryWindow>().Initialize();

    protected override void WillAppear()
    {
        // Hidden again each time, until WaitUntilReady has found location and connection ready.
        contents.SetActive(false);
        EnableButtons();
        animController.Reset();
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        ValidateProposability();
        LocationManager.Instance.Initialize(OnLocationFailed);
        StartRoutine(WaitUntilReady());
    }

    protected override void OnDisappear()
    {
        LocationManager.Instance.StopLocation();
        base.OnDisappear();
    }

    protected override void OnDestroyed()
    {
        // The conditional calls cover a page that is destroyed before Open or before a first
        // search.
        matching?.Dispose();
        sails?.Disconnect();
        animController?.Dispose();
        if (LocationManager.Exist)
        {
            LocationManager.Instance.StopLocation();
        }
    }

    private static void ValidateProposability()
    {
        List<string> problems = [];
        // Whoever can send can also receive, so the sender's side is asked first. If the head is
        // the one candidate, the result is "SenderCantMarry"; with no candidate at all it is
        // "BothCantMarry".
        if (!CanMarry(Candidates, isSender: true))
        {
            problems.Add(CanMarry(Candidates, isSender: false) ? "SenderCantMarry" : "BothCantMarry");
        }

        // A full house bars taking someone in, not giving someone away, which is why EnableButtons
        // weighs it for the receiver alone.
        if (AvatarManager.Instance.IsCapacityOver)
        {
            problems.Add("MyHouseCapacityOver");
        }

        if (problems.Count > 0)
        {
            ButlerMessagePopup.Generate(Localization.Get(texts + "Summary") + string.Concat(problems.Select(static problem => $"\n・{Localization.Get(texts + problem)}")));
        }
    }

    private void OnLocationFailed()
    {
        UIManager.Instance.RootNavigationController.PopToUI(navigation?.BaseUI, true);
        ConfirmWindow.Generate(Localization.Get(texts + "FailedLocationSetup.Message"), Localization.Get(texts + "FailedLocationSetup.OK")).OnDisappeared =
            UIManager.Instance.CloseAllUI;
    }

    private void EnableButtons()
    {
        senderButton.Enabled = CanMarry(Candidates, isSender: true);
        receiverButton.Enabled = CanMarry(Candidates, isSender: false) && !AvatarManager.Instance.IsCapacityOver;

        // There is nothing to break off where nothing can begin.
        if (Navigation?.BaseUI is WindowUI window)
        {
            window.ConfirmClose = senderButton.Enabled || receiverButton.Enabled;
        }
    }

    private IEnumerator WaitUntilReady()
    {
        Util.DeleteAllChildren(loading);
        var icon = LoadingIcon.InstantiateTo(loading);
        // Both are needed before a button may show: the search sends the location over this
        // connection.
        while (!LocationManager.Instance.IsReady || !sails.IsConnected)
        {
            yield return null;
        }

        icon.Destroy();
        contents.SetActive(true);
    }

    private void FindMatchers(Button held, Func<LocationMatchingUserSelectModel> begin)
    {
        // Turns away a disabled button, a second search beside a running one, and a press after
        // the connection was lost.
        if (!held.Enabled || finding is not null || !sails.IsConnected)
        {
            return;
        }

        (held == senderButton ? receiverButton : senderButton).Enabled = false;
        matching = begin();
        matching.RoomClosedAsObservable().Subscribe(static _ => EndWith("LocationMatching.Socket.ClosedByThem")).AddTo(this);
        // The search begins with the press, not when the heart is full. Then joins the two, so the
        // list opens at the later one; the heart needs nine steps and one more tick, about a
        // second.
        var search = matching.Start(LocationManager.Instance.GetLocation());
        finding = animController.StartIncrease().Then(_ => search);
        // Attached after finding is assigned, so that the null set by OpenMatchingSelectView is
        // what remains.
        finding.Done(OpenMatchingSelectView);
    }

    private void OpenMatchingSelectView(List<LocationMatchingUserModel> matchers)
    {
        // Cleared so that letting go of the button from now on doesn't cancel the match that was
        // found. Stop then silences the tone of the full heart.
        finding = null;
        animController.Stop();
        Push<LocationMatchingSelectView>().Initialize(matching!, matchers);
    }
}
