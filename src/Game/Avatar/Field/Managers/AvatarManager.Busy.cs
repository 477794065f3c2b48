using Marrowby.Engine;

namespace Marrowby;

// Work begins and ends in many places; the HUD hears of it from here.
public partial class AvatarManager
{
    /// <summary>Seconds between counts of those who are busy.</summary>
    private const float countSeconds = 1;

    private float untilCount;
    private int busy;

    protected override void OnUpdate()
    {
        untilCount -= FrameClock.Delta;
        if (untilCount > 0 || !SceneContext.IsHome || IngameController.IngamePanel is not { } hud)
        {
            return;
        }

        untilCount = countSeconds;
        var now = 0;
        foreach (var avatar in workCollection)
        {
            now += avatar.IsBusy ? 1 : 0;
        }

        if (now != busy)
        {
            busy = now;
            hud.Normal.Status.UpdateAvatarLabel();
        }
    }
}
