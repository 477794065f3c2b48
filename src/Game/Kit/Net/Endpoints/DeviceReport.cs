/*
 * Gathers a snapshot of device, memory and clock that GameApi.ClientErrorReport writes as JSON
 * into its "system" field. It is taken when the fault is reported, before the delay that precedes
 * sending.
 */
using System.Globalization;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using Marrowby;
using Marrowby.Engine;

namespace Api;

/// <summary>What helps to understand a fault. Nothing in it names the player.</summary>
internal static class DeviceReport
{
    public static Dictionary<string, object> Make()
    {
        // Read once, so that clientTime and gameTime are always equal; the invariant culture keeps
        // the format the same on every device.
        var now = DeviceClock.LocalNow.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        // Shifting by 20 turns bytes into mebibytes: 8,589,934,592 becomes 8192. The used heap
        // below stays in bytes.
        var memory = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;
        return new()
        {
            ["networkReachability"] = NetworkInterface.GetIsNetworkAvailable() ? "ReachableViaLocalAreaNetwork" : "NotReachable",
            ["System Language"] = DeviceLanguage.FindLanguageName(),
            ["clientTime"] = now,
            ["gameTime"] = now,
            ["timeSinceLevelLoad"] = FrameClock.Time - Scenes.Current.BegunAt,
            ["operatingSystem"] = RuntimeInformation.OSDescription,
            ["deviceModel"] = RuntimeInformation.RuntimeIdentifier,
            ["deviceName"] = "",
            ["graphicsMemorySize"] = Host.GraphicsMemorySize.ToString(CultureInfo.InvariantCulture),
            ["systemMemorySize"] = memory.ToString(CultureInfo.InvariantCulture),
            ["usedHeapSize"] = GC.GetTotalMemory(false).ToString(CultureInfo.InvariantCulture),
        };
    }
}
