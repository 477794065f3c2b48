/*
 * Leads from the counter to recycling, which is a screen of its own, or to the draw, which is a
 * view pushed inside this window. A draw runs through confirmation, request, falling icon and
 * closing, and then the drum turns on the field. Each step is started by the end of the one
 * before, through callbacks and promises.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The sisters' counter. A draw ends it: the drum is seen to turn on the field.</summary>
public class GaraponWindow : WindowUI
{
    public void Initialize()
    {
        var view = UIManager.Instance.GenerateUI<GaraponView>();
        view.Initialize(Game.User.Garapon);
        view.OnRecycleButtonClicked.Subscribe(MoveToRecycleView).AddTo(this);
        view.OnGachaButtonClicked.Subscribe(MoveToGachaView).AddTo(this);
        SetRootUI(view);
    }

    private static Promise<Unit> LoadOprGarapnPrizes() => Game.Opr.GaraponAction.UpdatePrizes();

    private void MoveToRecycleView(Unit _)
    {
        UIManager.Instance.PresentUI<GaraponRecycleViewController>().Initialize();
        // Leaving the recycling screen presents a new counter, so this one need not stay.
        Close();
    }

    private void MoveToGachaView(Unit _)
    {
        var view = UIManager.Instance.GenerateUI<GaraponGachaView>();
        AddChild(view, true);
        localNavigation!.PushUI(view, true);
        // The view writes to its navigation bar here, hence the push comes first.
        view.Initialize(Game.User.Garapon, LoadOprGarapnPrizes);
        view.OnGachaButtonClicked.Subscribe(_ => ConfirmPlayGacha(view)).AddTo(view);
    }

    private void ConfirmPlayGacha(GaraponGachaView view)
    {
        var confirm = GaraponGachaConfirmWindow.GenerateYesNo();
        // A yes leaves the question open; PlayGacha closes it through onAnswered when the answer
        // has come.
        confirm.OKWithoutClose = true;
        confirm.onOK = _ => PlayGacha(view, confirm.Close);
    }

    private void PlayGacha(GaraponGachaView view, Action onAnswered) => Game.User.GaraponAction.PlayGacha().WithLock().AddTo(this).Done(result =>
    {
        onAnswered();

        // Without the dusk of a request, so that the player sees what is paid.
        var watched = UIManager.Instance.LockWhile(view);
        view.UpdateGaraponPoint().AddTo(this).Done(_ =>
        {
            // The lock is given back before the window closes. If the field has no Garapon, just
            // the animation is skipped.
            watched.Dispose();
            Close();
            FarmRoot.FixedObjects.Find<Garapon>()?.PlayGacha(result);
        });
    });
}
