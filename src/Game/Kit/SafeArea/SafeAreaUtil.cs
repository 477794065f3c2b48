using System.Drawing;
using Marrowby.Engine;

namespace Marrowby;

public static class SafeAreaUtil
{
    /// <summary>What no edge of the device covers, in pixels from the lower left corner. A window is whole.</summary>
    public static RectangleF GetSafeArea() => new(PointF.Empty, FingerTable.ScreenSize);
}
