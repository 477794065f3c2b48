/*
 * Leads the player through the ship's page up to the first departure: repair, destination,
 * captain, cargo, fuel and confirmation. TradeTutorial picks the first step that isn't completed
 * and calls Begin, which runs the shared Flow here. Flow opens the step's tab, bars the other
 * tabs, locks buttons, waits for the page and hands over to Lead. Begin then waits for the goal,
 * which is read from the ship, and clears hints and locks before the next step is sought.
 */
using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using Tab = Marrowby.TradeShipView.Tab;

namespace Marrowby;

/// <summary>A step on the ship's page before the first departure. Only the open tab can be used, and the one to which the butler leads.</summary>
public abstract class TradeTutorialShipViewSequence : TradeTutorialSequence
{
    /// <summary>
    /// Once the ship has sailed, each of these steps counts as done, whatever its goal says.
    /// Without that, fuel burnt on the voyage would bring the charging step back. TradeTutorial
    /// asks this before Begin, so IsPrepared must rely on the ship and not on the page.
    /// </summary>
    public sealed override bool IsCompleted => Ship.Tutorial.HasEverVoyaged || IsPrepared;

    /// <summary>The goal, for a ship that has never sailed.</summary>
    protected abstract bool IsPrepared { get; }

    /// <summary>
    /// Found through tradeWindow, which Begin sets one frame after the step starts, so it can be
    /// used from Flow onwards but not in BeforeTask.
    /// </summary>
    protected TradeShipView tradeShipView => Page<TradeShipView>()!;

    protected BaseUI? CurrentView => tradeShipView.CurrentView.CurrentValue;

    protected sealed override IEnumerator Flow()
    {
        // Another tab is open when the player has undone a former step.
        if (ForcedTab is { } tab)
        {
            tradeShipView.ChangeTab(tab);
        }

        // Both calls read the tab that is open now, so they must follow ChangeTab. They come
        // before the wait so that nothing can be pressed while the page is still moving.
        RestrictTabToCurrent();
        LockButtons();
        yield return WaitUIPush<TradeShipView>();
        yield return Lead();
    }

    /// <summary>
    /// May end before the goal is reached: Begin goes on waiting for IsCompleted, and hints and
    /// locks stay until then.
    /// </summary>
    protected abstract IEnumerator Lead();

    /// <summary>All that the open tab offers, unless the step needs some of it.</summary>
    protected virtual void LockButtons()
    {
        // On the other tabs nothing is locked here; a step that needs locks after a change of tab
        // must add them in Lead.
        if (CurrentView is TradeShipStatusView status)
        {
            AddLockedButton(status.EnhanceButton, status.RepairButton, status.DiaryButton);
        }
        else if (CurrentView is TradeShipContainerView hold)
        {
            AddLockedButton(hold.CaptainSelectButton, hold.AvatarSelectButton, hold.ItemSelectButton, hold.LockButton, hold.UnloadButton);
        }
    }

    /// <summary>The butler doesn't speak of a page before the player can see it.</summary>
    protected sealed override IEnumerator ShowScenario(string scenarioKey)
    {
        // CurrentView is read anew each frame, so after a change of tab this waits for the new
        // page.
        yield return new WaitUntil(() => CurrentView!.IsSeen);
        yield return base.ShowScenario(scenarioKey);
    }

    /// <summary>The butler tells of another tab, and waits until the player has opened it.</summary>
    protected IEnumerator ChangeTab(string scenarioKey, Tab targetTab)
    {
        yield return ShowScenario(scenarioKey);
        // Opens the target beside the present tab. Once the player has switched, the last call
        // narrows the choice to the new tab, and the caller may cast CurrentView to its page.
        AddIndicatorAndChangeTabState(targetTab);
        yield return WaitChangeTab(targetTab);
        ClearIndicators();
        RestrictTabToCurrent();
    }

    private void AddIndicatorAndChangeTabState(Tab targetTab)
    {
        tradeShipView.ApplyTabState(TradeShipView.TabState.Only((Tab)tradeShipView.CurrentTab, targetTab));
        // The tab's number serves as index into the bar, so the order of Tab must match that of
        // the elements.
        AddIndicator(tradeShipView.TabBar.TabBarElements[(int)targetTab], -35, Indicator.Direction.Up);
    }

    private WaitUntil WaitChangeTab(Tab targetTab) => new(() => tradeShipView.CurrentTab == (int)targetTab);

    private void RestrictTabToCurrent() => tradeShipView.ApplyTabState(TradeShipView.TabState.Only((Tab)tradeShipView.CurrentTab));
}

public sealed class TradeTutorialRepairShip : TradeTutorialShipViewSequence
{
    /// <summary>
    /// A repair under way is enough here; the next step then stays open until the ship is no longer
    /// broken.
    /// </summary>
    protected override bool IsPrepared => !Ship.IsBroken || Ship.IsRepairing.CurrentValue;

