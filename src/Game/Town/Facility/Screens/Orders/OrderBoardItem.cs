using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// A place of the order board: empty or locked, waiting for its order to open, or open. The townspeople's orders can be thrown
/// away, and their wait ended for crystals.
/// </summary>
public class OrderBoardItem : Component
{
    private static readonly Color campaignColor = new(0.8f, 0, 0);

    [Authored("Shown while the order is open.")]
    private SceneObject activeGraphic = null!;

    [Authored("Shown while it waits.")]
    private SceneObject standbyGraphic = null!;

    [Authored("Everything that it asks for is there.")]
    private SceneObject checkIcon = null!;

    [Authored("Shown around the chosen order.")]
    private SceneObject selectMark = null!;

    [Authored("The first thing that it asks for.")]
    private Picture icon = null!;

    [Authored("How many other things.")]
    private Label moreLabel = null!;

    [Authored("What it pays.", Optional = true)]
    private Label? moneyLabel;

    [Authored(Optional = true)]
    private Label? expLabel;

    [Authored("Where the time shows that it still waits.")]
    private SceneObject remainingTimePos = null!;

    [Authored("Over a place that isn't open yet.", Optional = true)]
    private OrderItemLockView? lockView;

    private RemainingTime? remainingTime;
    private RemainingCounter? counter;

    /// <summary>It was thrown away, and the next one isn't there yet.</summary>
    private bool isThrown;

    /// <summary>The player has chosen it.</summary>
    public Action<OrderBoardItem>? onSelect { get; set; }

    /// <summary>The player has bought the place.</summary>
    public Action? onUnlock { get; set; }

    /// <summary>One without a master stands for an empty place.</summary>
    public OrderModel Order { get; protected set; } = null!;

    public virtual void Initialize(OrderModel order)
    {
        Order = order;
        UpdateLock();
        SetActiveToggle(false);
        UpdateView();
    }

    public virtual void UpdateView()
    {
        if (Order.IsDisAppeared)
        {
            StopCounter();
            Show(isActive: false, isStandby: false);
        }
        else if (Order.IsEnabled)
        {
            StopCounter();
            Show(isActive: true, isStandby: false);
            EnableActiveView();
        }
        else
        {
            Show(isActive: false, isStandby: true);
            SetRemainingTimer();
        }
    }

    /// <summary>Takes up the order that stands at its place since the board was loaded anew.</summary>
    public void Renew()
    {
        Order = OrderBoardManager.Instance.FindOrInitializeByIndex(Order.ReNumber);
        UpdateLock();
        UpdateView();
    }

    public void SetActiveToggle(bool active) => selectMark.SetActive(active);

    public void OnClick() => ReceiveOrder();

    /// <summary>Only an open order can be chosen.</summary>
    public virtual void ReceiveOrder()
    {
        if (Order.IsEnabled && !isThrown)
        {
            onSelect?.Invoke(this);
            Object.GetComponent<Animator>()?.Play("Start", normalizedTime: 0);
        }
    }

    /// <summary>Shows what opens the place now: each one that is bought makes the next dearer.</summary>
    public void UpdateLock()
    {
        lockView?.Initialize(Order.ReNumber, Order.ReNumber >= OrderModel.lockOrderNumberMin ? OrderItemLockView.UnlockType.Crystal : OrderItemLockView.UnlockType.Rankup);
        lockView?.onUnlock = OnUnlock;
    }

    /// <summary>The player doesn't want it: another one follows.</summary>
    public virtual void ThrowDustBox()
    {
        var before = Order;
        isThrown = true;
        SoundManager.Instance.PlaySound("se_req_order_tip");
        SetActiveToggle(false);
        before.Delete().WithLock().AddTo(this).Done(next =>
        {
            isThrown = false;
            Follow(before, next);
        }).Fail(_ => isThrown = false);
    }

    public void StopCounter()
    {
        RemainingTimeExecuter.StopTimer(counter);
        counter = null;
        remainingTimePos.SetActive(false);
    }

