using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Makes its object as much smaller as the device covers of the screen's height.</summary>
public class SafeAreaScaler : Component
{
    protected override void OnStarted() => SetSafeArea();

    private void SetSafeArea()
    {
        var scale = SafeAreaUtil.GetSafeArea().Height / FingerTable.ScreenSize.Height;
        Object.LocalScale *= new Vector3(scale, scale, 1);
    }
}
