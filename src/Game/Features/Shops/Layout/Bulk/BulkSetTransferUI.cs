/*
 * Turns finger gestures and button presses into calls on one FacilitiesDragLineGenerator, which
 * owns the copies, while this screen moves the arrows, the price label and the buttons. A touch
 * goes through OnDown, perhaps OnDragStart and OnDragUpdate, and ends in OnUp, which hands the
 * line in hand over to the copies that stay. OnMoveEnd then seals them, after a confirmation if
 * copies must be bought. isBulkArrowTouch decides whether a drag draws a line or carries the
 * thing, and canClose blocks ending or cancelling while a confirmation or a request is open.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Places what comes in rows: beside carrying the thing itself, the player draws lines of copies out of its arrows; a tap on an arrow
/// makes one. From the first line on the thing stays where it is.
/// </summary>
public class BulkSetTransferUI : TransferUI
{
    [Authored("The arrows.")]
    private Prefab BulkSetArrowPrefab = null!;

    [Authored("What is left in store, or what the line costs.")]
    private Label amountLabel = null!;

    [Authored]
    private SceneObject boxIcon = null!;

    [Authored]
    private SceneObject crystalIcon = null!;

    [Authored]
    private SceneObject moneyIcon = null!;

    [Authored("Of what is left in store.")]
    private Color havingTextColor = Color.White;

    [Authored("Of a price.")]
    private Color buyPlanTextColor = Color.White;

    /// <summary>
    /// Null until Initialize; Followed and Close allow for that, while the other methods that use
    /// it must run later.
    /// </summary>
    private FacilitiesDragLineGenerator? generator;
    private BulkSetArrow? arrow;
    private BulkBuyCofimWindow? bulkBuyWindow;
    private GridUV startUV;

    /// <summary>The finger that is down began on an arrow.</summary>
    private bool isBulkArrowTouch;

    /// <summary>It has made copies since.</summary>
    private bool isArrowDrawn;

    /// <summary>
    /// A tap lays its copy this way, whereas a drag works out its direction anew at each update.
    /// </summary>
    private FacilitiesDragLineGenerator.Direction touchedDirection;

    /// <summary>No further copy can be had.</summary>
    private bool isBulkSetLimit;

    /// <summary>
    /// Up from the request until its answer or failure, so that a second press can't send the same
    /// copies again.
    /// </summary>
    private bool isSealing;

    /// <summary>The buttons go along with the end of the line.</summary>
    protected override FieldObject Followed => generator is null ? base.Followed : generator.DragHeadFacility ?? generator.startingTarget;

    private bool HasLine => generator!.generatedProvisionalCount > 0;

    private bool canClose => !bulkBuyWindow.IsAlive() && !isSealing;

    public override void Initialize(TransferStrategy strategy)
    {
        base.Initialize(strategy);
        // For a shop purchase the thing itself counts towards the limit of 50, which leaves room
        // for 49 copies; otherwise all 50 may be copies.
        generator = new FacilitiesDragLineGenerator(Facility!, strategy is TransferShopPurchase);
        arrow = FarmRoot.Instance.Instantiate<BulkSetArrow>(BulkSetArrowPrefab.gameObject!);
        arrow.SetSortingOrder(OrderInLayerManager.bulkSetArrowOrderNum);
        SetupArrow();
    }

    public override bool IsMeant(SceneObject? selection, Vector2 finger) => base.IsMeant(selection, finger) || arrow!.Owns(selection);

    // ---- Fingers

    public void OnDown(FingerEvent e)
    {
        // Only the first line asks whether the thing may stand here: once there is a line, drags
        // no longer move it.
        if (Facility is { } facility && arrow!.Owns(e.Selection) && !isBulkSetLimit && (HasLine || facility.IsPutable()))
        {
            (isBulkArrowTouch, isArrowDrawn, touchedDirection) = (true, false, DirectionTo(e.Position));
            ShowButtons(false);
            arrow.ChangeDirection(touchedDirection);
        }
    }

    public void OnUp(FingerEvent e) => KeepLine();

    public override void OnDragStart(DragGesture drag)
    {
        if (isBulkArrowTouch)
        {
            picked = false;
            // Held for the whole drag, so that each update measures the line from the same tile.
            // With a line standing and no arrow touched, a drag does nothing here.
            startUV = generator!.startingTarget.GetGridPoint();
            IngameCamera.Instance.ToNormalCamera(CarryMode, clearDrag: false);
        }
        else if (!HasLine)
        {
            base.OnDragStart(drag);
        }
    }

    public override void OnDragUpdate(DragGesture drag)
    {
        if (isBulkArrowTouch)
        {
            var finger = drag.Fingers[0].Position;
            var direction = DirectionTo(finger);
            var touchUV = FarmRoot.Territory.Tiles.WorldToUV(new Vector3(IngameCamera.Instance.Camera.ScreenToWorld(finger), 0));
            generator!.CreateDummyFacilities(startUV, touchUV, direction);
            // Once up it stays up until the next touch: a line drawn out and pulled back to
            // nothing isn't taken for a tap, and lifting the finger adds no copy.
            isArrowDrawn |= generator.dragSetCount > 0;
            arrow!.ChangeDirection(direction);
            // Followed falls back to the start of the line while the copy at its head is still
            // loading. Both are facilities, so the cast holds once the generator exists.
            arrow.Surround((FacilityBase)Followed);
            SetAmountLabel();
        }
        else if (Facility is { } facility && !HasLine)
        {
            base.OnDragUpdate(drag);
            arrow!.Surround(facility);
        }
    }

    // ---- Buttons

    public override void OnMoveEnd()
    {
        if (isBulkArrowTouch || !canClose)
        {
            return;
        }

        // Counts copies only. A shop purchase without bought copies therefore skips this window
        // and ends in the base class's OnMoveEnd.
        if (generator!.PurchasePlanCount < 1)
        {
            SealFacility();
            return;
        }

        // It stays off the stack of screens, where it would end the placing.
        var (amount, row) = (generator.PurchaseAmount, generator.ShopRow!);
        var (price, isCrystal) = ShopDecorator.CalcBulkPrice(amount, row);
        bulkBuyWindow = UIManager.Instance.GenerateUI<BulkBuyCofimWindow>();
        bulkBuyWindow.Open();
        bulkBuyWindow.Initialize(row, amount, price, !isCrystal);
        bulkBuyWindow.onOK = () =>
        {
            bulkBuyWindow.Close();
            SealFacility();
        };
    }

    public override void OnMoveCancel()
    {
        if (canClose)
        {
            base.OnMoveCancel();
        }
    }

    public override void OnAngleChange()
    {
        base.OnAngleChange();
        // Gives the copies the direction that the placed thing has now, hence after the base call.
        generator!.ChangeAllAngle();
        SetupArrow();
    }

    /// <summary>
    /// A living confirmation answers alone: even its false is final, as the base is asked only when
    /// there is no such window.
    /// </summary>
    public override bool OnEscapeKeyPress(bool animation) => bulkBuyWindow.Alive()?.OnEscapeKeyPress(animation) ?? base.OnEscapeKeyPress(animation);

    /// <summary>What wasn't sealed goes with the screen.</summary>
    public override void Close(bool animation)
    {
        generator?.RemoveAll();
        arrow.Alive()?.Object.Destroy();
        isBulkArrowTouch = false;
        base.Close(animation);
    }

    protected override void OnCreated()
    {
        Object.GetComponent<FingerDownDetector>()!.Raycaster = FieldRaycaster;
        base.OnCreated();
    }

    protected override bool Covers(GridUV tile) => base.Covers(tile) || generator!.Covers(tile);

    private FacilitiesDragLineGenerator.Direction DirectionTo(Vector2 finger)
    {
        // Measured on the screen from the start of the next line: a finger 10 right and 20 up of
        // it gives about 27 degrees, which is Up; 10 left and 20 up gives Left.
        var start = IngameCamera.Instance.Camera.WorldToScreen(generator!.startingTarget.GroundPoint);
        return FacilitiesDragLineGenerator.GetDirection(new Vector2(start.X, start.Y), finger);
    }

    private void KeepLine()
    {
        if (!isBulkArrowTouch)
        {
            return;
        }

        isBulkArrowTouch = false;
        if (!isArrowDrawn)
        {
            generator!.AddOne(touchedDirection);
        }

        // The order matters: AddOne fills the line in hand, this call moves it to the copies that
        // stay, and only then do SetupArrow and HasLine see the new start and count.
        generator!.ProvisionalPutDummyFacilities();
        ShowButtons(true);
        SetupArrow();
        if (HasLine)
        {
            HideRotateButton();
        }
    }

    private void SetupArrow()
    {
        // Comes first because it refreshes isBulkSetLimit, which decides whether the arrows show.
        SetAmountLabel();
        arrow!.SetActiveAllArrow(!isBulkSetLimit);
        arrow.Surround(generator!.startingTarget);
    }

    private void SetAmountLabel()
    {
        // With 3 in store and a thing not from the shop, three copies bring the label from 3 to 0;
        // a fourth is a planned purchase, and the label changes to its price.
        isBulkSetLimit = !generator!.CanGrow;
        var amount = generator.PurchaseAmount;
        // The default is a price of 0 and no crystals, which also keeps the crystal icon hidden
        // when nothing is bought.
        var (price, isCrystal) = amount > 0 ? ShopDecorator.CalcBulkPrice(amount, generator.ShopRow!) : default;
        boxIcon.SetActive(amount == 0);
        moneyIcon.SetActive(amount > 0 && !isCrystal);
        crystalIcon.SetActive(isCrystal);
        amountLabel.Text = (amount > 0 ? price : generator.RemainingStock).ToString("N0");
        amountLabel.Color = amount > 0 ? buyPlanTextColor : havingTextColor;
    }

    /// <summary>After a failure the screen stays, with what is left of its line.</summary>
    private void SealFacility()
    {
        // Read before sealing, since bought copies leave the generator's list. It matches the
        // condition under which SealFacilites buys the placed thing too.
        var isAllBought = generator!.BuysOriginal && generator.PurchasePlanCount > 0;
        isSealing = true;
        generator.SealFacilites().WithLock().AddTo(this).Fail(_ => isSealing = false).Done(_ =>
        {
            isSealing = false;
            IngameController.RefreshShop();
            // The thing itself wasn't part of the request, so the base class still has to finish
            // placing it.
            if (!isAllBought)
            {
                base.OnMoveEnd();
                return;
            }

            SoundManager.Instance.PlaySound("se_common_decide");
            Close();
            IngameController.Shop!.ResetStatus();
            IngameController.Shop!.OnPurchaseCompleted();
        });
    }
}