    protected virtual void EnableActiveView()
    {
        var mst = Order.Mst!;
        checkIcon.SetActive(Order.IsPossible(Game.User.Items));
        ShowGoods(mst.RequiredItems.ConvertAll(static need => MstItem.FindById(need.MstItemId)!.ImagePath));
        if (moneyLabel is not null)
        {
            ShowReward(moneyLabel, Game.Evt.IsOrderFever, Game.Evt.GetCampaignMoney(mst.Money));
        }

        if (expLabel is not null)
        {
            ShowReward(expLabel, Game.Evt.IsExpOrderFever, Game.Evt.GetCampaignExpPoint(mst.ExpPoint));
        }
    }

    /// <summary>
    /// Counts until the order opens; crystals end the wait. When the board is loaded anew during the wait the counter stays, so that
    /// an open question about its price still closes with it.
    /// </summary>
    protected virtual void SetRemainingTimer()
    {
        if (counter is { state: RemainingCounter.State.Counting } && counter.endTime == Order.EnabledAt)
        {
            return;
        }

        remainingTime ??= GenerateRemainingTime();
        Count(Order.CreatedAt, Order.EnabledAt ?? default);
        remainingTime.Initialize(counter!);
        remainingTime.OnCrystalUsed = OnDiamondUsed;
    }

    /// <summary>The time is up.</summary>
    protected virtual void OnComplete() => UpdateView();

    protected static string TextOf(RemainingCounter time) =>
        string.Format(Localization.Get("OrderBoardRemainingTime"), GameTimeHelper.GetTimeText(time.RemainSeconds));

    protected RemainingCounter Count(GameTime from, GameTime to)
    {
        StopCounter();
        remainingTimePos.SetActive(true);
        counter = new RemainingCounter { OnCompleted = CompleteIfAlive };
        counter.Initialize(from, to);
        RemainingTimeExecuter.StartTimer(counter);
        return counter;
    }

    protected void Show(bool isActive, bool isStandby)
    {
        Object.GetComponent<UIButtonSe>()!.Enabled = isActive;
        activeGraphic.SetActive(isActive);
        standbyGraphic.SetActive(isStandby);
        lockView?.Object.SetActive(!isActive && !isStandby);
        icon.Object.SetActive(false);
        moreLabel.Object.SetActive(false);
    }

    protected void ShowGoods(List<string> pictures)
    {
        icon.Object.SetActive(true);
        moreLabel.Object.SetActive(true);
        new SpriteLoader(icon).Load(pictures[0]);
        moreLabel.Text = pictures.Count > 1 ? string.Format(Localization.Get("OrderBoardItem.More"), pictures.Count - 1) : "";
    }

    protected void ShowCheck(bool isReady) => checkIcon.SetActive(isReady);

    /// <summary>A campaign pays more, and says so in red.</summary>
    protected static void ShowReward(Label label, bool isCampaign, int amount)
    {
        label.Text = amount.ToString("N0");
        if (isCampaign)
        {
            label.Color = campaignColor;
        }
    }

    protected void Follow(OrderModel before, OrderModel next)
    {
        OrderBoardManager.Instance.ChangeOrder(before, next);
        Order = next;
        UpdateView();
    }

    protected override void OnDestroyed()
    {
        RemainingTimeExecuter.StopTimer(counter);
        base.OnDestroyed();
    }

    private RemainingTime GenerateRemainingTime()
    {
        var made = UIManager.Instance.GenerateUI<RemainingTime>("OrderRemainingTime");
        Util.Reparent(remainingTimePos, made.Object);
        made.Open(false);
        made.BaseDepth = Object.GetComponentInParent<WindowUI>()!.BaseDepth + 1;
        return made;
    }

    /// <summary>The order opens at once; the crystals are taken when the server agrees.</summary>
    private void OnDiamondUsed(int crystal, Action<int, Vector3> applyMethod)
    {
        Order.Reduce().WithLock().AddTo(this).Done(_ => applyMethod(crystal, Vector3.Zero));

        // It only counts as open after that moment, and the player wants to fill it now.
        Order.EnabledAt = GameTime.Now.AddSeconds(-1);
        OrderBoardManager.Instance.ChangeOrder(Order, Order);
        UpdateView();
        onSelect?.Invoke(this);
    }

    private void OnUnlock(OrderModel next)
    {
        Follow(Order, next);
        onUnlock?.Invoke();
        onSelect?.Invoke(this);
    }

    private void CompleteIfAlive()
    {
        if (!IsDestroyed)
        {
            OnComplete();
        }
    }
}
