/*
 * Asks FacilityManager for a facility and shows a loading icon until the callback brings it. The
 * arrival is then hung below this widget, fitted into its size and centred, and Restore puts
 * avatars at its free places, if it has any. A new Load destroys the shown facility first.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A box in a screen that shows a facility as it looks in the town, made smaller where it wouldn't fit.</summary>
public class UIFacilityView : Widget
{
    private WidgetFacility? facility;
    private LoadingIcon? loadingIcon;
    private MstFacility? wanted;

    public bool IsLoading => loadingIcon.IsAlive();

    public void Load(int mstFacilityId, Action? onLoaded = null) => Load(MstFacility.FindByID(mstFacilityId)!, onLoaded);

    /// <summary>The last call counts.</summary>
    public void Load(MstFacility mstFacility, Action? onLoaded = null)
    {
        facility.Alive()?.Object.Destroy();
        (facility, wanted, Room) = (null, mstFacility, 1);
        loadingIcon = loadingIcon.Alive() ?? LoadingIcon.InstantiateTo(Object);
        FacilityManager.Instance.InstantiateUIFacility(mstFacility, arrived =>
        {
            // After Load(A) and then Load(B), A arrives while B is wanted and is destroyed,
            // without a call to onLoaded.
            if (IsDestroyed || wanted != arrived.MstFacility)
            {
                arrived.Object.Destroy();
                return;
            }

            loadingIcon?.Destroy();
            (loadingIcon, wanted, facility) = (null, null, arrived);
            Util.Reparent(Object, arrived.Object);
            AdjustCorners(arrived);
            arrived.Restore();
            onLoaded?.Invoke();
        });
    }

    private void AdjustCorners(WidgetFacility shown)
    {
        // A box of 200 by 100 shows a facility of 400 by 100 at min(1, min(0.5, 1)) = 0.5.
        var scale = MathF.Min(1, MathF.Min(Width / MathF.Max(1, shown.Width), Height / MathF.Max(1, shown.Height)));
        shown.Object.LocalScale = new Vector3(scale, scale, 1);
        shown.Object.LocalPosition = Vector3.Zero;
        // Comes after the scale and the position, because WorldCenter depends on both.
        shown.Object.Position += (Object.Position - shown.WorldCenter) with { Z = 0 };
    }
}
