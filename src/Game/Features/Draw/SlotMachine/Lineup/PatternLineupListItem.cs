using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A pattern in the lineup.</summary>
public class PatternLineupListItem : Component, IPressHandler, IDragHandler
{
    [Authored]
    private Label nameLabel = null!;

    [Authored]
    private InventoryCostumeItem patternIcon = null!;

    [Authored]
    private SceneObject receivedIcon = null!;

    private MstItem? costumeItem;
    private bool isLongPress;

    public Action<PatternLineupListItem>? onTap { get; set; }

    public Action<PatternLineupListItem>? onLongPress { get; set; }

    /// <summary>A long press is over: the finger was lifted, or scrolls the list.</summary>
    public Action? onPressUp { get; set; }

    public int MstItemId => costumeItem?.Id ?? -1;

    public void Initialize(MstItem item, bool isReceived)
    {
        costumeItem = item;
        var costume = MstCostume.FindByPatternID(item.Id);
        SlotMachinePrize.ShowPattern(patternIcon, costume);
        receivedIcon.SetActive(isReceived);
        nameLabel.Text = costume?.Name ?? item.Name;
    }

    public void OnTap() => onTap?.Invoke(this);

    public void OnLongPressEvent(float pressedTime)
    {
        if (!isLongPress)
        {
            isLongPress = true;
            onLongPress?.Invoke(this);
        }
    }

    public void OnPress(bool isPressed) => EndLongPress();

    public void OnDrag(Vector2 delta)
    {
        Object.GetComponent<UILongPress>()?.StopPress();
        EndLongPress();
    }

    private void EndLongPress()
    {
        if (isLongPress)
        {
            isLongPress = false;
            onPressUp?.Invoke();
        }
    }
}
