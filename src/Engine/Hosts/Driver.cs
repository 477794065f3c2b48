using System.Numerics;
using System.Text;

namespace Marrowby.Engine;

/// <summary>
/// Plays a headless game as a player would: looks for things by their names or by the words on them, touches what can be
/// reached, and waits in simulated time. Whatever doesn't happen in time throws <see cref="TimeoutException"/> with what
/// was on the screen instead.
/// </summary>
public sealed class Driver(HeadlessHost host)
{
    private const double moment = 0.6;

    /// <summary>Simulated seconds that anything may take unless told otherwise.</summary>
    public double Patience { get; set; } = 15;

    public HeadlessHost Host => host;

    // ---- Looking

    /// <summary>An active object by its name or path, else one with exactly these words on it, else one whose words contain them.</summary>
    public SceneObject? Find(string what)
    {
        if (what.StartsWith('/'))
        {
            return Scenes.Find(what) is { IsActive: true } node ? node : null;
        }

        return First(n => n.Name == what) ?? First(n => TextOf(n) == what) ?? First(n => TextOf(n)?.Contains(what, StringComparison.Ordinal) == true);
    }

    public bool Sees(string what) => Find(what) is not null;

    /// <summary>The words on an object, or null.</summary>
    public static string? TextOf(SceneObject node)
    {
        foreach (var component in node.Components)
        {
            if (component is Widget && TemplateMember.Find(component.GetType(), "text") is { } member && member.Get(component) is string text)
            {
                return text;
            }
        }

        return null;
    }

    /// <summary>Of several, the one that a finger could touch, or else the last one made.</summary>
    private static SceneObject? First(Func<SceneObject, bool> fits)
    {
        SceneObject? last = null;
        foreach (var scene in (ReadOnlySpan<Scene>)[Scenes.Current, Scenes.Lasting])
        {
            foreach (var root in scene.Roots)
            {
                if (Search(root) is { } reachable)
                {
                    return reachable;
                }
            }
        }

        return last;

        SceneObject? Search(SceneObject node)
        {
            if (!node.IsActive)
            {
                return null;
            }

            if (fits(node))
            {
                last = node;
                if (CoverOf(node) is null)
                {
                    return node;
                }
            }

            foreach (var child in node.Children)
            {
                if (Search(child) is { } found)
                {
                    return found;
                }
            }

            return null;
        }
    }

    /// <summary>Waits until the condition holds.</summary>
    public void WaitUntil(Func<bool> condition, string what, double? seconds = null)
    {
        if (!host.RunUntil(condition, seconds ?? Patience))
        {
            throw new TimeoutException($"{what} did not happen within {seconds ?? Patience} s. On the screen: {Describe()}");
        }
    }

    public SceneObject WaitFor(string what, double? seconds = null)
    {
        WaitUntil(() => Sees(what), $"'{what}'", seconds);
        return Find(what)!;
    }

    public void WaitForEnd(string what, double? seconds = null) => WaitUntil(() => !Sees(what), $"The end of '{what}'", seconds);

    /// <summary>The words on the screen, for messages.</summary>
    public static string Describe()
    {
        var words = new StringBuilder();
        foreach (var scene in (ReadOnlySpan<Scene>)[Scenes.Current, Scenes.Lasting])
        {
            foreach (var root in scene.Roots)
            {
                Add(root);
            }
        }

        return words.Length == 0 ? "no words" : words.ToString();

        void Add(SceneObject node)
        {
            if (!node.IsActive || words.Length > 1500)
            {
                return;
            }

            if (TextOf(node) is { Length: > 0 } text)
            {
                words.Append(words.Length == 0 ? "" : " | ").Append(text.ReplaceLineEndings(" "));
            }

            foreach (var child in node.Children)
            {
                Add(child);
            }
        }
    }

    // ---- Touching

    /// <summary>Waits until the thing can be touched, and taps it.</summary>
    public void Tap(string what)
    {
        var target = WaitForTouchable(what);
        TapAt(PointOf(target));
    }

    /// <summary>Gives what lies over the thing, such as the lock of a window that opens, a moment to go.</summary>
    public void Tap(SceneObject target)
    {
        host.RunUntil(() => CoverOf(target) is null, moment);
        TapAt(PointOf(target));
    }

    public void TapAt(Vector2 point)
    {
        Send(InputKind.Press, point);
        host.Step();
        Send(InputKind.Release, point);
        host.Step();
        host.Step();
    }

    /// <summary>Presses the thing for some seconds.</summary>
    public void Hold(string what, double seconds) => Hold(WaitForTouchable(what), seconds);

