using Marrowby.Engine;
using Model;
using static Marrowby.CityProductEnhanceView;

namespace Marrowby;

/// <summary>Goods, a tool, crystals, or no tool at all; with how many are on board, and what they add to the chance.</summary>
public class CityProductEnhanceElement : Component
{
    private const int crystalItem = 10000;

    [Authored]
    private SpriteIcon productIcon = null!;

    [Authored]
    private Label amountLabel = null!, nameLabel = null!;

    [Authored]
    private SceneObject noToolLabel = null!;

    [Authored]
    private CityProductEnhanceSuccessWidget successWidget = null!;

    /// <summary>What isn't on board is grey, if that is told.</summary>
    public void Initialize(MstItem item, bool showContainerAmount) => Show(item, showContainerAmount ? Game.User.TradeShip.CountInContainer(item) : null, 0);

    public void Initialize(MstEnhanceTool tool, bool showContainerAmount)
    {
        Initialize(tool.UseMstItem!, showContainerAmount);
        successWidget.Initialize(tool.BonusSuccessProbability);
    }

    public void InitializeForCrystal(int crystalAmount, bool showCrystalAmount) => Show(MstItem.FindById(crystalItem), showCrystalAmount ? crystalAmount : null, 100);

    public void InitializeForToolEmpty() => Show(null, null, 0);

    public void Initialize(ToolSelection selection, int crystalAmount, bool showAmount)
    {
        if (selection.tool is { } tool)
        {
            Initialize(tool, showAmount);
        }
        else if (selection.kind == ToolSelectionKind.Crystal)
        {
            InitializeForCrystal(crystalAmount, showAmount);
        }
        else
        {
            InitializeForToolEmpty();
        }
    }

    private void Show(MstItem? item, int? amount, int percentage)
    {
        noToolLabel.SetActive(item is null);
        productIcon.Object.SetActive(item is not null);
        (amountLabel.Text, nameLabel.Text) = ($"{amount}", item?.Name ?? TradeDecorator.Text("CityEnhance.NoTool"));
        successWidget.Initialize(percentage);
        productIcon.ToneUp();
        if (amount == 0)
        {
            productIcon.ToneDown();
        }

        if (item is not null)
        {
            productIcon.Load(item.ImagePath);
            GetComponentInChildren<LongPressDetailView>()?.Initialize(item);
        }
    }
}

/// <summary>What something adds to the chance, or that it makes success sure. Hidden for nothing.</summary>
public class CityProductEnhanceSuccessWidget : Component
{
    [Authored]
    private Label percentageLabel = null!;

    [Authored]
    private SceneObject perfectView = null!;

    public void Initialize(int percentage)
    {
        Object.SetActive(percentage > 0);
        perfectView.SetActive(percentage >= 100);
        percentageLabel.Text = percentage >= 100 ? $"{percentage}%" : $"+{percentage}%";
    }
}

/// <summary>Goods or a tool as a button. The player can choose it only while the ship carries what it needs.</summary>
public class CityProductEnhanceElementButton : Component
{
    [Authored]
    private CityProductEnhanceElement element = null!;

    private Action? onTap;

    public CityProductEnhanceElement Element => element;

    /// <param name="needed">The item that has to be on board; null for none.</param>
    public void Initialize(MstItem? needed, Action onTap)
    {
        this.onTap = onTap;
        GetComponent<Button>()!.Enabled = needed is null || Game.User.TradeShip.CountInContainer(needed) > 0;
    }

    public void OnTap() => onTap?.Invoke();
}

/// <summary>One piece after the work: what it has become, or should have.</summary>
public class CityProductEnhanceResultElement : Component
{
    [Authored]
    private SpriteIcon productIcon = null!;

    [Authored]
    private SceneObject successView = null!, failView = null!;

    public void Initialize(MstItem item, bool isSuccess)
    {
        productIcon.Load(item.ImagePath);
        productIcon.Sprite.Alpha = isSuccess ? 1 : 0.3f;
        successView.SetActive(isSuccess);
        failView.SetActive(!isSuccess);
    }
}
