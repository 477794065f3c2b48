/*
 * Runs the roulette stall in the town: its glitter, its call to new players and the way into the
 * roulette window. Initialize hides the effects, preloads pictures and starts a routine that waits
 * for each coming sale reset. RouletteStorage holds what has been looked at: opening the window
 * marks all crystal roulettes as checked, a reset takes that back for its own, and UpdateShine
 * turns the state into light.
 */
using System.Collections;
using Marrowby.Engine;
using Categories = Marrowby.SupplementalTutorialModel.Categories;

namespace Marrowby;

/// <summary>The wheel on the pier. It glitters while a roulette or its sale has not been looked at.</summary>
public class Roulette : FairStall, FarmFixedObjects.IInitializer, ILayoutBehaviour
{
    private const string animActive = "RouleetIdle";
    private const string animDeactive = "RouletteStop";

    [Authored]
    private SceneObject shiningEffect = null!;

    [Authored("Calls a player to whom it hasn't been explained.")]
    private SceneObject iconEffect = null!;

    [Authored]
    private Animator childAnimator = null!;

    private RouletteWindow? rouletteWindow;

    public void Initialize()
    {
        // The stall starts as it is during rearranging, dark and still, until EndLayoutEdit or
        // UpdateShine lights it.
        StartLayoutEdit();
        PreloadShopItemIcon();
        var now = GameTime.Now;
        // Past resets are left out, and roulettes that share a time form one group, so they are
        // reset in a single step. The order by time matters, because WatchResets waits from one
        // group to the next.
        var resets = OprRoulette.ActiveCrystalRoulettes
            .SelectMany(roulette => (roulette.Sale?.resetAts ?? []).Where(time => time > now).Select(time => (Time: time, roulette.id)))
            .GroupBy(static reset => reset.Time, static reset => reset.id)
            .OrderBy(static reset => reset.Key)
            .ToList();
        if (resets.Count > 0)
        {
            StartRoutine(WatchResets(resets, now));
        }

        Object.SetActive(OprRoulette.ExistActiveCrystalRoulettes);
    }

    public void StartLayoutEdit()
    {
        HideOptions();
        childAnimator.Play(animDeactive);
    }

    public void EndLayoutEdit()
    {
        UpdateShine();
        childAnimator.Play(animActive);
    }

    /// <summary>
    /// Both effects need MayCall; the glitter also needs an unchecked crystal roulette, and the
    /// icon an explanation not yet given.
    /// </summary>
    public void UpdateShine()
    {
        ShineEnable(MayCall && !RouletteStorage.IsAllCrystalRouletteChecked());
        iconEffect.SetActive(MayCall && IsUnexplained(Categories.RouletteSale));
    }

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (!isHome)
        {
            return;
        }

        if (OprRoulette.ExistActiveCrystalRoulettes)
        {
            // The window opens through the tutorial manager, which gets OpenWindow as a callback,
            // so that the explanation can come first.
            TutorialManager.Instance.Insert(Categories.RouletteSale, OpenWindow, extraTerm: true);
        }
        else
        {
            NoticeFieldMessage(Localization.Get("Roulette.FieldMessage.ClosedRoulette"));
        }
    }

    /// <summary>Loads the prizes' pictures ahead, so that the wheel is full when it appears.</summary>
    private static void PreloadShopItemIcon()
    {
        // Roulettes can share prizes, so each path is asked for only once. The callback is empty
        // because only the loading counts.
        foreach (var path in OprRoulette.ActiveCrystalRoulettes.SelectMany(static roulette => roulette.roulettePrizes).Select(static prize => prize.ImagePath).Distinct())
        {
            AssetManager.Instance.Get<object>(path, static _ => { });
        }
    }

    private void HideOptions()
    {
        ShineEnable(false);
        iconEffect.SetActive(false);
    }

    private void ShineEnable(bool enable) => shiningEffect.SetActive(enable);

    private IEnumerator WatchResets(List<IGrouping<GameTime, int>> resets, GameTime previous)
    {
        foreach (var reset in resets)
        {
            // Each wait is the gap between two set times, in whole seconds. Started at 10:00 with
            // resets at 10:30 and 11:00, it waits 1800 seconds twice.
            yield return new WaitForSeconds((float)Math.Round((reset.Key - previous).TotalSeconds));
            previous = reset.Key;
            foreach (var id in reset)
            {
                RouletteStorage.ResetCrystalRoulette(id);
            }

            // It stands still while the town is rearranged, and shines again afterwards.
            if (IngameController.Layout?.EditTarget is null)
            {
                UpdateShine();
            }
        }
    }

    private void OpenWindow()
    {
        // The recommended roulette goes first; if it isn't in the list, the first active crystal
        // one is taken, and if there is none, no window opens.
        var roulette = Game.Opr.Roulettes.Find(static roulette => roulette.id == Game.Opr.RecommendedRouletteId) ?? OprRoulette.ActiveCrystalRoulettes.FirstOrDefault();
        if (!rouletteWindow.IsAlive() && roulette is not null)
        {
            // Must come before UpdateShine, which reads this state; the other way round the
            // glitter would stay on.
            RouletteStorage.CheckAllCrystalRoulette();
            UpdateShine();
            rouletteWindow = UIManager.Instance.PresentUI<RouletteWindow>();
            rouletteWindow.InitializeForCrystal(roulette, null);
        }

        iconEffect.SetActive(false);
    }
}
