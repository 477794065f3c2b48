using System.Numerics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>An event's plate on the HUD. It slides over the edge of the screen while it has nothing to tell.</summary>
public class EventSummaryPlate : Component
{
    /// <summary>Further than this from where it would show a thing, the camera is elsewhere.</summary>
    private const float nearDistance = 200;

    [Authored("What slides. Its place is the middle of the plate.")]
    private SceneObject tweenPositionObject = null!;

    [Authored("How far.")]
    private float tweenMoveX = 260;

    [Authored("Seconds that it takes.")]
    private float tweenDuration = 0.2f;

    [Authored("Rewards that wait.")]
    private Badge unreceivedRewardBadge = null!;

    /// <summary>How much room the plate takes while it is in sight. It may slide before it was ever shown.</summary>
    private float? height;

    public bool IsSlidOut { get; private set; }

    /// <summary>Makes an event's plate in its place on the HUD, unless it is there.</summary>
    public static T In<T>(SceneObject place, string template)
        where T : EventSummaryPlate =>
        place.GetComponentInChildren<T>(includeInactive: true) ?? Util.InstantiateTo<T>(place, ShippedContent.Templates.Find(template)!);

    public void SetUnreceivedRewardCount(int count) => unreceivedRewardBadge.Count = count;

    public void SlideInSummary() => Slide(false);

    public void SlideOutSummary() => Slide(true);

    /// <summary>Leads the camera to a thing that is far away. False when it is near already.</summary>
    protected static bool FocusIfFar(SceneObject thing)
    {
        var way = IngameCamera.Instance.Object.Position - IngameCamera.Instance.NearestReachable(thing.Position);
        if (new Vector2(way.X, way.Y).Length() <= nearDistance)
        {
            return false;
        }

        AnnouncementTargets.CameraFocusOnTarget(thing);
        return true;
    }

    /// <summary>Slides out, and calls back when it can't be seen any more.</summary>
    protected void SlideOutThen(Action gone)
    {
        SlideOutSummary();
        Observable.Timer(TimeSpan.FromSeconds(tweenDuration)).Subscribe(_ => gone()).AddTo(this);
    }

    /// <summary>The plates below close up.</summary>
    private void Slide(bool isOut)
    {
        IsSlidOut = isOut;
        var place = Object.GetComponent<Widget>()!;
        height ??= place.Height;
        TweenHeight.Begin(place, tweenDuration, isOut ? 0 : height.Value);
        TweenPosition.Begin(tweenPositionObject, tweenDuration, tweenPositionObject.LocalPosition with { X = isOut ? tweenMoveX : 0 });
    }
}
