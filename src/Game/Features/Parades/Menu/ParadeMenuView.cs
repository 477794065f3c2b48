/*
 * Serves as the hub of the event: its buttons open the other pages, and a clock keeps the parade's
 * state up to date. Taps that need a running event pass through WhileActive, which closes the menu
 * if the event is no longer active. KeepTime reads the parade once a second and lets
 * UpdateTimeLabelAndButton choose the text and which of two buttons is on show. Making the next
 * parade goes through IngameController, either directly or after ParadeReduceTimeWindow calls
 * back.
 */
using System.Collections;
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;
using Lesson = Marrowby.SupplementalTutorialModel.Categories;

namespace Marrowby;

/// <summary>Where the knight receives the player: the own parade, those of friends, and the rewards.</summary>
public class ParadeMenuView : NavigationUI<TermNavigationBar>
{
    /// <summary>
    /// One wait object serves every turn of KeepTime, so none is made each second.
    /// </summary>
    private static readonly WaitForSeconds tick = new(1);

    [Authored]
    private BannerLoader bannerLoader = null!;

    [Authored]
    private Label remainTimeLabel = null!;

    [Authored("Leads to those who cheer.")]
    private SceneObject alignAudienceButton = null!;

    [Authored("Makes the next parade.")]
    private SceneObject startParadeButton = null!;

    [Authored]
    private Badge unreceivedRewardBadge = null!;

    /// <summary>
    /// Looked up at each use, so a parade replaced in the bundle is seen at the next tick. The
    /// bundle must hold a parade while this menu is open.
    /// </summary>
    private static ParadeModel Parade => Game.User.ParadeBundle.Parade!;

    public void Initialize()
    {
        var evt = EvtParade.Current;
        // Keeps the badge current while other pages collect rewards; the subscription ends with
        // this view.
        Game.User.ParadeBundle.UnreceivedRewardCount.Subscribe(count => unreceivedRewardBadge.Count = count).AddTo(this);
        navigationBar!.SetTitle(Localization.Get("ParadeMenuView.Navigation.Text"), evt.startAt, evt.endAt);
        bannerLoader.LoadImage(evt.BannerPath, enableLoadingIcon: true);
        StartRoutine(KeepTime());
    }

    public override void Resume(bool animation)
    {
        base.Resume(animation);
        // KeepTime draws before its first wait, so the time is right at once on return and not a
        // second later.
        StartRoutine(KeepTime());
    }

    public void OnAlignAudienceButtonTap() => WhileActive(() => this.PushBeside<ParadeMemberView>().Initialize());

    /// <summary>
    /// The button is on show as soon as the parade is finished, which may be before the next one is
    /// allowed. In that case the window gets CreateNextParade as its callback.
    /// </summary>
    public void OnStartNextParadeButtonTap() => WhileActive(() =>
    {
        if (Parade.CanCreateNextParade)
        {
            CreateNextParade();
        }
        else
        {
            ParadeReduceTimeWindow.Present(CreateNextParade);
        }
    });

    public void OnFriendParadeJoinButtonTap() => WhileActive(() => this.PushBeside<ParadeParticipationView>().InitializeForNew());

    public void OnParticipationsButtonTap() => WhileActive(() => this.PushBeside<ParadeParticipationView>().InitializeForEdit());

    public void OnFriendParadeNobleDemandButtonTap() => WhileActive(() => this.PushBeside<ParadeFriendNobleDemandView>().Initialize());

    /// <summary>
    /// Not wrapped in WhileActive, so the rewards open without the check for a running event.
    /// </summary>
    public void OnRewardButtonTap() => this.PushBeside<ParadeRewardView>().Initialize();

    public void OnTrendButtonTap() => ParadeManager.Explain(Lesson.ParadeKingTrend).AddTo(this).Done(_ => KingTrendView.Push(this, EvtParade.Current.kingTrends));

    /// <summary>An event without a page of its own tells its rules again.</summary>
    public void OnBannerTap()
    {
        // Null and an empty text both fail this pattern and lead to the tutorial.
        if (EvtParade.Current.webUrl is { Length: > 0 } url)
        {
            WebPage.Ask(url);
        }
        else
        {
            TutorialManager.Instance.FindSupplementalTutorial(Lesson.Parade)?.ShowOnly();
        }
    }

    /// <summary>
    /// The state completes the localization key, so it must match one there. The seconds stay 0 for
    /// a state that has no time to count.
    /// </summary>
    private static string TimeText(string state, int seconds = 0) =>
        string.Format(Localization.Get("ParadeMenuView.TimeCount." + state), GameTimeHelper.GetHHMMSSTimeText(seconds));

    /// <summary>
    /// Checks at the moment of the tap, because the event can end while the menu is open.
    /// </summary>
    private void WhileActive(Action act)
    {
        if (ParadeManager.CheckActive())
        {
            act();
        }
        else
        {
            CloseNavigationUI();
        }
    }

    private void CreateNextParade()
    {
        IngameController.Parade!.CreateNextParade();
        // The menu closes after the order is given, so the player is back at the field where the
        // parade is made.
        CloseNavigationUI();
    }

    /// <summary>
    /// Has no end of its own; it runs as long as the routine is kept alive.
    /// </summary>
    private IEnumerator KeepTime()
    {
        while (true)
        {
            UpdateTimeLabelAndButton(Parade);
            yield return tick;
        }
    }

    private void UpdateTimeLabelAndButton(ParadeModel parade)
    {
        // The order matters: a finished parade whose wait is over matches the first case and must
        // not be shown as in preparation. A finished one still waiting counts down to its release,
        // and a running one to its end.
        remainTimeLabel.Text = !parade.IsStarted || parade.CanCreateNextParade ? TimeText("CanCreate")
            : parade.IsFinished ? TimeText("InPreparation", parade.SecondsUntilReEnable)
            : TimeText("InSession", parade.SecondsUntilEnd);
        // Looks at IsFinished alone, unlike the label: a parade that has not started reads
        // "CanCreate" but still shows the button for the audience.
        SetupAssignButton(!parade.IsFinished);
    }

    /// <summary>
    /// The two buttons exclude each other, so one of them is on show after every tick.
    /// </summary>
    private void SetupAssignButton(bool canAssign)
    {
        alignAudienceButton.SetActive(canAssign);
        startParadeButton.SetActive(!canAssign);
    }
}
