using System.Numerics;

namespace Marrowby.Tests;

/// <summary>What windows may leave behind: a dim that nobody lifts, and things that nobody sees but that take the touches.</summary>
internal static class Leftovers
{
    private static readonly Vector2[] corners = [new(0.1f, 0.3f), new(0.9f, 0.3f), new(0.5f, 0.5f), new(0.1f, 0.7f), new(0.9f, 0.7f)];

    /// <summary>The share of light that backdrops and dusk let through to the ground of the scene.</summary>
    public static float Light => LightOn(int.MinValue);

    /// <summary>What they let through to a panel of that depth.</summary>
    public static float LightOn(int depth) => Shades(depth).Aggregate(1f, static (light, shade) => light * (1 - shade));

    /// <summary>What is wrong with a game at rest, or null: each window has its backdrop and can be used, and nothing else lies over the rest.</summary>
    public static string? Find()
    {
        var screens = UIManager.Instance;
        var windows = screens.RootNavigationController.UIs.OfType<HalftoneBaseUI>().Where(static ui => !ui.AlreadyDestroyed()).ToList();
        if (windows.Find(static window => !window.Object.IsActive || window.MainPanel is not { FinalAlpha: 1 }) is { } unseen)
        {
            return $"{unseen.Object.Name} is open and can't be seen";
        }

        var shades = Shades(int.MinValue).Count();
        if (shades > windows.Count)
        {
            return $"{shades} shades for {windows.Count} windows";
        }

        if (screens.UICount > 0 || screens.IsLocked)
        {
            return null;
        }

        var size = FingerTable.ScreenSize;
        var hits = corners.Select(corner => WidgetEvents.Pick(corner * new Vector2(size.Width, size.Height))?.Object).Distinct().ToList();
        return hits is [{ } cover] ? $"{cover.Path} lies over everything" : null;
    }

    private static IEnumerable<float> Shades(int depth)
    {
        foreach (var picture in UIManager.Instance.Camera.Object.GetComponentsInChildren<Picture>())
        {
            if (picture.Object is { Name: "sprite" or "shade" or "cover" } node
                && (node.GetComponentInParent<Halftone>() ?? node.GetComponentInParent<Dusk>() ?? (object?)node.GetComponentInParent<ScreenLock>()) is not null
                && node.GetComponentInParent<Panel>() is { } panel && panel.Depth > depth && picture.Color.A * panel.FinalAlpha is > 0.01f and var shade)
            {
                // The colour of backdrops and dusk lies there twice.
                yield return node.Name == "cover" ? 1 - MathF.Sqrt(1 - shade) : shade;
            }
        }
    }
}
