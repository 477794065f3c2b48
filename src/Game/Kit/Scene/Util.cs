using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Shapes the scene tree, and writes colours, dates and names as texts.</summary>
public static class Util
{
    /// <summary>Back to the parent's own place, turn and size.</summary>
    public static void Normalize(SceneObject node) => node.ResetPlacement();

    /// <summary>A copy of the template, placed exactly on the parent.</summary>
    public static SceneObject InstantiateTo(SceneObject parent, SceneObject template)
    {
        var copy = template.Copy(parent);
        Normalize(copy);
        return copy;
    }

    public static SceneObject InstantiateTo(SceneObject parent, Prefab prefab) => InstantiateTo(parent, prefab.gameObject!);

    /// <summary>The copy's component of that class; null when the template has none.</summary>
    public static T InstantiateTo<T>(SceneObject parent, SceneObject template)
        where T : class => InstantiateTo(parent, template).GetComponent<T>()!;

    /// <inheritdoc cref="InstantiateTo{T}(SceneObject, SceneObject)"/>
    public static T InstantiateTo<T>(SceneObject parent, Prefab prefab)
        where T : class => InstantiateTo<T>(parent, prefab.gameObject!);

    /// <summary>Moves the child to the parent, exactly onto it.</summary>
    public static void Reparent(SceneObject parent, SceneObject child)
    {
        child.SetParent(parent, keepWorldPlacement: false);
        Normalize(child);
    }

    /// <summary>
    /// Destroys all children. The parent is empty at once; the children live until the end of the frame, but are neither
    /// seen nor touched any more.
    /// </summary>
    public static void DeleteAllChildren(SceneObject parent)
    {
        foreach (var child in parent.Children)
        {
            child.SetActive(false);
            child.SetParent(null, keepWorldPlacement: false);
            child.Destroy();
        }
    }

    /// <summary>The first descendant of that name, depth first.</summary>
    public static SceneObject? FindInChildren(SceneObject root, string name) => root.FindDeep(name);

    /// <summary>Moves all children, the last one first, and keeps their local placement.</summary>
    public static void ChangeParentAllChildren(SceneObject from, SceneObject to)
    {
        for (var i = from.ChildCount - 1; i >= 0; i--)
        {
            from.GetChild(i).SetParent(to, keepWorldPlacement: false);
        }
    }

    /// <summary>Calls back for the object and everything below it, a node before its children.</summary>
    public static void ScanTree(SceneObject? gameObj, Action<SceneObject>? onExecute)
    {
        if (!gameObj.IsAlive() || onExecute is null)
        {
            return;
        }

        onExecute(gameObj);
        for (var i = 0; i < gameObj.ChildCount; i++)
        {
            ScanTree(gameObj.GetChild(i), onExecute);
        }
    }

    /// <summary>All components of that class on the object and below it, inactive ones included.</summary>
    public static List<T> GetAllComponents<T>(SceneObject obj)
        where T : class => obj.GetComponentsInChildren<T>(includeInactive: true);

    public static Prefab? FindPrefabFromName(Prefab?[] prefabs, string name) =>
        Array.Find(prefabs, prefab => prefab?.gameObject.Alive()?.Name == name);

    /// <summary>A point of the curve from <paramref name="p1"/> to <paramref name="p3"/>, drawn towards <paramref name="p2"/>.</summary>
    public static Vector3 Bezier2(Vector3 p1, Vector3 p2, Vector3 p3, float t) =>
        t * t * p3 + 2 * t * (1 - t) * p2 + (1 - t) * (1 - t) * p1;

    /// <inheritdoc cref="ConvertToColorCode(byte, byte, byte)"/>
    public static string ConvertToColorCode(Color color)
    {
        var bytes = color.Packed;
        return ConvertToColorCode((byte)bytes, (byte)(bytes >> 8), (byte)(bytes >> 16));
    }

    /// <summary>The colour as one hexadecimal number, without leading zeros: blue is "FF".</summary>
    public static string ConvertToColorCode(byte r, byte g, byte b) => ((r << 16) + (g << 8) + b).ToString("X");

    /// <summary>The tag that colours the text after it: "[ff7f00]".</summary>
    public static string GetColorBBCode(Color color) =>
        $"[{(int)(color.R * 255):x2}{(int)(color.G * 255):x2}{(int)(color.B * 255):x2}]";

    /// <summary>The text in a colour; what follows it stays in that colour.</summary>
    public static string FormatTextColorBBCode(string text, Color color) => GetColorBBCode(color) + text;

    /// <summary>The time, or nothing when the text is none.</summary>
    public static GameTime? ParseDateTime(string timeByIso8601)
    {
        try
        {
            return GameTime.Parse(timeByIso8601);
        }
        catch (Exception)
        {
            return null;
        }
    }

    /// <summary>"foo_bar" as "FooBar", or as "fooBar" when <paramref name="lower"/> is true.</summary>
    public static string ToCamel(string str, bool lower)
    {
        var pieces = str.Split('_');
        for (var i = lower ? 1 : 0; i < pieces.Length; i++)
        {
            if (pieces[i].Length > 0)
            {
                pieces[i] = char.ToUpperInvariant(pieces[i][0]) + pieces[i][1..];
            }
        }

        return string.Concat(pieces);
    }

    /// <summary>Lets a lambda be held as a typed function.</summary>
    public static Func<T> Functionalize<T>(Func<T> func) => () => func();
}
