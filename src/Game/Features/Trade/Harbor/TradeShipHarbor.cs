/*
 * Places the trade ship at its berth and keeps it, the repair board and the people in step with
 * the ship's model. Initialize must come first: it sets the user and builds the field ship that
 * the other methods use. A neighbour's harbour is set once and left so, while at home
 * EndLayoutEdit places the people and starts the subscriptions. StartLayoutEdit undoes both, so
 * the two form a pair around each rearranging. The people themselves are handled by the methods
 * that fill currentAvatars.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>The trade ship's quay, in every town. At home it follows the ship, and a tap opens the ship's screens.</summary>
public partial class TradeShipHarbor : TileObject, ILayoutBehaviour
{
    private const int canvasGrade = 2;

    private static readonly GridUV sizeUV = new(3, 3);

    /// <summary>
    /// Emptied with Clear, not Dispose, because a disposed CompositeDisposable would dispose at
    /// once whatever is added later, and the subscriptions are made anew after each layout edit.
    /// </summary>
    private readonly CompositeDisposable disposableList = new();

    [Authored("The ship on the field.")]
    private Prefab shipPrefab = null!;

    [Authored("Where it lies.")]
    private SceneObject berth = null!;

    [Authored("Stands there while it is mended.")]
    private SceneObject repairBoard = null!;

    private UserModel user = null!;
    private bool isHome;
    private TradeShipModel tradeShip = null!;
    /// <summary>
    /// Null until GenerateFieldShip has run, and replaced by a new object on each further run, so
    /// don't keep a reference to it elsewhere.
    /// </summary>
    private TradeShipFieldObject? fieldShip;

    protected override bool HidesWhatIsBehind => true;

    public bool IsComingBack => fieldShip?.IsComingBack == true;

    /// <summary>Where to look to see the ship.</summary>
    public SceneObject ShipCenter => fieldShip?.PivotCenter ?? Object;

    /// <summary>What rank the sea trade needs; null for a town that has it.</summary>
    public static string? LockedMessage(UserModel user) => Game.Mst.TradeSetting.RequiredRankLevel is var required && user.Rank.Level < required
        && MstRank.FindByRankLevel(required) is { } rank
        ? $"{string.Format(Localization.Get("FacilityLockedRankMessage"), MstRankDecorator.RankText(rank, false))}\n{TradeDecorator.Text("Harbor.Locked", rank.RangeMin - user.RankPoint)}"
        : null;

    public void Initialize(UserModel user, bool isHome)
    {
        (this.user, this.isHome) = (user, isHome);
        AdjustGridPosition();
        InitializeTradeShip();
        if (!isHome)
        {
            StartNeighbor();
        }
    }

    public void InitializeTradeShip()
    {
        tradeShip = user.TradeShip;
        GenerateFieldShip(tradeShip.Grade);
    }

    public void StartNeighbor()
    {
        repairBoard.SetActive(false);
        // Needs the ship that InitializeTradeShip has just generated. Nothing subscribes here, so
        // a neighbour's ship stays shown or hidden as it was on arrival.
        fieldShip!.Object.SetActive(tradeShip.IsHome);
    }

    public void GenerateFieldShip(int shipGrade)
    {
        // The former ship goes first, or two would lie at the berth after a grade-up.
        fieldShip.Alive()?.Object.Destroy();
        fieldShip = FarmRoot.Instance.Instantiate<TradeShipFieldObject>(shipPrefab.gameObject!);
        fieldShip.Object.Position = berth.Position;
        fieldShip.Initialize(shipGrade, tradeShip, OnTap);
    }

    public void SetReactiveAction()
    {
        // Drops the earlier subscriptions, so that a second call doesn't make each change run its
        // handler twice.
        disposableList.Clear();
        // IsRepairing hands over its current value on subscribing, so the board and the ship are
        // set at once, before anything changes.
        tradeShip.IsRepairing.Subscribe(_ => UpdateHarbor(true)).AddTo(disposableList);
        tradeShip.Repair.RepairAvatarsChanged.Subscribe(_ => RepairAssign(false)).AddTo(disposableList);
        // The first value is skipped because the immediate update above has already set the ship;
        // later ones update it with immediate false.
        TradeManager.ShipController.ReactiveIsVoyaging.Skip(1).Subscribe(_ => UpdateFieldShip(false)).AddTo(disposableList);
        TradeManager.ShipController.ReactiveAvatarContainers.Subscribe(_ => UpdateCrewAssign(false)).AddTo(disposableList);
    }

    public void UpdateHarbor(bool immediate)
    {
        UpdateRepairBoard();
        UpdateFieldShip(immediate);
    }

    public void UpdateRepairBoard() => repairBoard.SetActive(tradeShip.IsRepairing.CurrentValue);

    public void UpdateFieldShip(bool immediate) => fieldShip!.UpdateTradeShip(immediate);

    public override GridUV GetGridSize() => sizeUV;

    /// <summary>
    /// The parameter hides the field of the same name, so the caller decides whose town it is. The
    /// order matters: a locked harbour gives its message before the returning ship does, and trade
    /// mode starts when neither applies.
    /// </summary>
    public override void OnTap(bool isHome)
    {
        if (!isHome)
        {
            NoticeFieldMessage(TradeDecorator.Text($"Neighbor.{(tradeShip.IsVoyaging ? "Voyaging" : "Anchoring")}.NoticeMessage", user.Nickname, tradeShip.Name));
        }
        else if (LockedMessage(user) is { } locked)
        {
            // The text names the rank and the points still missing: with RangeMin 1200 and
            // RankPoint 1150, that is 50.
            NoticeFieldMessage(locked);
        }
        else if (IsComingBack)
        {
            NoticeFieldMessage(TradeDecorator.Text("Message.ComingBack"));
        }
        else
        {
            TradeManager.LaunchTradeMode();
        }
    }

    /// <summary>The town sees the ship change into its new look.</summary>
    public void PlayGradeUpEffect()
    {
        // The sequence is given the old ship; its callback then destroys that one and builds the
        // new grade in its place.
        SequenceManager.Instance.Generate<SequenceShipGradeUp>().SetParameters(this, fieldShip!);
        SequenceManager.Instance.StartSequence(() =>
        {
            GenerateFieldShip(tradeShip.Grade);
            if (tradeShip.Grade == canvasGrade)
            {
                // Tied to this component, so the tutorial isn't inserted if the harbour is gone
                // before the 2.5 seconds are over.
                Observable.Timer(TimeSpan.FromSeconds(2.5))
                    .Subscribe(static _ => TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.TradeCanvasFacility, null, true))
                    .AddTo(this);
            }
        });
    }

    public void StartLayoutEdit()
    {
        // The subscriptions end first, so no change of crew or repair can summon people during the
        // edit.
        disposableList.Clear();
        foreach (var control in AvatarControls.ToArray())
        {
            UnlinkAvatar(control, immediate: true);
        }

        // Summon passes over those it finds here and RepairAssign counts them, so leftover entries
        // would keep people from coming back in EndLayoutEdit.
        currentAvatars.Clear();
    }

    /// <summary>Called after rearranging, and when the town has been loaded: puts the crew and the repairers in their places at once.</summary>
    public void EndLayoutEdit()
    {
        if (isHome)
        {
            InitializeAvatars();
            SetReactiveAction();
        }
    }

    protected override void OnCreated()
    {
        // The pictures must stand before the sprites are counted.
        bgSprites.AddRange(FieldLookView.Create(FieldLook.Find(Object.Name)!, Object, "look").GroundSprites);
        base.OnCreated();
        disposableList.AddTo(this);
    }
}
