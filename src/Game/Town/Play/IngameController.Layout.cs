using Marrowby.Engine;
using Model;

namespace Marrowby;

// While a layout is edited the field shows a plan: things are carried about, but nothing in it can be used.
public partial class IngameController
{
    [Authored("Keeps the layouts of the own town.")]
    private Prefab layoutManager = null!;

    /// <summary>None in other people's towns.</summary>
    public static LayoutManager? Layout { get => field.Alive(); set; }

    private static LayoutModel? EditTarget => Layout?.EditTarget;

    public Promise<List<ShoppingCartModel>> ReloadShoppingCart() => Api.ShoppingCartApi.Index().Done(all => ShoppingCarts = all);

    /// <summary>Much on the field only stands for what the player owns, so no tap may set it to work.</summary>
    private static void OnPlanTapFlow(List<FieldObject> candidates)
    {
        foreach (var candidate in candidates)
        {
            if (Layout!.EditOneTouch && candidate is FacilityBase { Model.IsNew: false } and not FacilityShopMockup && candidate.IsPutbackable())
            {
                Layout.Putback(candidate, inScreen: true);
                continue;
            }

            candidate.PlayTapAnimation();
            if (Layout.EditOneTouch && candidate is FacilityBase)
            {
                PopupMessageNotifier.Instance.NoticeMessage(
                    Localization.Get("LayoutOneTouchPutback.NotPutbackable.Message"), candidate.GroundPoint, AwakeSeType.SeType.Normal);
            }
        }
    }

    private void SetupLayoutManager()
    {
        if (!SceneContext.IsHome || Layout is not null)
        {
            return;
        }

        Layout = Util.InstantiateTo<LayoutManager>(Object, layoutManager);
        Layout.Initialize();
        Layout.onTapPanelUI = CancelTransfer;
        Layout.OnLayoutEditStart += OnLayoutEditStart;
        Layout.OnLayoutEditEnd += OnLayoutEditEnd;
    }

    private void OnLayoutEditStart(LayoutModel layout)
    {
        sceneState.Change(SceneState.State.LayoutEdit);
        IngamePanel!.SetActiveLayoutEdit(true);
    }

    private void OnLayoutEditEnd(LayoutModel layout)
    {
        IngamePanel!.SetActiveLayoutEdit(false);
        StartRoutine(WaitStateChange(null));
    }
}
