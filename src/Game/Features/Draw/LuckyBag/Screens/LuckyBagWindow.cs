/*
 * Hosts the list of bags and takes a purchase from the confirming dialog through the draw to the
 * window that opens the bag.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Where bags are bought. It makes room for the one that is opened.</summary>
public class LuckyBagWindow : WindowUI
{
    public void Initialize()
    {
        var view = UIManager.Instance.GenerateUI<LuckyBagView>();
        SetRootUI(view);
        view.Initialize(OnBuy);
    }

    private void OnBuy(EvtLuckyBag bag)
    {
        var dialog = UseDiamondWindow.Generate(
            Localization.Get("LuckyBag.UseDiamondWindow.Message"), bag.crystal, Localization.Get("LuckyBagItem.Buy"), Localization.Get("Common.ConfirmWindow.Default.Cancel"));
        // Nothing is paid on screen until the draw has succeeded: only then is the price applied,
        // this window closed and the opening shown with the results. On a conflict the dialog
        // closes and the message is shown, while this window stays open for another try.
        dialog.onUseCrystal = apply => LuckyBagResultModel.Draw(bag).WithLock().AddTo(this)
            .Done(results =>
            {
                apply(bag.crystal, Vector3.Zero);
                Close();
                UIManager.Instance.PresentUI<CutinLuckyBagWindow>().Initialize(results, bag.crystal, bag.assetPath);
            })
            .Conflict(message =>
            {
                dialog.Close();
                ConfirmWindow.GenerateOK(message);
            });
    }
}
