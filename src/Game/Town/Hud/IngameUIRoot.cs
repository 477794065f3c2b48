using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using R3;
using Tutorial;

namespace Marrowby;

/// <summary>Everything that lies over the town: the HUD, and the screens that live in it.</summary>
public class IngameUIRoot : BaseUI
{
    private const int tradeDepth = -4;

    private static readonly Vector2 shopHand = new(0, 25);

    [Authored]
    private IngamePanel ingamePanel = null!;

    [Authored("Where the shop opens.")]
    private SceneObject shopRoot = null!;

    [Authored("Where the counter of the harvest opens.")]
    private SceneObject reapUIRoot = null!;

    private BaseUI? shop;
    private BaseUI? reapUI;
    private BaseUI? tradePanel;

    public IngamePanel IngamePanel => ingamePanel;

    /// <summary>The shop of the field; null until it is initialised.</summary>
    public FieldShop? Shop => shop as FieldShop;

    /// <summary>The counter of goods that are brought in; null until it is initialised.</summary>
    public BaseUI? ReapUI => reapUI;

    /// <summary>Once for each scene. The owner is the player whose town is visited, or null at home.</summary>
    public void Initialize(NeighborUserModel? owner = null)
    {
        ingamePanel.Open(false);
        reapUI = Make("FacilityReapUI", reapUIRoot);
        reapUI.Close(false);
        shop = Make("Shop", shopRoot);
        tradePanel = UIManager.Instance.GenerateUI("TradePanel");
        AddChild(tradePanel, true);
        tradePanel.BaseDepth = tradeDepth;
        IconLauncher.Counters = new HudCounters(this);
        if (owner is not null)
        {
            ingamePanel.InitializeForOtherTerritory(owner);
            return;
        }

        ingamePanel.InitializeForMyTerritory(OpenShop);
        Shop?.Initialize(Game.User);

        // What is new stays new over a load, and the button tells so before the shop is opened.
        Shop?.UpdateMenuItem();
        TradeSummaryLabel.Ship?.IsTradeMode.Subscribe(TradeMode).AddTo(this);
    }

    public void TradeMode(bool tradeEnable)
    {
        if (tradePanel is null || tradePanel.IsOpen == tradeEnable)
        {
            return;
        }

        if (tradeEnable)
        {
            StartRoutine(OpenSea(tradePanel));
        }
        else
        {
            tradePanel.Close();
        }
    }

    /// <summary>Until then the town can be seen, and with it all that lies over it.</summary>
    internal static IEnumerator UntilScreenStands()
    {
        while (UIManager.Instance.RootNavigationController.TopUI is { IsAnimating: true })
        {
            yield return null;
        }
    }

    /// <summary>The first page of the ship waits for its pictures. Until it stands there, the town stays behind the town's buttons.</summary>
    private static IEnumerator OpenSea(BaseUI sea)
    {
        yield return UntilScreenStands();
        if (TradeSummaryLabel.Ship is { IsTradeMode.CurrentValue: true } && !sea.IsOpen)
        {
            sea.Open();
        }
    }

    /// <summary>A lesson may allow single buttons afterwards.</summary>
    public void LockAllButtonForTutorial(bool locked)
    {
        foreach (var button in ingamePanel.Object.GetComponentsInChildren<Button>())
        {
            button.Enabled = !locked;
        }
    }

    /// <summary>The HUD only offers what the lesson is about.</summary>
    public void OnEnterTutorial(Event e)
    {
        LockAllButtonForTutorial(true);
        if (e.stepGroup.IsShopUseable)
        {
            var button = ingamePanel.Normal.ShopButton;
            button.Enabled = true;
            IndicatorFactory.GenerateForUI(button.Object, shopHand, Indicator.Direction.Down, popOnDestroy: false, Indicator.LabelType.Tap).BaseDepth = BaseDepth + 1;
        }
    }

    /// <summary>Between two lessons it offers nothing, after the last one everything.</summary>
    public void OnExitTutorial(Event e)
    {
        var isFree = e.stepGroup.EventTag == "FinishTutorial";
        LockAllButtonForTutorial(!isFree);
        if (isFree)
        {
            FeatureScreens.Present("ChurchWindow");
        }
    }

    protected override void OnDestroyed()
    {
        if (IconLauncher.Counters is HudCounters counters && counters.Root == this)
        {
            IconLauncher.Counters = null;
        }

        base.OnDestroyed();
    }

    private static BaseUI Make(string name, SceneObject place)
    {
        var ui = UIManager.Instance.GenerateUI(name);
        Util.Reparent(place, ui.Object);
        return ui;
    }

    private void OpenShop()
    {
        UIManager.Instance.CloseAllUI();
        shop?.Open();
    }
}
