/*
 * Holds the windows that the refining page opens: two to choose goods or a tool, one to confirm,
 * one for the result. The select windows build a button per choice through Offer and report the
 * choice by callback, without changing the page themselves. The confirm window works out the
 * chance and the warnings from what it is given, and the page attaches the action for OK. The
 * result window turns the list of successes into an appraisal and one cell per piece.
 */
using Marrowby.Engine;
using Model;
using static Marrowby.CityProductEnhanceView;

namespace Marrowby;

/// <summary>A row of things of which one is chosen; that closes it.</summary>
public abstract class CityProductEnhanceSelectWindow : WindowUI
{
    [Authored]
    protected Label titleLabel = null!;

    [Authored]
    private SceneObject grid = null!;

    [Authored("One of the things.")]
    private Prefab buttonPrefab = null!;

    /// <summary>
    /// Makes the button and returns the element on it, which the caller must still fill. A null
    /// item means nothing has to be on board, so that button is always on; otherwise it is off at a
    /// count of 0.
    /// </summary>
    protected CityProductEnhanceElement Offer(MstItem? needed, Action choose)
    {
        var button = buttonPrefab.InstantiateTo<CityProductEnhanceElementButton>(grid);
        button.Initialize(needed, () =>
        {
            // The choice is passed on before closing, so the page has it by the time the window
            // goes.
            choose();
            Close();
        });
        return button.Element;
    }
}

/// <summary>Lets the player choose the goods to refine.</summary>
public class CityProductEnhanceMaterialSelectWindow : CityProductEnhanceSelectWindow
{
    public void Initialize(List<MstEnhanceProduct> selectalbles, Action<MstEnhanceProduct> onSelected)
    {
        titleLabel.Text = Text("MaterialSelect.Title");
        // The same item serves twice: Offer locks the button if none is on board, and the element
        // shows the number, grey at 0.
        selectalbles.ForEach(material => Offer(material.BaseMstItem, () => onSelected(material)).Initialize(material.BaseMstItem!, true));
    }
}

/// <summary>With what: nothing, the tools from the weakest on, or crystals.</summary>
public class CityProductEnhanceToolSelectWindow : CityProductEnhanceSelectWindow
{
    /// <param name="crystal">For each piece.</param>
    public void Initialize(MstEnhanceProduct enhance, int crystal, Action<ToolSelection> onSelected)
    {
        titleLabel.Text = Text("ToolSelect.Title");
        // Take comes before the sorting, so the order in EnhanceTools decides which tools are
        // offered and the bonus only how they are laid out. With bonuses 20, 10 and 30 outside
        // Advance, the first two are taken and shown as 10, 20; the 30 is left out. For Advance
        // just the 20 remains.
        var tools = enhance.EnhanceTools.Take(enhance.Category == MstEnhanceCategory.Advance ? 1 : 2).OrderBy(static tool => tool.BonusSuccessProbability);
        // The default value stands for no tool, and crystals come last as the sure way.
        List<ToolSelection> choices = [default, .. tools.Select(static tool => new ToolSelection(tool)), new(ToolSelectionKind.Crystal)];
        // The first and last choices have no tool item, so their buttons are on whatever the ship
        // carries.
        choices.ForEach(choice => Offer(choice.tool?.UseMstItem, () => onSelected(choice)).Initialize(choice, crystal, true));
    }
}

/// <summary>The last look: what goes in, what should come out, and how likely that is.</summary>
public class CityProductEnhanceConfirmWindow : CrystalRequestConfirmWindow
{
    [Authored]
    private CityProductEnhanceElement materialElement = null!, toolElement = null!, resultElement = null!;

    [Authored]
    private Label totalLabel = null!, materialAmountLabel = null!, toolAmountLabel = null!, friendshipBonusLabel = null!;

    [Authored]
    private SceneObject friendshipBonusView = null!;

    public void Initialize(MstEnhanceProduct selectedMaterial, ToolSelection toolSelection, int friendShipBonus, int amount, CrystalRequest crystalRequest)
    {
        var total = ShipRules.EnhanceChance(toolSelection.Percentage, friendShipBonus);
        var (ship, tool) = (Game.User.TradeShip, toolSelection.tool?.UseMstItem);
        // Gathers the containers that hold the pieces and tools to be used, for the full amount,
        // as the base of the second question. Without a tool, or with crystals, the item passed
        // for it is null.
        ReConfirmMessage = TradeProductContainerConfirmWindow.SecondQuestion([.. ship.ContainersOf(selectedMaterial.BaseMstItem, amount), .. ship.ContainersOf(tool, amount)]);
        CrystalRequest = crystalRequest;
        // The warning about lost items is added below 100, so at 99 it stands and with a sure
        // success it is gone.
        UpdateView(Text("Confirm") + (total < 100 ? Text("Confirm.LostItem") : ""), Text("Button.Title"), Localization.Get("Common.ConfirmWindow.Default.Cancel"));
        materialElement.Initialize(selectedMaterial.BaseMstItem!, false);
        // For crystals the request carries the price of all pieces, but the last argument keeps
        // any number off the element.
        toolElement.Initialize(toolSelection, crystalRequest.Crystal, false);
        resultElement.Initialize(selectedMaterial.ResultMstItem!, false);
        (materialAmountLabel.Text, toolAmountLabel.Text) = ($"×{amount}", toolSelection.IsTool ? $"×{amount}" : "");
        (totalLabel.Text, friendshipBonusLabel.Text) = ($"{total}%", $"+{friendShipBonus}%");
        friendshipBonusView.SetActive(friendShipBonus > 0);
    }
}

/// <summary>How each piece came out, and what the captain says to that.</summary>
public class CityProductEnhanceResultWindow : WindowUI
{
    [Authored]
    private Label messageLabel = null!;

    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private UIMultiColumnRollScrollView scrollView = null!;

    [Authored("One piece.")]
    private Prefab elementPrefab = null!;

    [Authored("Cells that are made.")]
    private int displayCount = 20;

    public void Initialize(MstEnhanceProduct material, TradeEnhanceResultModel result, AvatarModel? avatar)
    {
        // One appraisal of all the pieces picks the message, the captain's animation and the
        // sound, so the three agree.
        var appraisal = TradeDecorator.CalcCityEnhanceAppraisal(result.SuccessResults);
        messageLabel.Text = TradeDecorator.ApparaisalToText(appraisal);
        avatarView.Show(avatar, TradeDecorator.ApparaisalToAvatarAnimation(appraisal));
        SoundManager.Instance.PlaySound(TradeDecorator.AppraisalToSound(appraisal));
        ApplyElements(material, result);
    }

    /// <summary>
    /// Each cell finds its outcome by index, so the pieces keep the order of SuccessResults. Failed
    /// ones get the result item too, and the cell draws it faded.
    /// </summary>
    public void ApplyElements(MstEnhanceProduct material, TradeEnhanceResultModel result) => scrollView.Initialize<CityProductEnhanceResultElement>(
        result.SuccessResults.Count, elementPrefab!, displayCount, (index, cell) => cell.Initialize(material.ResultMstItem!, result.SuccessResults[index]));
}
