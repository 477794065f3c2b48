/*
 * Lays out the active child buttons in lines when open and gathers them at the origin when closed,
 * either at once or in flight. OpenMenu and CloseMenu go through InItsWay, which picks the way, to
 * Appear or Disappear, and these call ApplyPositions. For a flight, AnimeLineMove starts a
 * LineMove routine for each button that has a way to go and waits for them before it calls
 * onFinished. That callback releases the lock taken at the start and, on closing, turns the object
 * off, so it has to run either way.
 */
using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Buttons that fly out of the menu button and back. Their order is that of their names.</summary>
public class IngameMenuGrid : Component
{
    private const float smallScale = 0.8f;
    private const float strength = 15;
    /// <summary>
    /// Compared with a squared distance: 0.0001 stands for 0.01 units.
    /// </summary>
    private const float near = 0.0001f;

    [Authored("Leftwards or upwards.")]
    private Arrangement arrangement;

    [Authored]
    private float cellWidth = 200;

    [Authored]
    private float cellHeight = 200;

    [Authored("Buttons in a line; 0: all.")]
    private int maxPerLine;

    [Authored("They fly instead of jumping.")]
    private bool animateSmoothly = true;

    public enum Arrangement
    {
        Horizontal = 0,
        Vertical = 1,
    }

    public bool IsOpened { get; set; }

    public void OpenMenu(bool immediate)
    {
        InItsWay(immediate, Appear);
        IsOpened = true;
    }

    public void CloseMenu(bool immediate)
    {
        InItsWay(immediate, Disappear);
        IsOpened = false;
    }

    /// <summary>Nothing can be touched until all have come.</summary>
    public void Appear()
    {
        Object.SetActive(true);
        // LockWhile runs now, before the buttons move; only its Dispose is handed over for later.
        ApplyPositions(true, UIManager.Instance.LockWhile(this).Dispose);
    }

    /// <summary>Nothing can be touched until all have gone.</summary>
    public void Disappear()
    {
        // Already hidden, so the buttons are put in place without flight or lock.
        if (!Object.IsActive)
        {
            Object.SetActive(false);
            ApplyPositions(false, static () => { }, isSmooth: false);
            return;
        }

        var held = UIManager.Instance.LockWhile(this);
        ApplyPositions(false, () =>
        {
            held.Dispose();
            Object.SetActive(false);
        });
    }

    /// <summary>
    /// Overrides the authored setting only while move runs. That is enough, because ApplyPositions
    /// reads it before a routine starts.
    /// </summary>
    private void InItsWay(bool immediate, Action move)
    {
        var usual = animateSmoothly;
        animateSmoothly &= !immediate;
        move();
        animateSmoothly = usual;
    }

    private void ApplyPositions(bool open, Action onFinished) => ApplyPositions(open, onFinished, animateSmoothly);

    private void ApplyPositions(bool open, Action onFinished, bool isSmooth)
    {
        // Inactive buttons take no cell, so they leave no gap.
        var buttons = Object.Children.ToList().FindAll(static child => child.IsActiveSelf);
        // Ordinal order goes character by character: "Item10" comes before "Item2".
        buttons.Sort(static (a, b) => string.CompareOrdinal(a.Name, b.Name));
        if (isSmooth)
        {
            StartRoutine(AnimeLineMove(buttons, open, onFinished));
            return;
        }

        for (var i = 0; i < buttons.Count; i++)
        {
            Place(buttons[i], TargetPosition(buttons[i], i, open), 1);
        }

        onFinished();
    }

    private Vector3 TargetPosition(SceneObject button, int index, bool open)
    {
        var (column, line) = maxPerLine >= 1 ? (index % maxPerLine, index / maxPerLine) : (index, 0);
        var place = !open ? Vector2.Zero
            : arrangement == Arrangement.Horizontal ? new Vector2(-(column + 1) * cellWidth, line * cellHeight)
            : new Vector2(-line * cellWidth, (column + 1) * cellHeight);
        return new Vector3(place, button.LocalPosition.Z);
    }

    private static void Place(SceneObject button, Vector3 position, float scale)
    {
        button.LocalPosition = position;
        button.LocalScale = new Vector3(scale, scale, 1);
    }

    private IEnumerator AnimeLineMove(List<SceneObject> buttons, bool open, Action onFinished)
    {
        var (from, to) = open ? (smallScale, 1f) : (1f, smallScale);
        var moves = new List<Routine>();
        for (var i = 0; i < buttons.Count; i++)
        {
            var button = buttons[i];
            var target = TargetPosition(button, i, open);
            // Starts from the opposite end, wherever the button was before.
            Place(button, TargetPosition(button, i, !open), from);
            if (Vector3.DistanceSquared(button.LocalPosition, target) < near)
            {
                Place(button, target, to);
            }
            else
            {
                moves.Add(StartRoutine(LineMove(button, target, to)));
            }
        }

        foreach (var move in moves)
        {
            yield return move;
        }

        onFinished();
    }

    /// <summary>Fast at first, then slower and slower.</summary>
    private static IEnumerator LineMove(SceneObject button, Vector3 target, float targetScale)
    {
        var start = button.LocalPosition;
        var startScale = button.LocalScale.X;
        var distance = Vector3.Distance(start, target);
        // Squared like the distance it is compared with: the flight ends with about 0.3 percent of
        // the way left, which is about 0.63 for 200 units.
        var threshold = distance * distance * 0.00001f;
        while (button.IsAlive() && Vector3.DistanceSquared(target, button.LocalPosition) > threshold)
        {
            var position = Spring.Step(button.LocalPosition, target, strength, FrameClock.Delta);
            // The share of the way covered drives the scale: halfway from 0.8 to 1 it is 0.9.
            var share = Vector3.Distance(position, start) / distance;
            Place(button, position, startScale + ((targetScale - startScale) * share));
            yield return null;
        }

        // A button destroyed in flight just ends its routine, so AnimeLineMove isn't held up.
        // Otherwise the last small gap is closed here.
        if (button.IsAlive())
        {
            Place(button, target, targetScale);
        }
    }
}
