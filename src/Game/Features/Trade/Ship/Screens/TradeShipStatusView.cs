/*
 * Keeps the ship's status page in step with the ship. Refresh redraws everything: the model, the
 * figures, and the one menu that fits a ship at sea, at home or in another city. It runs whenever
 * the page is about to appear and, while the page is active, when the voyaging state or the
 * current event changes. Smaller changes such as fuel, repairs and orders go through ApplyStatus
 * alone, which leaves the ship's model standing. Initialize makes the subscriptions and has to run
 * just once for a page.
 */
using System.Collections;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The ship, what its parts can do, and what can be done for it where it is.</summary>
public class TradeShipStatusView : NavigationUI
{
    [Authored("Where the ship is shown.")]
    private SceneObject tradeShipRoot = null!, anchorage = null!, ownShip = null!;

    [Authored("Glitters while nothing is wrong with it.")]
    private SceneObject maxDurabilityEffect = null!;

    [Authored]
    private Label gradeLabel = null!, capacityLevelLabel = null!, speedLevelLabel = null!, fuelLevelLabel = null!, durabilityLevelLabel = null!;

    [Authored]
    private Label capacityLabel = null!, speedLabel = null!, fuelLabel = null!, maxFuelLabel = null!, durabilityLabel = null!;

    [Authored]
    private Bar holdBar = null!, fuelBar = null!, durabilityBar = null!;

    [Authored("Where it is, or what it has met.")]
    private SpriteIcon situationImage = null!, isleImage = null!;

    [Authored]
    private Label situationLabel = null!;

    [Authored("One of them is shown.")]
    private SceneObject homeMenu = null!, cityMenu = null!, voyagingMenu = null!;

    [Authored("There is no higher grade.")]
    private SceneObject gradeMaxlabel = null!;

    [Authored("Abroad the parts can only be looked at.")]
    private SceneObject enhanceableSprite = null!, unenhanceableSprite = null!;

    [Authored]
    private Button enhanceButton = null!, repairButton = null!, cityRepairButton = null!, diaryButton = null!;

    [Authored]
    private TradeShipRepairWidget repairView = null!;

    [Authored("The friendship that opens a city's dockyard.")]
    private TradeCityMenuRequiredLevelView repairRequiredLevelLabel = null!;

    public Button EnhanceButton => enhanceButton;

    public Button RepairButton => repairButton;

    public Button DiaryButton => diaryButton;

    private static TradeShipModel Ship => Game.User.TradeShip;

    public void Initialize()
    {
        repairView.Initialize(
            onRepairBegin: () =>
            {
                SoundManager.Instance.PlaySound("se_common_building");
                // From here on the ship counts as under repair, which hides the repair button and
                // disables the enhance button.
                ApplyHomeMenuInHome();
            },
            onRepairAdd: null,
            onRepairComplete: () =>
            {
                // It is heard over the crystals that may have been paid for it.
                SoundManager.Instance.PlaySound("se_common_building_end", 1);
                OnRepairComplete();
                ApplyHomeMenuInHome();
            });

        // What happens at sea, and the arrival, show while the player looks on.
        Observable.Merge(TradeManager.ShipController.ReactiveIsVoyaging.Skip(1).AsUnitObservable(), TradeManager.VoyageController.CurrentEvent.Skip(1).AsUnitObservable())
            .Where(_ => Object.IsActive)
            .Subscribe(_ => Refresh())
            .AddTo(this);
        // Only the figures depend on the fuel, so the ship's model is not built anew each time
        // some is burnt. The first value is skipped because Refresh draws the starting state.
        TradeManager.ShipController.ReactiveFuel.Skip(1).Where(static _ => Ship.IsVoyaging).Subscribe(_ => ApplyStatus(Ship)).AddTo(this);

        // An order that runs out at home leaves containers empty.
        Ship.CityOrder.Skip(1).Where(_ => Object.IsActive).Subscribe(_ => ApplyStatus(Ship)).AddTo(this);
    }

    public void OnNameChangeButton()
    {
        var window = UIManager.Instance.PresentUI<TradeShipChangeNameWindow>();
        // The window reports a name only after the player has closed the success message, so the
        // title changes and the window closes at that moment. The subscription ends with the
        // window.
        window.OnNameChangeObserverble().Subscribe(_ =>
        {
            GetComponentInParent<TradeShipView>()!.ShowName();
            window.Close();
        }).AddTo(window);
    }

    public void OnRepairButton() => repairView.OpenAvatarSelectWindow();

