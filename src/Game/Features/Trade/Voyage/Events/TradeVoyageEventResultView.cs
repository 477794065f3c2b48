/*
 * Presents the outcome of one event at sea and handles the music around it. Initialize chooses the
 * pose, title, picture and buttons from the event, fills the grid through AddResultLines and ends
 * with PlaySound, which silences the music, plays the verdict and brings music back after a pause.
 * CloseView cancels that pending return before closing.
 */
using Marrowby.Engine;
using R3;
using ResultType = Marrowby.TradeEventResultElementBase.ResultType;

namespace Marrowby;

/// <summary>How an event has ended: a word, a picture, the captain's face, and a line for each thing it changed.</summary>
public class TradeVoyageEventResultView : NavigationUI
{
    private const int soundPriority = 99;

    /// <summary>
    /// Counted from the start of the sound, not from its end; a longer sound would overlap the
    /// returning music.
    /// </summary>
    private static readonly TimeSpan silenceForTheSound = TimeSpan.FromSeconds(1.2);

    [Authored("Brings in one of four words.")]
    private Animator titleAnimator = null!;

    [Authored]
    private SceneObject resultTextGrid = null!;

    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private Prefab eventResultElement = null!;

    [Authored]
    private SpriteIcon textureLoader = null!;

    [Authored]
    private Button lostContainerConfirm = null!;

    [Authored]
    private Button battleLogButton = null!;

    private TradeShipVoyageEventModel voyageEvent = null!;
    private TradeShipModel tradeShip = null!;
    /// <summary>
    /// The pending return of the music, null until PlaySound has run.
    /// </summary>
    private IDisposable? bgmObserver;

    protected override bool IsFilled => base.IsFilled && textureLoader.IsReady;

    public void Initialize(TradeShipVoyageEventModel voyageEvent)
    {
        (this.voyageEvent, tradeShip) = (voyageEvent, Game.User.TradeShip);
        var isSuccess = voyageEvent.IsSuccess;
        // Meeting pirates is a fight only if the positive option was chosen. Otherwise the title
        // is success or fail rather than victory or defeat, and there is no battle log.
        var isFight = voyageEvent.IsPirate && voyageEvent.IsPositiveSelected;
        avatarView.Show(tradeShip.CaptainAvatar, isSuccess ? AnimationRequest.Avatar.Happy("") : TradeConfirm.Tired);
        avatarView.Flip = voyageEvent.IsFairWind;
        titleAnimator.SetBool(isFight ? (isSuccess ? "isVictory" : "isDefeat") : (isSuccess ? "isSuccess" : "isFail"), true);
        AddResultLines();
        battleLogButton.SetActive(isFight);
        // A failed fair wind has a picture of its own, and any other success shares the common
        // result picture. A fair wind that succeeded and any other failure keep the event's
        // picture.
        textureLoader.Load((voyageEvent.IsFairWind, isSuccess) switch
        {
            (true, false) => voyageEvent.EventFailImagePath,
            (false, true) => TradeShipVoyageEventModel.ResultImagePath,
            _ => voyageEvent.EventImagePath,
        });
        PlaySound();
    }

    public void CloseView()
    {
        // Stops a timer that is still running, so that a view closed within the pause can't switch
        // the music afterwards.
        bgmObserver?.Dispose();
        Close();
    }

    public void OnLostContainerConfirm() =>
        TradeProductContainerConfirmWindow.GenerateOK(TradeDecorator.Text("VoyageEvent.LostContainer"), tradeShip.GetLostContainers(voyageEvent.LostContainerIds));

    public void OnBattleLogButton() => UIManager.Instance.PresentUI<TradeVoyageBattleHistoryWindow>().Initialize(voyageEvent);

    private void AddResultLines()
    {
        // The outcome always comes first, as the headline, even when nothing else changed.
        NewLine().Initialize(ResultType.EventText, voyageEvent);
        lostContainerConfirm.SetActive(voyageEvent.LostContainerIds.Count > 0);
        foreach (var change in TradeEventResultElement.ChangesOf(voyageEvent, [voyageEvent]))
        {
            NewLine().Initialize(change, voyageEvent);
        }

        // Goes by the ship's places rather than by the gains, so a sailor with several gains gets
        // one line, and one who has no place on the ship gets none.
        foreach (var place in tradeShip.AvatarContainers.Where(place => voyageEvent.AvatarAbilityDiffModels.Exists(gain => gain.AvatarId == place.AvatarId)))
        {
            NewLine().InitializeForAvatarAbilityUp(place.Avatar!.name);
        }
    }

    private TradeEventResultElement NewLine() => eventResultElement.InstantiateTo<TradeEventResultElement>(resultTextGrid);

    private void PlaySound()
    {
        var music = TradeManager.BGM;
        music.Stop();
        SoundManager.Instance.PlaySound(voyageEvent.IsSuccess ? "se_trade_happening_success" : "se_trade_happening_fail", soundPriority);
        // Only a failure that is not a fair wind goes on to the happening music; all else returns
        // to the usual one.
        Action resume = voyageEvent.IsFairWind || voyageEvent.IsSuccess ? music.ExitHappning : music.EnterHappning;
        bgmObserver = Observable.Timer(silenceForTheSound).Subscribe(_ => resume()).AddTo(this);

        // However soon it is closed, the sea gets its music back.
        Own(Disposable.Create(music.ExitHappning));
    }
}
