using System.Numerics;
using Marrowby.Engine;
using Model;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

// What the list of layouts asks for, and the weeds that may have grown where a layout wants its things.
public partial class LayoutManager
{
    public static bool IsOverlapped(GridUV localUV, LayoutPosition layoutPosition)
    {
        if (MstFacility.FindByID(layoutPosition.mstFacilityId) is not { } mst)
        {
            return false;
        }

        var (sizeU, sizeV) = layoutPosition.direction == FacilityModel.Direction.Back ? (mst.SizeV, mst.SizeU) : (mst.SizeU, mst.SizeV);
        var (u, v) = (localUV.u - layoutPosition.u, localUV.v - layoutPosition.v);
        return u >= 0 && u < sizeU && v >= 0 && v < sizeV;
    }

    public static List<int> SearchDisturbWeedIds(LayoutModel model) => FarmRoot.Obstacle.Weeds
        .FindAll(weed => weed is { U: { } u, V: { } v } && model.ExistsPosition(position => IsOverlapped(new GridUV(u, v), position)))
        .ConvertAll(static weed => weed.Id);

    /// <summary>
    /// Resolves when no weed is in the way. Otherwise the butler offers to clear them, and it fails with
    /// <see cref="CancelException"/> whatever the player answers, because the editing begins anew after the finds are shown.
    /// </summary>
    public Promise<Unit> RemoveWeeds(LayoutModel model)
    {
        var ids = SearchDisturbWeedIds(model);
        if (ids.Count == 0)
        {
            return UnitPromise.Resolved;
        }

        var ended = new Deferred<Unit>();
        var price = ids.Count * Game.Config.Price.obstacleRemoveCost;
        var offer = ButlerUseCrystalWindow.GenerateYesNo(price, Localization.Get("Layout.DisturbWeed.Butler.Message"));
        offer.OnDisappearing += () => ended.Reject(new CancelException());
        offer.onUseCrystal = apply => FarmRoot.Obstacle.BulkRemoveWeeds(ids).WithLock().AddTo(this)
            .Done(_ =>
            {
                apply(price, Vector3.Zero);
                UIManager.Instance.PresentUI<LayoutCutWeedsRewardWindow>().Initialize(ids.Count);
            })
            .Fail(_ => offer.Alive()?.Close())
            .ToldIfRefused();
        return ended;
    }

    /// <summary>
    /// Makes a layout the town, and loads that anew. Fails with <see cref="NotActivatableException"/> when a building that was
    /// bought since the list was loaded has no place in it.
    /// </summary>
    public Promise<Unit> ChangeLayout(int layoutNumber)
    {
        var layout = Fetch(layoutNumber, "編集対象がありません");
        return Borrowing(layout, layout.Detail().WithLock(UIManager.LockType.Normal)
            .Then(_ => layout.Activatable ? RemoveWeeds(layout) : Promises.Rejected<Unit>(new NotActivatableException()))
            .Then(_ => ActiveLayout(layoutNumber).WithLock(UIManager.LockType.Normal)));
    }

    public Promise<Unit> ActiveLayout(int layoutNumber) => LayoutModel.Activate(Layouts!, layoutNumber)
        .Then(static _ => Api.GameApi.Environment())
        .Done(static _ => RefreshScene())
        .AsUnit();

    /// <summary>Saves the town as it stands into a place that was empty.</summary>
    public Promise<Unit> FirstSave(int layoutNumber)
    {
        var layout = Fetch(layoutNumber, "編集対象がありません");
        return Borrowing(layout, layout.Detail()
            .Then(_ => layout.Save())
            .Then(_ => Thumbnail.Save(layoutNumber, FarmRoot.startCameraPos))
            .WithLock(UIManager.LockType.Normal));
    }

    public Promise<Unit> Copy(int fromNumber, int toNumber) => Fetch(fromNumber, "コピー元がいません")
        .CopyTo(Fetch(toNumber, "コピー先がいません"))
        .AddTo(this)
        .Then(_ => Thumbnail.Copy(fromNumber, toNumber));

    /// <summary>Opens one more place. The caller takes the crystals.</summary>
    public Promise<Unit> Expand(int layoutNumber) => LayoutModel.Expand(layoutNumber).AddTo(this).Done(_ =>
    {
        Game.User.IncrementLayoutCapacity();
        RefreshAvailableCount();
        Layouts!.Add(new LayoutModel(layoutNumber));
    }).AsUnit();

    public void RefreshAvailableCount() => AvailableCount = Game.User.LayoutCapacity;

    private static void RefreshScene() => IngameController.Instance!.RestartAndReload();

    /// <summary>The layout's detail is only kept until the work has ended, in whatever way.</summary>
    private Promise<Unit> Borrowing(LayoutModel layout, Promise<Unit> work)
    {
        return work.AddTo(this).Done(_ => Forget()).Fail(_ => Forget()).Disposed(Forget);

        void Forget()
        {
            layout.ClearDetail();
            layout.ForceInactiveIfDummy();
        }
    }
}