    public void OnCityRepairButton()
    {
        var window = UIManager.Instance.PresentUI<TradeCityRepairWindow>();
        window.Initialize(Ship, OnRepairComplete);
        // Set on disappearing, so the city's repair button is judged again whether or not a repair
        // was made. The figures are redrawn separately, through OnRepairComplete.
        window.OnDisappearing = ApplyCityMenuInCity;
    }

    public void OnVoyageDiaryButton()
    {
        // IsOver does more than answer: it may lead the player off this page, and then no diary
        // should open on top.
        if (!TradeShipView.IsOver(this))
        {
            UIManager.Instance.PresentUI<TradeVoyageDiaryWindow>().Initialize(false);
        }
    }

    /// <summary>A damaged ship must be mended first.</summary>
    public void OnEnhanceButton()
    {
        if (TradeShipView.IsOver(this))
        {
            return;
        }

        if (Ship.IsHome && Ship.CanBeginReapir)
        {
            ButlerMessagePopup.Generate(Text("NotEnhanceDetail"), null, Text("NotEnhanceSupplementalText"));
            return;
        }

        // The grade is kept as a number before the menu opens, because the ship itself changes
        // with the upgrade. If it was 2 here and the ship has 3 when the callback runs,
        // ShowUpgrade gets true and goes on to the harbour.
        var grade = Ship.Grade;
        UIManager.Instance.PresentUI<TradeShipEnhanceMenuView>(menu =>
            menu.Initialize(enhanceButton.Object, Ship, category => StartRoutine(ShowUpgrade(category, Ship.Grade > grade))));
    }

    public void ApplyStatus(TradeShipModel ship)
    {
        gradeLabel.Text = $"{ship.Grade}";
        // This visits each value of the enum, so a new category needs its labels in LabelsOf, or
        // the page throws here.
        foreach (var category in Enum.GetValues<UpgradeCategory>())
        {
            GetCategoryLevelLabel(category).Text = TradeDecorator.StatusLevel(ship.UpgradeLevel(category));
        }

        capacityLabel.Text = $"{ship.ContainerCapacity}";
        speedLabel.Text = TradeDecorator.StatusVelocityLabel((int)ship.SpeedPerMinute);
        fuelLabel.Text = TradeDecorator.StatusFuel(ship, false);
        maxFuelLabel.Text = "/" + TradeDecorator.StatusMaxFuel(ship, false);
        durabilityLabel.Text = TradeDecorator.StatusDurability(ship, false);
        durabilityLabel.Warn(!ship.IsVoyagableDurability);
        // The cast to float keeps the fraction: 30 containers in a hold of 40 give 0.75, where
        // whole-number division would give 0.
        holdBar.Value = (float)ship.ContainerCount / ship.ContainerCapacity;
        fuelBar.Value = (float)ship.CurrentFuel / ship.MaxFuel;
        durabilityBar.Value = (float)ship.CurrentDurability / ship.MaxDurability;
        maxDurabilityEffect.SetActive(ship.IsFullDurability);
    }

    public void ApplyTradeShip(TradeShipModel ship)
    {
        // The old model is cleared away first, since each Refresh adds a new one under the same
        // root.
        Util.DeleteAllChildren(tradeShipRoot);
        var shipBehaviour = TradeShipResources.Instance.GetMyShipWithGrade(ship.Grade).InstantiateTo<TradeShipBehaviour>(tradeShipRoot);
        shipBehaviour.InitializeUI(isWorldMap: false);
        shipBehaviour.BindModel(ship);
        shipBehaviour.AdjustPivotCenterToOrigin();
        // The ship moves only while it really sails; an event holds it still.
        if (ship.IsVoyaging && !ship.Voyage.IsEncounteringEvent)
        {
            shipBehaviour.PlayMoveAnimation();
        }
    }

    public void ApplyHomeMenuInHome()
    {
        repairButton.Enabled = Ship.CanBeginReapir;
        repairButton.Object.SetActive(!Ship.IsRepairing.CurrentValue);
        // Refresh has already set this button by the grade alone. At home a running repair
        // disables it too, so this must come after that.
        enhanceButton.Enabled = !Ship.IsRepairing.CurrentValue && Ship.IsExistNextGrade;
    }

    /// <summary>
    /// Needs a ship that lies in a city. A dockyard still locked shows the level it asks for, and
    /// an unlocked one can be used only while some durability is lacking.
    /// </summary>
    public void ApplyCityMenuInCity()
    {
        var city = Ship.CurrentCity;
        repairRequiredLevelLabel.Object.SetActive(!city.IsReairUnlocked);
        repairRequiredLevelLabel.Initialize(city.RepairUnlockLevel);
        cityRepairButton.Enabled = city.IsReairUnlocked && !Ship.IsFullDurability;
    }

    public void OnRepairComplete() => ApplyStatus(Ship);

