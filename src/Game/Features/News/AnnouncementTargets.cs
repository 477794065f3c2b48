/*
 * Turns a target into the gifted menu, a window or an object in the town, looked for in that
 * order. CanShow and Show share the same lookups, so that a button can be offered only where there
 * is somewhere to go. An object goes to CameraFocusOnTarget, which locks input, moves the camera,
 * unlocks input and sets a pointing hand; the mission window calls that step directly.
 */
using Data;
using Marrowby.Engine;
using Model;
using R3;
using Tutorial;

namespace Marrowby;

/// <summary>Takes the player to what a notice is about: a place in the town or a window. Places of features that aren't there lead nowhere.</summary>
public static class AnnouncementTargets
{
    /// <summary>
    /// The longest time, in seconds, that the hand stays.
    /// </summary>
    private const float pointingSeconds = 3;

    private static readonly TimeSpan pause = TimeSpan.FromSeconds(0.6);

    /// <summary>
    /// Gifted has neither a window name nor an object in the lookups below, so its own state is
    /// asked.
    /// </summary>
    public static bool CanShow(AnnouncementCameraTarget target) =>
        target == AnnouncementCameraTarget.Gifted ? GiftedManager.EventVisible && Game.User.Gifted.IsEntered
        : WindowOf(target) is not null || Find(target) is not null;

    /// <summary>The camera leaves when the windows have closed.</summary>
    public static void Show(AnnouncementCameraTarget target)
    {
        if (target == AnnouncementCameraTarget.Gifted)
        {
            GiftedManager.OpenMenu();
        }
        else if (WindowOf(target) is { } window)
        {
            FeatureScreens.Present(window);
        }
        else if (Find(target) is { } place)
        {
            // The timer belongs to the IngameController, since the window from which the player
            // came may be gone before it fires.
            Observable.Timer(pause).Subscribe(_ => CameraFocusOnTarget(place)).AddTo(IngameController.Instance!);
        }
    }

    /// <summary>
    /// Null means that the target is not a window, and the search goes on in the town.
    /// </summary>
    private static string? WindowOf(AnnouncementCameraTarget target) => target switch
    {
        AnnouncementCameraTarget.WallAd => "WallAdsWindow",
        AnnouncementCameraTarget.CrystalSale => "CrystalChargeWindow",
        _ => null,
    };

    /// <summary>
    /// Null for a target that is no fixed object, but also for the lucky bag shop and the donation
    /// while they are closed. Find knows no facility for those two either, so CanShow then answers
    /// false.
    /// </summary>
    private static Type? FixedObjectOf(AnnouncementCameraTarget target) => target switch
    {
        AnnouncementCameraTarget.Roulette => typeof(Roulette),
        AnnouncementCameraTarget.SlotMachine => typeof(SlotMachine),
        AnnouncementCameraTarget.LuckyBag when Game.Evt.IsLuckyBagShopOpen => typeof(LuckyBagShop),
        AnnouncementCameraTarget.Donation when Game.Evt.IsCostumeDonation => typeof(CostumeDonation),
        AnnouncementCameraTarget.MyShip => typeof(TradeShipHarbor),
        AnnouncementCameraTarget.Mushroom => typeof(VideoRewardMushroom),
        AnnouncementCameraTarget.Balloon => typeof(Balloon),
        AnnouncementCameraTarget.Business => typeof(Station),
        AnnouncementCameraTarget.Parade => typeof(ParadeFootStool),
        AnnouncementCameraTarget.University => typeof(University),
        _ => null,
    };

    /// <summary>
    /// Fixed objects are found by their type, facilities by their category. Null when the town has
    /// no such thing.
    /// </summary>
    private static SceneObject? Find(AnnouncementCameraTarget target)
    {
        if (FixedObjectOf(target) is { } kind)
        {
            // Takes the first field object below the farm's root that is of this type or derived
            // from it.
            return FarmRoot.Instance.Object.GetComponentsInChildren<FieldObject>().FirstOrDefault(kind.IsInstanceOfType)?.Object;
        }

        // Nullable, so that a target without a facility ends in null and not in some category that
        // happens to be the default.
        FacilityCategory? category = target switch
        {
            AnnouncementCameraTarget.Harbor => FacilityCategory.Harbor,
            AnnouncementCameraTarget.MyHouse => FacilityCategory.House,
            AnnouncementCameraTarget.Church => FacilityCategory.Church,
            AnnouncementCameraTarget.Mailbox => FacilityCategory.Mailbox,
            AnnouncementCameraTarget.School => FacilityCategory.School,
            AnnouncementCameraTarget.Kiosk => FacilityCategory.Kiosk,
            AnnouncementCameraTarget.ShoppingCart => FacilityCategory.ShoppingCart,
            AnnouncementCameraTarget.OrderBoard => FacilityCategory.Board,
            AnnouncementCameraTarget.Nursery => FacilityCategory.Nursery,
            _ => null,
        };
        return category is not null ? FacilityManager.Instance.Find(facility => facility.MstData?.Category == category)?.Object : null;
    }

    /// <summary>The player can't touch anything on the way. For a moment a hand points at what is to be tapped, because much may stand around it.</summary>
    internal static void CameraFocusOnTarget(SceneObject place, Action? arrived = null)
    {
        // Kept in a variable, so that the scene unlocked on arrival is the one that was locked
        // here.
        var scene = SceneController.Current;
        scene.LockInput();
        IngameCamera.Instance.ToFollowCamera(new FollowCamera.Target(place), () =>
        {
            // The camera is back in its drag mode before the player can touch anything again.
            IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, clearDrag: true);
            scene.UnlockInput();
            // With a clock at 10 on arrival, the hand may stay until 13.
            var (hand, end) = (PointAt(place), FrameClock.Time + pointingSeconds);
            // Checked every frame: the hand goes as soon as something covers the field or its time
            // is up. Take(1) makes that happen once, and the watch ends with the hand if that
            // disappears earlier.
            Observable.EveryUpdate().Where(_ => IngameController.IsCovered || FrameClock.Time > end).Take(1).Subscribe(_ => IndicatorFactory.Remove(hand)).AddTo(hand);
            // Runs when input is free and the hand stands, not when the hand has gone.
            arrived?.Invoke();
        });
    }

    /// <summary>The carpet of the parade does nothing: who stands at it answers. The hand comes from below there, clear of what the figure says.</summary>
    private static Indicator PointAt(SceneObject place) => place.GetComponent<ParadeFootStool>() is not null && IngameController.Parade?.Host is { } host
        ? IndicatorFactory.GenerateForField(host.Object, Indicator.Direction.Up, Indicator.LabelType.Tap)
        : IndicatorFactory.GenerateForField(place, Indicator.Direction.Down, Indicator.LabelType.Tap);
}
