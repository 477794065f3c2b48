using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// Shows what the player has won. The caller changes the models; an icon only shows the gain. Positions are points
/// of the interface's world.
/// </summary>
public partial class IconLauncher : SingletonBehaviour<IconLauncher>
{
    [Authored]
    private Prefab homingIcon = null!;

    [Authored]
    private Prefab popIcon = null!;

    [Authored]
    private Prefab fallIcon = null!;

    /// <summary>Seconds between two icons that fly to the button that leads home.</summary>
    private const float homewardInterval = 0.2f;

    private double nextHomeward;

    /// <summary>How a gain is shown.</summary>
    public enum Type
    {
        Homing = 0,
        Popup = 1,
        Fall = 2,
    }

    /// <summary>The HUD of the present town; without one icons fly to the middle of the screen.</summary>
    public static IRewardCounters? Counters { get; set; }

    /// <summary>Where on the interface a point of the field is seen.</summary>
    public static Vector3 WorldToUIPoint(Vector3 position) => FieldPoints.ToInterface(position);

    public static Vector3 WorldToUIPoint(SceneObject target) => WorldToUIPoint(target.Position);

    // ---- Icons that fly to their counters

    public HomingIcon CreateHomingMoneyIcon(Vector3 start, int amount) => CreateHoming(HomingIcon.Mode.Money, start, amount);

    public HomingIcon CreateHomingCrystalIcon(Vector3 start, int amount) => CreateHoming(HomingIcon.Mode.Crystal, start, amount);

    /// <summary>Null while the player's rank holds back the level.</summary>
    public HomingIcon? CreateHomingExpIcon(Vector3 start, int amount) =>
        Game.User.IsLevelRestricted ? null : CreateHoming(HomingIcon.Mode.ExpPoint, start, amount);

    /// <summary>None at the highest rank.</summary>
    public HomingIcon? CreateHomingRankIcon(Vector3 start, int amount) =>
        Game.User.IsRankMax ? null : CreateHoming(HomingIcon.Mode.RankPoint, start, amount);

    public HomingIcon CreateHomingProductIcon(Vector3 start, MstItem mstItem, int amount)
    {
        var icon = homingIcon.Instantiate<HomingIcon>();
        icon.Initialize(HomingIcon.Mode.Product, start, amount, mstItem);
        return icon;
    }

    public HomingIcon CreateHomingCostumeIcon(Vector3 start, MstCostume mstCostume, MstCostumeColor? mstCostumeColor, int amount)
    {
        var icon = homingIcon.Instantiate<HomingIcon>();
        icon.InitializeAsCostume(start, mstCostume, mstCostumeColor, amount);
        return icon;
    }

    public HomingIcon CreateHomingApparelIcon(Vector3 start, MstItem mstItem, int amount)
    {
        var icon = homingIcon.Instantiate<HomingIcon>();
        icon.InitializeAsApparel(start, mstItem, amount);
        return icon;
    }

    public HomingIcon CreateHomingDecorationIcon(Vector3 start, string imagePath, int amount)
    {
        var icon = homingIcon.Instantiate<HomingIcon>();
        icon.InitializeForDecoration(start, imagePath, amount);
        return icon;
    }

    public HomingIcon CreateHomingTalismanIcon(Vector3 start, MstTalisman talisman)
    {
        var icon = homingIcon.Instantiate<HomingIcon>();
        icon.InitializeForTalisman(start, talisman);
        return icon;
    }

    /// <summary>Experience that is kept for the home town, with the support for beginners in it.</summary>
    public HomingIcon? CreatePoolingExpIcon(Vector3 start, int amount) =>
        Game.User.IsLevelRestricted ? null : CreateHomeward(HomingIcon.Mode.PoolingExpPoint, start, OprBeginnerSupport.Raise(amount, OprBeginnerSupport.CurrentExpSupport));

    /// <inheritdoc cref="CreatePoolingExpIcon"/>
    public HomingIcon? CreatePoolingRankIcon(Vector3 start, int amount) =>
        Game.User.IsRankMax ? null : CreateHomeward(HomingIcon.Mode.PoolingRankPoint, start, OprBeginnerSupport.Raise(amount, OprBeginnerSupport.CurrentRankSupport));

