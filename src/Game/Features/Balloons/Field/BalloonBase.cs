using Marrowby.Engine;

namespace Marrowby;

/// <summary>What stands in the town for the balloon event. It is only there while the event is shown.</summary>
public abstract class BalloonBase : EventObjectBase
{
    private const SupplementalTutorialModel.Categories lesson = SupplementalTutorialModel.Categories.BalloonTap;

    public static bool IsTutorialDone() => Game.User.IsDoneSupplementalTutorial(lesson);

    /// <summary>Explains the event at the player's first touch of any of its objects. From then on the balloon no longer shines.</summary>
    public void InsertTutorial(Action callback) => TutorialManager.Instance.Insert(
        lesson,
        () =>
        {
            BalloonManager.FieldBalloon?.Shine(false);
            callback();
        },
        true);

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (EvtBalloon.Current is { } evt && !TutorialManager.InTutorial)
        {
            CallOnSituation(isHome, evt.startAt, evt.endAt, evt.displayUntil);
        }
    }

    protected bool Activate()
    {
        var isShown = EvtBalloon.Current is { IsDisplay: true };
        Object.SetActive(isShown);
        return isShown;
    }

    protected override void OnTapInAfterEndAt(bool isHome) => NoticeEventEnd();

    protected override void OnTapInAfterDisplayUntil(bool isHome) => NoticeEventEnd();

    protected void NoticeEventEnd() => NoticeFieldMessage(Localization.Get("Balloon.EventEnd"));

    protected override void OnStarted()
    {
        base.OnStarted();
        Activate();
    }
}
