using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

// What belongs to the gifted child.
public partial class AfterLoadFlow
{
    /// <summary>Explains the gifted child that has just come, and offers the event's web page if there is one.</summary>
    private static Promise<Unit> ShowGiftedHowToPlay()
    {
        if (IngameController.Gifted is null || !GiftedManager.ShowedStartScenario)
        {
            return UnitPromise.Resolved;
        }

        GiftedManager.ShowedStartScenario = false;
        var slides = UIManager.Instance.PresentUI<GiftedSlideWindow>();
        slides.InitializeForHowToPlay();
        return Gone(slides).Then(static _ =>
        {
            if (EvtGifted.Current.WebUrl is not { Length: > 0 } url)
            {
                return UnitPromise.Resolved;
            }

            var dialog = ConfirmWindow.GenerateYesNo(Localization.Get("Gifted.Confirm.HowToPlay"));
            dialog.OKWithoutClose = true;
            dialog.onOK = _ => Platform.Browser.Open(url);
            return Gone(dialog);
        });
    }

    private static Promise<Unit> ShowGiftedDailyReward() => IngameController.Gifted?.ReceiveDailyReward() ?? UnitPromise.Resolved;
}
