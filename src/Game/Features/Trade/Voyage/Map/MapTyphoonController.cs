using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>Moves a typhoon over the chart once a second, until it has blown itself out.</summary>
public class MapTyphoonController
{
    private readonly MapTyphoon mapTyphoon;
    private readonly Action<MapTyphoonController> onDisappeared;

    /// <param name="startAnimation">It begins before the player's eyes.</param>
    public MapTyphoonController(MapTyphoon mapTyphoon, AgTyphoon typhoon, bool startAnimation, Action<MapTyphoonController> onDisappeared)
    {
        (this.mapTyphoon, AgTyphoon, this.onDisappeared) = (mapTyphoon, typhoon, onDisappeared);
        mapTyphoon.Initialize(new TyphoonCurve(typhoon.MstTyphoonRoute));
        Apply();
        PennyrootObservable.EverySecondUntil(typhoon.EndAt).Subscribe(_ => Apply(), _ => OnEnd()).AddTo(mapTyphoon);
        if (startAnimation)
        {
            mapTyphoon.Appear();
        }
    }

    public AgTyphoon AgTyphoon { get; }

    private void Apply() => mapTyphoon.Apply(AgTyphoon.CurrentProgress);

    private void OnEnd() => mapTyphoon.Disappear().Done(_ => onDisappeared(this));
}
