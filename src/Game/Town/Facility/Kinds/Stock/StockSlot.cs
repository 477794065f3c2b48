/*
 * Runs one animal as a small state machine on top of the slot's production. SetStatus alone writes
 * the state: it swaps the frames, picks a target or starts the rest timer, and switches updates on
 * or off. OnUpdate alternates Walk and Idle, until completion makes the animal Hungry or a tap
 * makes it Wait. Initialize must come before whatever moves the animal, because it creates the
 * mover. The pen supplies the area, the other animals' targets and the notice of the next product.
 */
using System.Numerics;
using Marrowby.Engine;
using Tutorial;

namespace Marrowby;

/// <summary>An animal. It walks about while it digests, stops while it is looked at, and stands still when it is hungry.</summary>
public class StockSlot : FacilitySlot
{
    /// <summary>Seconds for which it stands before it walks on.</summary>
    private const float animChangeSeconds = 2;

    /// <summary>For one picture.</summary>
    private const int walkMilliSeconds = 140, restMilliSeconds = 480;

    private static readonly Vector3 utilizingViewOffset = new(0, 20, 0);
    private static readonly Vector2 shortenHand = new(0, -20);

    [Authored("Its pictures: that path, one of Idle, Walk and Hungry, and a number. Several: the animals take them in turn, the first one that of the shop.")]
    private List<string> figures = [];

    [Authored("Shows them.")]
    private SpriteAnimation body = null!;

    [Authored("Units a second.")]
    private float speed = 1;

    [Authored("Heard when it is tapped on its way."), Names(NamesAttribute.Sound)]
    private string moveTapSE = "";

    private readonly Dictionary<StockStatus, List<SpriteAnimation.Data>> frames = [];
    private string? figure;
    /// <summary>
    /// Null until the first SetStatus; OnUpdate does nothing so long.
    /// </summary>
    private StockStatus? stockStatus;
    private float idleTimer;
    private Move2DUniformLinear? move2d;
    private FacilityModel.Direction prevDirection;

    public enum StockStatus
    {
        Hungry = 0,
        Walk = 1,
        Idle = 2,

        /// <summary>The player looks at it.</summary>
        Wait = 3,
    }

    /// <summary>Where it goes, in the pen's own space.</summary>
    public Vector2 MoveTarget => move2d?.Target ?? Place;

    private StockFarmFacility Pen => (StockFarmFacility)Facility;

    private Vector2 Place => new(Object.LocalPosition.X, Object.LocalPosition.Y);

    public override void Initialize(UtilityFacilityBase facility, FacilitySlotModel? facilitySlotModel)
    {
        base.Initialize(facility, facilitySlotModel);
        // The remainder makes the choice go round: with 3 figures, a count of 4 gives figure 1. A
        // figure chosen earlier stays. The list must not be empty, or the remainder divides by
        // zero.
        figure ??= figures[Pen.Slots.Count % figures.Count];
        move2d ??= new Move2DUniformLinear(Object, speed, Move2DBase.Mode.Local);
        prevDirection = facility.Direction;
    }

    public void SetStatus(StockStatus next)
    {
        stockStatus = next;
        // Waiting has no pictures of its own and borrows those of Idle.
        body.SetData(FramesOf(next is StockStatus.Wait ? StockStatus.Idle : next));
        if (next is StockStatus.Walk)
        {
            move2d!.SetTarget(GetRandomTargetPos());
        }
        else if (next is StockStatus.Idle)
        {
            idleTimer = animChangeSeconds;
        }

        // Hungry and waiting animals get no updates, so they can't start to walk by themselves;
        // another call of SetStatus has to wake them.
        Enabled = next is StockStatus.Walk or StockStatus.Idle;
    }

    public override void OnUtilize(MstItemRecipe mstItemRecipe, AvatarModel avatarModel)
    {
        base.OnUtilize(mstItemRecipe, avatarModel);
        SetStatus(StockStatus.Walk);
        Pen.SetNotification();
        if (TutorialManager.EventTag == "FeedChicken")
        {
            TutorialManager.Instance.CompleteOneStep();
        }
    }

    public override void OnComplete()
    {
        base.OnComplete();
        SetStatus(StockStatus.Hungry);
        if (TutorialManager.EventTag == "ShorteningOfTime")
        {
            TutorialManager.Instance.CompleteOneStep();
        }
    }

    /// <summary>Animals that have nothing to do stand for their pen.</summary>
    public override void OnTap(bool isHome)
    {
        if (!isHome || IsUpdating)
        {
            return;
        }

        if (!IsUtilizing)
        {
            // The pen fetches a product or offers feed. This can't go round in a circle, since the
            // pen passes a tap back only to a first animal that is utilizing, and that one doesn't
            // get here.
            Pen.OnTap(true);
            return;
        }

        if (moveTapSE.Length > 0)
        {
            SoundManager.Instance.PlaySound(moveTapSE);
        }

        base.OnTap(true);
        if (UtilizingView is { } view)
        {
            view.SetOffset(utilizingViewOffset);
            // The end of the view is what sets a waiting animal walking again. Without a view the
            // status isn't touched, so the animal doesn't get stuck in Wait.
            view.onDisappeared = OnUtilizeingViewDisappeared;
            SetStatus(StockStatus.Wait);
            if (TutorialManager.EventTag == "ShorteningOfTime" && view.RemainingTime.Object.FindDeep("shortenButton") is { } button)
            {
                IndicatorFactory.GenerateForUI(button, shortenHand, Indicator.Direction.Up, popOnDestroy: true, Indicator.LabelType.Tap);
            }
        }
    }

