/*
 * Puts a picture on the field that can be tapped, and hands the tap to whoever laid it out.
 * InstantiateTo comes first and leaves it tappable but without picture or callback; one of the
 * Initialize methods must follow. They differ only in how they choose the path, and all end in
 * InitializeWithPath, which keeps the callback, loads through LoadIcon and then scales with
 * FitIcon. A tap doesn't remove the product: FacilitySlot, for one, destroys it in OnCollecte once
 * it has been collected.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>Something on the field that waits to be fetched: a product, a reward, a report.</summary>
public class FacilityProduct : FieldObject
{
    /// <summary>Goes before slots and everything else that can be tapped.</summary>
    private const int priority = 600000;

    /// <summary>Every picture is drawn that wide and high.</summary>
    private const float pictureSize = 96;

    [Authored("Shows what it is.")]
    private SpriteRenderer icon = null!;

    [Authored("Shines while it can be tapped.")]
    private SceneObject bright = null!;

    [Authored("Turns while the picture loads.")]
    private SceneObject loading = null!;

    private SpriteLoader? loader;
    private Action<FacilityProduct>? callback;
    private bool enabledTap;

    /// <summary>
    /// Set this rather than the field, or the shine no longer tells whether a tap counts.
    /// </summary>
    public bool EnabledTap
    {
        get => enabledTap;
        set
        {
            enabledTap = value;
            bright.SetActive(value);
        }
    }

    /// <summary>None without a place for it.</summary>
    public static FacilityProduct? InstantiateTo(SceneObject? pos, FieldObject? parent)
    {
        // ProductPosition gives no point when its list is empty, and a facility may have no
        // ProductPosition at all; the slot then goes on without a product.
        if (pos is null)
        {
            return null;
        }

        // The prefab is looked up by the name of this class, so renaming one without the other
        // makes the lookup miss.
        var product = SharedPrefab.Find(nameof(FacilityProduct))!.InstantiateTo<FacilityProduct>(pos);
        parent?.AddChild(product);
        product.loading.SetActive(false);
        product.EnabledTap = true;
        return product;
    }

    // ---- What it shows. Resolves when the picture is there.

    public Promise<Unit> InitializeWithPath(string path, Action<FacilityProduct> callback)
    {
        // Kept before the loading starts, so a tap already counts while the picture is on its way.
        this.callback = callback;
        return LoadIcon(path, SpriteLoader.LoadingType.None).Done(_ => FitIcon());
    }

    public Promise<Unit> Initialize(MstItem mstItem, Action<FacilityProduct> callback) => InitializeWithPath(mstItem.ImagePath, callback);

    public Promise<Unit> Initialize(MstCostume mstCostume, MstCostumeColor mstCostumeColor, Action<FacilityProduct> callback) =>
        InitializeWithPath(mstCostume.ThumbnailPath(mstCostumeColor), callback);

    public Promise<Unit> InitializeAsCrystal(Action<FacilityProduct> callback) => InitializeWithPath("Icons/Item/Crystal_0000", callback);

    public Promise<Unit> InitializeTutorReport(Action<FacilityProduct> callback) => InitializeWithPath("Icons/Item/item_0011", callback);

    /// <summary>
    /// Every trophy other than gold gets the second picture.
    /// </summary>
    public Promise<Unit> InitializeMvpTrophy(BusinessTrophy trophy, Action<FacilityProduct> callback) =>
        InitializeWithPath(trophy == BusinessTrophy.Gold ? "Icons/Item/Item_0012" : "Icons/Item/Item_0013", callback);

    /// <summary>The better the grade, the finer the diploma; the finest is for the best of the year.</summary>
    public Promise<Unit> InitializeUniversityReport(UniversityDegreeModel degree, UniversityModel university, Action<FacilityProduct> callback) =>
        InitializeWithPath(
            university.PresumeReceiveReportGrade(degree) switch
            {
                UniversityReportModel.Grade.Excellent => degree.IsTop ? "Icons/Item/Diploma_04" : "Icons/Item/Diploma_03",
                UniversityReportModel.Grade.Good => "Icons/Item/Diploma_02",
                UniversityReportModel.Grade.Satisfactory => "Icons/Item/Diploma_01",
                _ => "Icons/Item/Diploma_00",
            },
            callback);

    public Promise<Unit> InitializeBouquet(Action<FacilityProduct> callback) => InitializeWithPath("Icons/Item/Item_0014", callback);

    public Promise<Unit> LoadIcon(string path, SpriteLoader.LoadingType loadingType)
    {
        loading.SetActive(true);
        // The loader is made once and kept, so loadingType matters only in the first call; later
        // calls change just the path.
        loader ??= new SpriteLoader(icon, loadingType);
        return loader.Load(path).Select(_ =>
        {
            loading.SetActive(false);
            return Unit.Default;
        });
    }

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        // Before an Initialize method has run there is no callback, and the tap does nothing.
        if (isHome && enabledTap)
        {
            callback?.Invoke(this);
        }
    }

    /// <summary>Like a slot, it gives way while a touch puts the facility into storage.</summary>
    public override int RaycastPriority(List<SceneObject> hitObjs) =>
        IngameController.Layout is { IsPuttingBack: true } ? int.MinValue : priority - (int)MathF.Floor(icon.Object.LocalPosition.Z);

    protected override void OnStarted() => UpdateOrders();

    /// <summary>
    /// Width and height are scaled separately, so a picture that isn't square is stretched: 192 by
    /// 64 gets the scales 0.5 and 1.5, and fills 96 by 96.
    /// </summary>
    private void FitIcon()
    {
        // Without a sprite, or with a side of 0, the scale stays as it was, which also avoids
        // dividing by zero.
        if (icon.Sprite is { Size: { X: > 0, Y: > 0 } size })
        {
            icon.Object.LocalScale = new Vector3(pictureSize / size.X, pictureSize / size.Y, 1);
        }
    }
}