    protected override Tab? ForcedTab => Tab.Status;

    private TradeShipStatusView StatusView => (TradeShipStatusView)CurrentView!;

    protected override void LockButtons() => AddLockedButton(StatusView.EnhanceButton, StatusView.DiaryButton);

    protected override IEnumerator Lead()
    {
        yield return ShowScenario("repair_ship");
        AddIndicator(StatusView.RepairButton);
    }
}

public sealed class TradeTutorialRepairComplete : TradeTutorialShipViewSequence
{
    protected override bool IsPrepared => !Ship.IsBroken;

    protected override Tab? ForcedTab => Tab.Status;

    protected override IEnumerator Lead() => ShowScenario("repair_complete");
}

public sealed class TradeTutorialDecideDestination : TradeTutorialShipViewSequence
{
    protected override bool IsPrepared => Ship.DestinationCity is not null;

    /// <summary>
    /// The tab before the one it leads to. If Destination were open already, ChangeTab would have
    /// nothing to wait for.
    /// </summary>
    protected override Tab? ForcedTab => Tab.Status;

    protected override IEnumerator Lead()
    {
        yield return ChangeTab("change_destination_menu", Tab.Destination);
        yield return ShowScenario("decide_destination");
        yield return ScrollToHilminer(((TradeSelectCityView)CurrentView!).ScrollToCity);
    }
}

public sealed class TradeTutorialAvatarContainer : TradeTutorialShipViewSequence
{
    protected override bool IsPrepared => Ship.CaptainAvatarId is not null;

    protected override Tab? ForcedTab => Tab.Destination;

    protected override IEnumerator Lead()
    {
        yield return ChangeTab("change_container_menu", Tab.Container);
        var containerView = (TradeShipContainerView)CurrentView!;
        // LockButtons ran while the destination tab was open and found nothing to lock, so the
        // hold's buttons are locked here. AvatarSelectButton stays free because the goal needs it.
        AddLockedButton(containerView.CaptainSelectButton, containerView.ItemSelectButton);
        yield return ShowScenario("select_avatar_conainer");
        AddIndicator(containerView.AvatarSelectButton);
        yield return WaitUIPush<TradeShipCaptainSelectView>();
        yield return ShowScenario("select_captain");
    }
}

public sealed class TradeTutorialProductContainer : TradeTutorialShipViewSequence
{
    protected override bool IsPrepared => Ship.ProductContainers.Count > 0;

    protected override Tab? ForcedTab => Tab.Container;

    private TradeShipContainerView ContainerView => (TradeShipContainerView)CurrentView!;

    protected override void LockButtons() => AddLockedButton(ContainerView.CaptainSelectButton, ContainerView.AvatarSelectButton);

    protected override IEnumerator Lead()
    {
        yield return ShowScenario("select_product_container");
        AddIndicator(ContainerView.ItemSelectButton);
    }
}

public sealed class TradeTutorialChargeFuel : TradeTutorialShipViewSequence
{
    /// <summary>
    /// Asks for a full tank: 80 of 100 keeps the step open.
    /// </summary>
    protected override bool IsPrepared => Ship.CurrentFuel >= Ship.MaxFuel;

    protected override Tab? ForcedTab => Tab.Container;

    protected override IEnumerator Lead()
    {
        yield return ChangeTab("change_charge_menu", Tab.Charge);
        yield return ShowScenario("charge_fuel");
        var tips = UIManager.Instance.GenerateUI<TipsMessage>();
        // Attach also enters the tip among the indicators, so it closes with the step.
        Attach(tips, ((TradeShipHomeChargeView)CurrentView!).TradeShipChargeFuelPanel.ChargeFuelButton);
        tips.Initialize(TradeDecorator.Text("Tutorial.ChargeFuelTips"), new Vector2(140, -50));
    }
}

public sealed class TradeTutorialVoyageToCity : TradeTutorialShipViewSequence
{
    /// <summary>
    /// Nothing on the page fulfils this step; it ends when HasEverVoyaged turns true.
    /// </summary>
    protected override bool IsPrepared => false;

    protected override Tab? ForcedTab => Tab.Charge;

    protected override IEnumerator Lead()
    {
        yield return ChangeTab("change_confirm_menu", Tab.Confirm);
        yield return ShowScenario("voyage_to_city");
        AddIndicator(((ConfirmVoyageView)CurrentView!).VoyageButton);
    }

    /// <summary>
    /// Runs after the locks and hints are gone, and also when trade mode ends with the goal already
    /// reached. A step broken off before its goal doesn't come here, so the farewell scene isn't
    /// queued.
    /// </summary>
    protected override void AfterTask()
    {
        SequenceManager.Instance.Generate<SequenceTradeVoyageTutorial>();
        SequenceManager.Instance.StartSequence();
    }
}