    public HomingIcon CreatePoolingGiftedPointIcon(Vector3 start, int amount) => CreateHomeward(HomingIcon.Mode.PoolingGiftedPoint, start, amount);

    public HomingIcon CreateHomingBalloonPointIcon(Vector3 start, int amount) => CreateHoming(HomingIcon.Mode.BalloonPoint, start, amount);

    public HomingIcon CreateHomingNeighborBalloonPointIcon(Vector3 start, int amount) =>
        CreateHomeward(HomingIcon.Mode.NeighborBalloonPoint, start, amount);

    public HomingIcon CreateHomingBusinessPointIcon(Vector3 start, int amount, string colorCode = "") =>
        CreateHoming(HomingIcon.Mode.BusinessPoint, start, amount, colorCode);

    public HomingIcon CreateHomingBestFriendPointIcon(Vector3 start, int amount, string colorCode = "") =>
        CreateHoming(HomingIcon.Mode.BestFriendPoint, start, amount, colorCode);

    /// <summary>Points of a parade look like those of business.</summary>
    public HomingIcon CreateHomingParadePointIcon(Vector3 start, int amount) => CreateHoming(HomingIcon.Mode.BusinessPoint, start, amount);

    public HomingIcon CreateHomingGiftedPointIcon(Vector3 start, int amount) => CreateHoming(HomingIcon.Mode.GiftedPoint, start, amount);

    public HomingIcon CreateHomingParadeCheerPointIcon(Vector3 start, SceneObject target, int amount) =>
        CreateHomingTo(HomingIcon.Mode.ParadeCheerPoint, start, target, amount);

    public HomingIcon CreateHomingParadeBonusCheerPointIcon(Vector3 start, SceneObject target, int amount) =>
        CreateHomingTo(HomingIcon.Mode.ParadeBonusCheerPoint, start, target, amount);

    public HomingIcon CreateHomingTradeFriendShipPointIcon(Vector3 start, SceneObject target, int amount) =>
        CreateHomingTo(HomingIcon.Mode.TradeShipCityFriendShipPoint, start, target, amount);

    /// <summary>One after the other, so many seconds apart.</summary>
    public void CreateHomingProductIcons(List<HomingProductIconInfo> icons, float interval) => StartRoutine(Burst(icons, interval));

    private IEnumerator Burst(List<HomingProductIconInfo> icons, float interval)
    {
        foreach (var info in icons)
        {
            CreateHomingProductIcon(info.startPos, info.mstItem, info.amount);
            yield return new WaitForSeconds(interval);
        }
    }

    private HomingIcon CreateHoming(HomingIcon.Mode mode, Vector3 start, int amount, string colorCode = "")
    {
        var icon = homingIcon.Instantiate<HomingIcon>();
        icon.Initialize(mode, start, amount, null, colorCode);
        return icon;
    }

    /// <summary>What one deed in another town brings flies to the same button: one after the other, so that none hides the others.</summary>
    private HomingIcon CreateHomeward(HomingIcon.Mode mode, Vector3 start, int amount)
    {
        var icon = CreateHoming(mode, start, amount);
        var wait = nextHomeward - FrameClock.Time;
        nextHomeward = Math.Max(nextHomeward, FrameClock.Time) + homewardInterval;
        if (wait > 0)
        {
            icon.Object.SetActive(false);
            StartRoutine(Release(icon, (float)wait));
        }

        return icon;
    }

    private static IEnumerator Release(HomingIcon icon, float wait)
    {
        yield return new WaitForSeconds(wait);
        icon.Alive()?.Object.SetActive(true);
    }

    private HomingIcon CreateHomingTo(HomingIcon.Mode mode, Vector3 start, SceneObject target, int amount)
    {
        var icon = homingIcon.Instantiate<HomingIcon>();
        icon.Initialize(mode, start, target, amount);
        return icon;
    }

    public readonly record struct HomingProductIconInfo(Vector3 startPos, MstItem mstItem, int amount);
}