    public void Hold(SceneObject target, double seconds)
    {
        var point = PointOf(target);
        Send(InputKind.Press, point);
        host.RunFor(seconds);
        Send(InputKind.Release, point);
        host.Step();
        host.Step();
    }

    public void Drag(string from, string to, double seconds = 0.4) => Drag(PointOf(WaitForTouchable(from)), PointOf(WaitFor(to)), seconds);

    /// <summary>Draws a finger from one point to another and rests there for a moment before it lifts.</summary>
    public void Drag(Vector2 from, Vector2 to, double seconds = 0.4) => Drag([from, to], seconds);

    /// <summary>
    /// Draws a finger through several points, taking so many seconds for each, and rests for a moment before it lifts.
    /// </summary>
    public void Drag(IReadOnlyList<Vector2> points, double seconds = 0.4)
    {
        Send(InputKind.Press, points[0]);
        host.Step();
        var steps = Math.Max(2, (int)(seconds * host.FrameRate));
        for (var next = 1; next < points.Count; next++)
        {
            for (var i = 1; i <= steps; i++)
            {
                Send(InputKind.Move, Vector2.Lerp(points[next - 1], points[next], (float)i / steps));
                host.Step();
            }
        }

        host.RunFor(0.1);
        Send(InputKind.Release, points[^1]);
        host.Step();
        host.Step();
    }

    public void Type(string text)
    {
        host.Send(new InputEvent(InputKind.Text) { Text = text, Time = FrameClock.RealTime });
        host.Step();
    }

    public void Press(Key key, KeyModifiers modifiers = KeyModifiers.None)
    {
        host.Send(new InputEvent(InputKind.KeyDown) { Key = key, Modifiers = modifiers, Time = FrameClock.RealTime });
        host.Step();
        host.Send(new InputEvent(InputKind.KeyUp) { Key = key, Modifiers = modifiers, Time = FrameClock.RealTime });
        host.Step();
    }

    /// <summary>Saves the next frame as a PNG file.</summary>
    public void Save(string path)
    {
        byte[]? picture = null;
        void Take()
        {
            var shot = Screenshot.Take();
            picture = shot.EncodePng();
            shot.Destroy();
        }

        EngineLoop.Add(FramePhase.EndOfFrame, Take);
        var wasWatched = host.IsWatched;
        host.IsWatched = true;
        host.Step();
        host.IsWatched = wasWatched;
        EngineLoop.Remove(FramePhase.EndOfFrame, Take);
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
        {
            Directory.CreateDirectory(folder);
        }

        File.WriteAllBytes(path, picture!);
    }

    private void Send(InputKind kind, Vector2 point) => host.Send(new InputEvent(kind) { Position = point, Time = FrameClock.RealTime });

    private SceneObject WaitForTouchable(string what)
    {
        string? cover = null;
        // What was made just now has no place above or below others before it has been drawn.
        host.Step();
        if (!host.RunUntil(() => Find(what) is { } found && (cover = CoverOf(found)) is null, Patience))
        {
            throw new TimeoutException($"'{what}' can't be touched: {cover ?? "it isn't there"}. On the screen: {Describe()}");
        }

        return Find(what)!;
    }

    /// <summary>What a finger would hit in place of the object; null when it would hit the object, or a part or holder of it.</summary>
    private static string? CoverOf(SceneObject target)
    {
        if (!WidgetEvents.IsEnabled)
        {
            return "all input is off";
        }

        var point = PointOf(target);
        var size = FingerTable.ScreenSize;
        if (point.X < 0 || point.Y < 0 || point.X > size.Width || point.Y > size.Height)
        {
            return "it lies outside the window";
        }

        var hit = WidgetEvents.Pick(point)?.Object;
        if (target.Layer != Layers.UI)
        {
            return hit is null ? null : $"'{hit.Path}' lies over it";
        }

        if (hit is null)
        {
            return "nothing there can be touched";
        }

        return hit.IsWithin(target) || target.IsWithin(hit) ? null : $"'{hit.Path}' lies over it";
    }

    /// <summary>The middle of an object on the screen, as the last camera that sees it shows it.</summary>
    public static Vector2 PointOf(SceneObject target)
    {
        var middle = target.GetComponent<TouchArea>()?.Bounds.Center
            ?? (target.GetComponent<Widget>() is { } widget ? target.ToWorld(widget.LocalBox.Center) : new Vector2(target.Position.X, target.Position.Y));
        Camera? camera = null;
        foreach (var one in Camera.All)
        {
            if ((one.LayerMask & 1 << target.Layer) != 0 && one.Target is null && (camera is null || one.Depth >= camera.Depth))
            {
                camera = one;
            }
        }

        return camera?.WorldToScreen(middle) ?? WidgetRoot.WorldToScreen(middle);
    }
}
