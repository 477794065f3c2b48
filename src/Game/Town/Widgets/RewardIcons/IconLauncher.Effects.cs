/*
 * Makes the icons that pop up or fall from a start point, beside those that fly to a counter.
 * Callers get a fresh instance of the popIcon or fallIcon prefab, already initialised, and nothing
 * here keeps hold of it or queues it. Gains known by a mode go through CreatePop or CreateFall,
 * while titles and product pictures use initialisers of their own. Experience and rank points may
 * yield null instead of an icon.
 */
using System.Numerics;

namespace Marrowby;

// Icons that show and fade where something was won.
public partial class IconLauncher
{
    /// <summary>Null while the player's rank holds back the level.</summary>
    public PopIcon? CreatePopExpIcon(Vector3 start, int amount) => Game.User.IsLevelRestricted ? null : CreatePop(IconEffect.Mode.ExpPoint, start, amount);

    /// <summary>None at the highest rank.</summary>
    public PopIcon? CreatePopRankIcon(Vector3 start, int amount) => Game.User.IsRankMax ? null : CreatePop(IconEffect.Mode.RankPoint, start, amount);

    /// <inheritdoc cref="IconEffect.InitializeWithText"/>
    public PopIcon CreatePopTextIcon(Vector3 start, string title, int amount, Func<float, bool>? progress = null)
    {
        var icon = popIcon.Instantiate<PopIcon>();
        icon.InitializeWithText(title, start, amount, progress);
        return icon;
    }

    public FallIcon CreateFallMoneyIcon(Vector3 start, int amount, Action? onFinish = null) =>
        CreateFall(IconEffect.Mode.Money, start, amount, onFinish);

    public FallIcon CreateFallCrystalIcon(Vector3 start, int amount) => CreateFall(IconEffect.Mode.Crystal, start, amount, null);

    public FallIcon CreateFallGaraponIcon(Vector3 start, int amount, Action? onFinish = null) =>
        CreateFall(IconEffect.Mode.Garapon, start, amount, onFinish);

    /// <inheritdoc cref="IconEffect.InitializeWithProduct"/>
    public FallIcon CreateFallProductIcon(Vector3 start, int amount, string path, Action? onFinish = null)
    {
        // The picture comes from the path and not from a mode, so CreateFall can't serve here.
        var icon = fallIcon.Instantiate<FallIcon>();
        icon.InitializeWithProduct(path, start, amount, onFinish);
        return icon;
    }

    /// <inheritdoc cref="IconEffect.InitializeWithText"/>
    public FallIcon CreateFallTextIcon(Vector3 start, string title, int amount, Func<float, bool>? progress = null)
    {
        var icon = fallIcon.Instantiate<FallIcon>();
        icon.InitializeWithText(title, start, amount, progress);
        return icon;
    }

    /// <summary>
    /// Checks no rank limit: a new caller for experience or rank points must do so first, as the
    /// public methods do.
    /// </summary>
    private PopIcon CreatePop(IconEffect.Mode mode, Vector3 start, int amount)
    {
        var icon = popIcon.Instantiate<PopIcon>();
        icon.Initialize(mode, start, amount);
        return icon;
    }

    private FallIcon CreateFall(IconEffect.Mode mode, Vector3 start, int amount, Action? onFinish)
    {
        var icon = fallIcon.Instantiate<FallIcon>();
        icon.Initialize(mode, start, amount, onFinish);
        return icon;
    }
}
