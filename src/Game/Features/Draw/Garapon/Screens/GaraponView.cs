/*
 * Shows both hostesses, the points and the two ways onward, whose presses GaraponWindow handles.
 * Initialize sets the bar, OnStarted the avatars and OnAppear the talk, which takes the Controls
 * of those avatars. Each appearance hides the bubbles and then picks one line, after a request if
 * the lines are not loaded yet, or after a short delay if they are.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>The sisters greet the player beside their drum, and offer recycling and drawing.</summary>
public class GaraponView : NavigationUI<UIGaraponNavigationBar>
{
    private static readonly TimeSpan talkDelay = TimeSpan.FromSeconds(0.5);

    [Authored]
    private Button recycleButton = null!;

    [Authored]
    private Button gachaButton = null!;

    [Authored]
    private AvatarPanel maronAvatar = null!;

    [Authored]
    private AvatarPanel caronAvatar = null!;

    [Authored]
    private UIGaraponSisterTalk maronSisterTalk = null!;

    [Authored]
    private UIGaraponSisterTalk caronSisterTalk = null!;

    private IGaraponModel garapon = null!;

    public Observable<Unit> OnRecycleButtonClicked => recycleButton.AsObservable();

    public Observable<Unit> OnGachaButtonClicked => gachaButton.AsObservable();

    public void Initialize(IGaraponModel garapon)
    {
        // Set first, because GenerateHeader reads the points from it.
        this.garapon = garapon;
        HideSisterTalk();
        GenerateHeader(Localization.Get("GaraponView.Title.Text"));
    }

    public override void Resume(bool animation)
    {
        base.Resume(animation);
        // Takes the last line away, so that it is not seen again on return before a new one is
        // picked.
        HideSisterTalk();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        GenerateAvatars();
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        HideSisterTalk();
        // Lines are fetched just while SisterWords is null; the wait for the answer then stands in
        // for the delay.
        if (Game.Opr.Garapon.SisterWords is null)
        {
            Game.Opr.GaraponAction.UpdateSisterWords().WithLock().AddTo(this).Done(_ => UpdateSisterTalk());
        }
        else
        {
            // Bound to the view, so no talk starts once it is gone.
            Observable.Timer(talkDelay).Subscribe(_ => UpdateSisterTalk()).AddTo(this);
        }
    }

    private void GenerateHeader(string title) => navigationBar!.Initialize(this, title, garapon.CurrentPoint);

    private void GenerateAvatars()
    {
        maronAvatar.ShowHostess(DummyType.Maron, flip: true);
        caronAvatar.ShowHostess(DummyType.Caron, flip: false);
    }

    private void HideSisterTalk()
    {
        maronSisterTalk.Object.SetActive(false);
        caronSisterTalk.Object.SetActive(false);
    }

    private void UpdateSisterTalk()
    {
        // One line goes to both bubbles: the hostess whose type it bears shows it, the other falls
        // silent. Initialize precedes UpdateTalk because it switches the hidden bubble object back
        // on and hands over the type and avatar by which UpdateTalk decides.
        var word = GaraponDecorator.SamplingSisterWord(GaraponSisterWordCategory.Top, 0);
        maronSisterTalk.Initialize(GaraponSisterWordCharacterType.Maron, maronAvatar.Control);
        caronSisterTalk.Initialize(GaraponSisterWordCharacterType.Caron, caronAvatar.Control);
        maronSisterTalk.UpdateTalk(word);
        caronSisterTalk.UpdateTalk(word);
    }
}
