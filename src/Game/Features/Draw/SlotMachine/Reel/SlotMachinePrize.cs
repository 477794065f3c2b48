using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A pattern as it is seen on the reel.</summary>
public class SlotMachinePrize : Component
{
    [Authored]
    private InventoryCostumeItem icon = null!;

    [Authored("It has just been won.")]
    private SceneObject getIcon = null!;

    public EvtSlotMachinePrize Model { get; private set; } = null!;

    public bool GetIconEnable
    {
        get => getIcon.IsActiveSelf;
        set => getIcon.SetActive(value);
    }

    /// <summary>Shows a costume for its pattern: whom it fits, but not how many there are.</summary>
    public static void ShowPattern(InventoryCostumeItem icon, MstCostume? costume)
    {
        // Touches go to what it lies on.
        icon.Object.GetComponent<TouchBox>()?.Enabled = false;
        icon.Initialize(costume is null ? null : new CostumeItemModel(costume));
        icon.EnabledAmountLabel = false;
    }

    public void Initialize(EvtSlotMachinePrize prize)
    {
        Model = prize;
        GetIconEnable = false;
        ShowPattern(icon, prize.Costume);
    }
}