    public void OnUtilizeingViewDisappeared()
    {
        // The view may also vanish because the product is ready or the animal is gone. Without
        // this check a hungry animal would walk off.
        if (this.IsAlive() && IsUtilizing)
        {
            SetStatus(StockStatus.Walk);
        }
    }

    public override void CloseAllRetainUI()
    {
        base.CloseAllRetainUI();
        // The pen closes its own dialog and hides the tooltips of its animals, but doesn't call
        // this method on them, so the two don't call each other endlessly.
        Pen.CloseAllRetainUI();
    }

    // ---- Where it is

    /// <summary>The player carries it to a pen.</summary>
    public void DropStart()
    {
        Enabled = false;
        // FramesOf builds its path from the figure, so one must be set before the next step, even
        // if Initialize hasn't run.
        figure ??= figures[0];
        body.SetData(FramesOf(StockStatus.Idle));
        if (Object.GetComponent<TouchShape>() is { } shape)
        {
            shape.Enabled = false;
        }

        SetOrderInLayer(OrderInLayerManager.maxOrderNum);
    }

    /// <summary>It was put down: not in the fence, but as near as it can be.</summary>
    public void AdjustDropPosition()
    {
        Object.LocalPosition = Pen.ClampToArea(Object.LocalPosition);
        if (!Pen.IsFront)
        {
            SetBack();
        }

        // Its own place becomes the target, so that MoveTarget tells the others where it really
        // stands, not where it was bound before.
        move2d!.SetTarget(Place);
        UpdateOrders();
    }

    /// <summary>Somewhere in the pen, when the town is loaded.</summary>
    public void RestorePosition()
    {
        Object.LocalPosition = new Vector3(GetRandomTargetPos(), 0);
        move2d!.SetTarget(Place);
        if (Dice.Range(0, 2) == 0)
        {
            SetFront();
        }
        else
        {
            SetBack();
        }

        UpdateOrders();
    }

    /// <summary>A point of the pen that isn't near to where the others go.</summary>
    public Vector2 GetRandomTargetPos()
    {
        if (Pen.Object.GetComponent<FreeWalkArea>() is not { } area)
        {
            return Place;
        }

        // The targets are compared in world space, hence the conversion from the pen's. The
        // animal's own last target is in the list as well.
        var targets = Pen.Slots.ConvertAll(animal => Pen.Object.ToWorld(((StockSlot)animal).MoveTarget));
        return area.GetRandomTargetPos(targets, Pen.Object);
    }

    /// <summary>Looks where it goes; its pictures look to the left.</summary>
    public void UpdateDirection()
    {
        // Between -0.01 and 0.01 the animal keeps the side it had, so a nearly vertical walk, say
        // at 0.005, doesn't make it flip.
        switch (move2d!.Velocity.X)
        {
            case >= 0.01f:
                SetBack();
                break;
            case <= -0.01f:
                SetFront();
                break;
        }
    }

    protected override void OnStarted()
    {
        UpdateOrders();
        if (IsUtilizing)
        {
            Pen.SetNotification();
        }

        // A crop of time that was already running when the town loaded continues as a walk; an
        // animal with a finished product stands like one that was never fed.
        SetStatus(IsUtilizing ? StockStatus.Walk : StockStatus.Hungry);
    }

    protected override void OnUpdate()
    {
        if (stockStatus is StockStatus.Idle)
        {
            idleTimer -= FrameClock.Delta;
            if (idleTimer <= 0)
            {
                SetStatus(StockStatus.Walk);
            }
        }
        else if (stockStatus is StockStatus.Walk)
        {
            Walk();
        }
    }

    private List<SpriteAnimation.Data> FramesOf(StockStatus status)
    {
        // The key is the status alone, so the figure must not change after the first load. Walk
        // loads "Walk-" frames at 140 milliseconds each, the others get 480.
        if (!frames.TryGetValue(status, out var found))
        {
            frames[status] = found = SpriteAnimation.LoadFrames($"{figure}/{status}-", status is StockStatus.Walk ? walkMilliSeconds : restMilliSeconds);
        }

        return found;
    }

    private void Walk()
    {
        // A target chosen before the pen was turned may no longer suit it, so a new one is picked.
        // A turn during a rest is noticed on the next walking update.
        if (Pen.Direction != prevDirection)
        {
            prevDirection = Pen.Direction;
            move2d!.SetTarget(GetRandomTargetPos());
        }

        if (!move2d!.IsArrivedTarget)
        {
            move2d.BeforeUpdate();
            move2d.Update();
            UpdateDirection();
            UpdateOrders();
        }

        // Asked again after the step, so that arrival starts the rest in the same update. A target
        // that is already reached skips the step and comes straight here.
        if (move2d.IsArrivedTarget)
        {
            SetStatus(StockStatus.Idle);
        }
    }
}
