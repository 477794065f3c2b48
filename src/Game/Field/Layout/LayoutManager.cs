using Model;
using R3;

namespace Marrowby;

/// <summary>Rearranges the town: what the HUD's tools ask of it. It enters itself here when its scene stands.</summary>
public abstract class LayoutManager
{
    public static LayoutManager? Current { get; set; }

    /// <summary>The plan that is being edited; null while the town is played in.</summary>
    public abstract LayoutModel? EditTarget { get; }

    /// <summary>A touch puts things back into store.</summary>
    public abstract bool EditOneTouch { get; }

    public abstract bool IsModified { get; }

    public abstract void ToggleEditOneTouch();

    /// <summary>Fails with <see cref="CancelException"/> when the player thinks better of it.</summary>
    public abstract Promise<Unit> ConfirmSaveLayout();

    public abstract Promise<Unit> SaveLayoutEdit();

    public abstract Promise<Unit> ConfirmEndEdit();

    public abstract Promise<Unit> InterruptEndEdit();

    /// <summary>Resolves with the plan that was edited.</summary>
    public abstract Promise<LayoutModel> EndEdit();

    public abstract void AllPutback(bool plowAndStockFarm, bool manufacturer, bool tree, bool deco);

    public class CancelException : Exception;
}
