/*
 * Shows one costume of the donation list and turns presses, drags and long presses into callbacks
 * for the list's owner.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A costume that can be given away, and how many there are in all its colours.</summary>
public class CostumeDonationListItem : Component, IPressHandler, IDragHandler
{
    /// <summary>
    /// Both hand over the item itself, so one handler can serve the whole list.
    /// </summary>
    public Action<CostumeDonationListItem>? onTap, onLongPress;
    public Action? onPressUp, onDrag;

    [Authored("Shown while it is chosen.")]
    private SceneObject checkFrame = null!;

    [Authored]
    private InventoryCostumeItem patternIcon = null!;

    [Authored]
    private Label costumeAmountLabel = null!;

    private bool isLongPress;

    /// <summary>
    /// Valid only after Initialize, which gives the icon its costume.
    /// </summary>
    public CostumeItemModel CostumeItemModel => patternIcon.CostumeItem!;

    public void Initialize(CostumeItemModel costume)
    {
        patternIcon.Initialize(costume);
        patternIcon.EnabledAmountLabel = patternIcon.EnabledColorPattern = false;
        costumeAmountLabel.Text = $"{costume.TotalAmount}";
        // Initialize can run again on the same item for another costume, so the frame of the
        // former one is taken off.
        SetCheckFrame(false);
    }

    public void SetCheckFrame(bool isChosen) => checkFrame.SetActive(isChosen);

    public void OnPress(bool isPressed)
    {
        if (isPressed)
        {
            isLongPress = false;
        }
        else
        {
            onPressUp?.Invoke();
        }
    }

    public void OnDrag(Vector2 delta)
    {
        // A drag ends the pending long press, so scrolling doesn't open the details.
        Object.GetComponent<UILongPress>()!.StopPress();
        onDrag?.Invoke();
    }

    public void OnTap() => onTap?.Invoke(this);

    public void OnLongPressEvent(float pressedTime)
    {
        // Reports a long press once; the flag is cleared only by the next press.
        if (!isLongPress)
        {
            isLongPress = true;
            onLongPress?.Invoke(this);
        }
    }
}
