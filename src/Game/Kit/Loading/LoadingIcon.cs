/*
 * Shows a loading picture under a given parent and keeps it in front of what waits. InstantiateTo
 * picks one of two shared prefabs, places it, then sets depth and tint. The depth comes from
 * AdjustDepth, which searches the icon's parents, so it can only be worked out once the icon hangs
 * in the scene. The tints come from the authored list, whose text is read by the reader that
 * Register hands to TemplateValues.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Stands where something is still being loaded, one step above the screen that waits.</summary>
public class LoadingIcon : Component
{
    [Authored("Draws the icon.")]
    private Panel panel = null!;

    [Authored("\"kind colour\" for each kind, between commas.")]
    private List<TypeColor> typeColors = [];

    public enum Type
    {
        Default = 0,
        Gray = 1,
    }

    public int Depth
    {
        get => panel.Depth;
        set => panel.Depth = value;
    }

    public int RenderQueue
    {
        set
        {
            panel.Queues = QueueMode.StartAt;
            panel.StartingQueue = value;
        }
    }

    public Color TintColor
    {
        set
        {
            foreach (var sprite in Util.GetAllComponents<Picture>(Object))
            {
                sprite.Color = value;
            }
        }
    }

    public static LoadingIcon InstantiateTo(SceneObject parent, bool isMini = false, Type type = Type.Default)
    {
        var icon = Util.InstantiateTo<LoadingIcon>(parent, SharedPrefab.Find(isMini ? "LoadingIconMini" : "LoadingIcon")!);
        icon.Depth = icon.AdjustDepth(1);
        // A kind without an entry in the list finds null and is tinted white.
        icon.TintColor = icon.typeColors.Find(color => color.type == type)?.tintColor ?? Color.White;
        return icon;
    }

    /// <summary>
    /// Each key must be spelt exactly like a member of Type; Enum.Parse throws on an unknown name.
    /// </summary>
    internal static void Register() => TemplateValues.Register<List<TypeColor>>((text, context) => TemplatePairs.Read(text)
        .Select(pair => new TypeColor(Enum.Parse<Type>(pair.Key), (Color)TemplateValues.Read(pair.Value, typeof(Color), context)!)).ToList());

    /// <summary>The place so many steps above the window, the screen or the panel that holds the icon.</summary>
    public int AdjustDepth(int adjust = 1)
    {
        // The nearest kind of holder wins in the order window, screen, panel. A window with
        // MaxDepth 40 and adjust 1 gives 41. With none of them the present depth comes back and
        // adjust is ignored.
        if (Object.GetComponentInParent<WindowUI>() is { } window)
        {
            return window.MaxDepth + adjust;
        }

        if (Object.GetComponentInParent<BaseUI>() is { } screen)
        {
            return screen.MaxDepth + adjust;
        }

        return Object.GetComponentInParent<Panel>() is { } above ? above.Depth + adjust : Depth;
    }

    /// <summary>What was waited for is there.</summary>
    public new void Destroy()
    {
        // This method hides the inherited Destroy, so a call through a Component variable doesn't
        // arrive here. It takes the whole scene object along, not just this component.
        if (!IsDestroyed && !Object.IsDestroyed)
        {
            Object.Destroy();
        }
    }

    public sealed record TypeColor(Type type, Color tintColor);
}
