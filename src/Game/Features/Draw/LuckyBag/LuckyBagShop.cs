/*
 * Dresses the stall according to the sale and decides what a tap at home leads to: a notice that
 * it is closed, a notice of the rank needed, or the shop window. UpdageObjects and UpdateEffects
 * look at the state just when they are called, so a later change is not seen until the next call.
 * OnStarted calls both, and opening the window refreshes the effects.
 */
using Marrowby.Engine;
using Model;
using Categories = Marrowby.SupplementalTutorialModel.Categories;

namespace Marrowby;

/// <summary>The stall on the pier. It is always there, and has bags out only during their sale.</summary>
public class LuckyBagShop : FairStall
{
    [Authored("Seen only while the player can buy.")]
    private List<SceneObject> outTermHideObjects = [];

    [Authored("Calls a player to whom it hasn't been explained.")]
    private SceneObject iconEffect = null!;

    [Authored("Glitters until this sale has been looked at.")]
    private SceneObject shineEffect = null!;

    private LuckyBagWindow? window;

    public void UpdageObjects() => outTermHideObjects.ForEach(static part => part.SetActive(Game.User.IsEvtLuckyBagAvailable()));

    public void UpdateEffects()
    {
        // Both effects need this, so neither is on while the player can't buy.
        var calls = MayCall && Game.User.IsEvtLuckyBagAvailable();
        iconEffect.SetActive(calls && IsUnexplained(Categories.LuckyBag));
        shineEffect.SetActive(calls && !LuckyBagStorage.IsLuckyBagChecked());
    }

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (!isHome)
        {
            return;
        }

        // The pattern fails for a missing sale as well as for an inactive one, so sale is never
        // null in the branches below.
        if (EvtLuckyBagSale.Current is not { IsActive: true } sale)
        {
            NoticeFieldMessage(Localization.Get("LuckyBag.FieldMessage.Closed"));
        }
        else if (Game.User.Rank.Level < sale.requiredRank)
        {
            var rank = MstRankDecorator.RankText(MstRank.FindByRankLevel(sale.requiredRank)!, isNewLine: false);
            NoticeFieldMessage(string.Format(Localization.Get("FacilityLockedRankMessage"), rank));
        }
        else if (!window.IsAlive())
        {
            // The window is made in the callback, so it appears when the tutorial manager runs
            // OpenWindow, not necessarily within this tap.
            TutorialManager.Instance.Insert(Categories.LuckyBag, OpenWindow, extraTerm: true);
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        UpdageObjects();
        UpdateEffects();
    }

    private void OpenWindow()
    {
        window = UIManager.Instance.PresentUI<LuckyBagWindow>();
        window.Initialize();
        // Marked before the effects are refreshed, or the shine would still find the sale
        // unchecked and stay on.
        LuckyBagStorage.CheckLuckyBag();
        UpdateEffects();
    }
}
