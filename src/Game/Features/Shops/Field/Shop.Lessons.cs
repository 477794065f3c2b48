using System.Numerics;
using Marrowby.Engine;
using Model;
using Tutorial;

namespace Marrowby;

// A new player learns to buy.
public partial class Shop
{
    private static readonly Vector2 tabHand = new(45, 0);
    private static readonly Vector2 itemHand = new(0, -76);

    private Indicator? tabIndicator;
    private Indicator? indicator;
    private Indicator? fieldIndicator;

    private static MstShopEnums.Categories? LessonCategory => TutorialManager.EventTag switch
    {
        "BuyChicken" => MstShopEnums.Categories.Animal,
        "BuyBakery" or "BuyFeedMill" => MstShopEnums.Categories.Manufacturer,
        _ => null,
    };

    /// <summary>Only what the lesson is about can be bought.</summary>
    private void PrepareLesson()
    {
        if (TutorialManager.InTutorial)
        {
            allContents.ForEach(static contents => contents.Items.ForEach(static item => item.SetPurchaseActive(false)));
        }
    }

    private void BeginLesson()
    {
        if (LessonCategory is { } category)
        {
            var tab = tabs[allContents.FindIndex(contents => contents.Category == category)];
            tabIndicator = IndicatorFactory.GenerateForUI(tab.Object, tabHand, Indicator.Direction.Up, popOnDestroy: false, Indicator.LabelType.Tap);
            GuideToItem();
        }

        // Not before the next hand stands, or the one at the shop's button would show meanwhile.
        IndicatorFactory.Remove(fieldIndicator);
        if (TutorialManager.InTutorial && TutorialManager.Instance.CurrentStepGroup is { IsShowFieldButler: true } step)
        {
            step.ShowFieldButler();
        }
    }

    /// <summary>Points at the article as soon as its list is open.</summary>
    private void GuideToItem()
    {
        IndicatorFactory.Remove(indicator);
        if (LessonCategory is not { } category || OpenTab >= allContents.Count || allContents[OpenTab].Category != category)
        {
            return;
        }

        if (allContents[OpenTab].Items.Find(IsMeant) is { } item)
        {
            indicator = IndicatorFactory.GenerateForUI(item.Object, itemHand, Indicator.Direction.Up, popOnDestroy: false, Indicator.LabelType.Press);
            item.SetPurchaseActive(true);
        }
    }

    private static bool IsMeant(ShopContent item) => TutorialManager.EventTag switch
    {
        "BuyChicken" => item.mstShop.MstFacility!.Category == FacilityCategory.Poultry,
        "BuyBakery" => item.mstShop.MstFacility!.Category == FacilityCategory.Bakery,
        "BuyFeedMill" => item.mstShop.MstFacility!.Category == FacilityCategory.FeedMill,
        _ => false,
    };

    private void OnPress(bool isPressed)
    {
        if (indicator.IsAlive())
        {
            indicator.SetLabelText(isPressed ? Indicator.LabelType.Move : Indicator.LabelType.Press);
        }
    }

    /// <summary>
    /// Shows a new player where the article belongs that is being carried to the field. The butler, who has said so, steps out of the way of
    /// the buttons with which it is put down.
    /// </summary>
    private void LeaveLesson()
    {
        IndicatorFactory.Remove(indicator);
        IndicatorFactory.Remove(tabIndicator);
        IndicatorFactory.Remove(fieldIndicator);
        if (CurrentStatus != Status.Purchase)
        {
            return;
        }

        if (TutorialManager.InTutorial)
        {
            TutorialManager.Instance.CurrentStepGroup!.HideFieldButler();
        }

        var target = TutorialManager.EventTag switch
        {
            "BuyChicken" => Target.FindGameObject(FacilityCategory.Poultry, 0),
            "BuyBakery" or "BuyFeedMill" => TutorialManager.Instance.CurrentStepGroup!.Target.GetObject(),
            _ => null,
        };
        if (target is not null)
        {
            fieldIndicator = IndicatorFactory.GenerateForField(target, Indicator.Direction.Down, Indicator.LabelType.None);
        }
    }
}