    public Label GetCategoryLevelLabel(UpgradeCategory category) => LabelsOf(category).Level;

    public Label GetCategoryLabel(UpgradeCategory category) => LabelsOf(category).Value;

    protected override void WillAppear()
    {
        // Changes that came while the page was hidden were filtered out by the subscriptions, so
        // they are caught up with here.
        base.WillAppear();
        Refresh();
    }

    private static string Text(string key, params object[] values) => TradeDecorator.Text("TradeShipStatusView." + key, values);

    private void Refresh()
    {
        enhanceButton.Enabled = Ship.IsExistNextGrade;
        gradeMaxlabel.SetActive(!Ship.IsExistNextGrade);
        enhanceableSprite.SetActive(Ship.IsHome);
        unenhanceableSprite.SetActive(!Ship.IsHome);

        // A ship that has never sailed has no diary.
        diaryButton.Enabled = Ship.Voyage.Id != 0;
        ApplyTradeShip(Ship);
        ApplyStatus(Ship);
        // Voyaging is tested first, then home; whatever is left counts as a foreign city.
        SwitchMenu(Ship.IsVoyaging ? voyagingMenu : Ship.IsHome ? homeMenu : cityMenu);
        if (Ship.IsVoyaging)
        {
            ApplyVoyagingSituation();
            return;
        }

        ApplyCityImage();
        if (Ship.IsHome)
        {
            ApplyHomeMenuInHome();
        }
        else
        {
            ApplyCityMenuInCity();
        }
    }

    /// <summary>
    /// Pairs each category with its level label and the figure that an upgrade raises. For fuel
    /// that is the maximum and not the fuel on board, so ShowUpgrade emphasizes the right number.
    /// </summary>
    private (Label Level, Label Value) LabelsOf(UpgradeCategory category) => category switch
    {
        UpgradeCategory.Capacity => (capacityLevelLabel, capacityLabel),
        UpgradeCategory.Durability => (durabilityLevelLabel, durabilityLabel),
        UpgradeCategory.Velocity => (speedLevelLabel, speedLabel),
        UpgradeCategory.Fuel => (fuelLevelLabel, maxFuelLabel),
        _ => throw new ArgumentOutOfRangeException(nameof(category), "undefined enum switch, actual : " + category),
    };

    private void SwitchMenu(SceneObject menu)
    {
        foreach (var one in (ReadOnlySpan<SceneObject>)[homeMenu, cityMenu, voyagingMenu])
        {
            one.SetActive(one == menu);
        }
    }

    private void ApplyVoyagingSituation()
    {
        // An event counts as a happening only if it is unfinished and not an automatic fuel
        // charge. Otherwise this is null, and the page shows the sea, the player's own ship and
        // the plain voyaging text.
        var happening = Ship.Voyage.CurrentEvent is { IsAutoFuelCharge: false, IsComplete: false } met ? met : null;
        ShowAnchorage(false);

        // The pictures of events have a ship of their own.
        ownShip.SetActive(happening is null);
        situationImage.Load(happening?.EventImagePath ?? TradeShipVoyageEventModel.SeaImagePath);
        situationLabel.Text = Text(happening is null ? "InVoyaging" : "InEvent");
    }

    private void ApplyCityImage()
    {
        ShowAnchorage(true);
        ownShip.SetActive(true);
        isleImage.Load(Ship.CurrentCity.MstCity.MapCityIconPath);
        situationLabel.Text = Text("InCity", Ship.CurrentCity.MstCity.Name);
    }

    /// <summary>
    /// Anchorage and situation picture exclude each other, so both are switched in one place.
    /// </summary>
    private void ShowAnchorage(bool isShown)
    {
        anchorage.SetActive(isShown);
        situationImage.SetActive(!isShown);
    }

    /// <summary>A new grade is shown in the harbour.</summary>
    private IEnumerator ShowUpgrade(UpgradeCategory category, bool hasRisen)
    {
        // Input stays locked through both waits, so the player can't leave or start another
        // upgrade in the middle. The figures change only after the first second, together with the
        // emphasis and the sound.
        var watched = IngameController.Instance!.LockInputWhile(this);
        yield return new WaitForSeconds(1);
        ApplyStatus(Ship);
        GetCategoryLevelLabel(category).Emphasize();
        GetCategoryLabel(category).Emphasize();
        SoundManager.Instance.PlaySound("se_trade_improve_success");
        yield return new WaitForSeconds(1);
        watched.Dispose();
        if (hasRisen)
        {
            // The effect plays on the harbour outside this page, so the page closes first.
            CloseNavigationUI();
            FarmRoot.FixedObjects.Find<TradeShipHarbor>()!.PlayGradeUpEffect();
        }
    }
}
