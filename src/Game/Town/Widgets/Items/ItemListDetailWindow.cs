/*
 * Writes names on a background, fits the background's height to them and keeps it at a scene
 * object. Initialize has to come before OnStarted, which lays out and measures the names that are
 * there by then.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Names of items beside a place of the screen, which it follows.</summary>
public class ItemListDetailWindow : BaseUI
{
    [Authored("One more name.")]
    private Prefab itemLine = null!;

    [Authored]
    private Picture background = null!;

    [Authored("The first name.")]
    private Label itemLable = null!;

    [Authored("The other names.")]
    private Container grid = null!;

    [Authored("How much higher the background is than the names.")]
    private int backgroundOffset = 9;

    private SceneObject? target;
    private bool isBottomPivot;

    /// <summary>They stand above the place, or hang below it.</summary>
    public void Initialize(SceneObject target, bool isBottomPivot, string[] itemNames)
    {
        this.target = target;
        this.isBottomPivot = isBottomPivot;
        // Needs at least one name. The first goes to the fixed label and each other gets a line of
        // its own, so three names add two lines.
        itemLable.Text = itemNames[0];
        foreach (var name in itemNames[1..])
        {
            itemLine.InstantiateTo(grid.Object).GetComponentInChildren<Label>(true)!.Text = name;
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        grid.Reposition();
        // Measured after Reposition, when the lines are in place. Bounds 60.5 high round to the
        // even 60 and give 69 with an offset of 9; without bounds the offset alone remains.
        var names = Widget.BoundsOf(background.Object, background.Object) ?? default;
        background.Height = MathF.Round(names.Height, MidpointRounding.ToEven) + backgroundOffset;
        ApplyPosition();
    }

    protected override void OnLateUpdate() => ApplyPosition();

    private void ApplyPosition()
    {
        if (target.IsAlive() && background.Object.Parent is { } parent)
        {
            background.Object.LocalPosition = parent.ToLocal(target.Position) + new Vector3(0, isBottomPivot ? background.Height : 0, 0);
        }
    }
}
