using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A click when a list is flung. The next one needs the list to stand still first.</summary>
public class UIScrollSe : Component
{
    [Authored, Names(NamesAttribute.Sound)]
    private string audioClip = "se_common_scroll";

    [Authored("Units a frame from which on it is a fling.")]
    private float moveLimit = 10;

    private ScrollView? list;
    private Vector3 previousPosition;
    private bool isArmed = true;

    protected override void OnStarted() => (list, previousPosition) = (Object.GetComponent<ScrollView>(), Object.LocalPosition);

    protected override void OnUpdate()
    {
        var position = Object.LocalPosition;
        var moved = Vector3.Distance(position, previousPosition);
        previousPosition = position;

        // A list that is only being set to its beginning is at rest, but so is one that is pulled by its bar.
        if (moved > moveLimit && isArmed && (list is not { IsAtRest: true } || list is { HorizontalBar.IsHeld: true } or { VerticalBar.IsHeld: true }))
        {
            isArmed = false;
            if (SoundManager.Exist)
            {
                SoundManager.Instance.PlaySound(audioClip, -1);
            }
        }
        else if (moved == 0)
        {
            isArmed = true;
        }
    }
}
