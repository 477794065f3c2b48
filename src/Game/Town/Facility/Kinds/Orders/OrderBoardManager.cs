using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Holds the orders of the player's town while it is on the screen. In other towns it stays without any.</summary>
public class OrderBoardManager : SingletonBehaviour<OrderBoardManager>
{
    /// <summary>The celebration of a new rank is over by then.</summary>
    private const float rankUpWait = 2;

    [Authored("Carries the goods away.")]
    private Prefab truckPrefab = null!;

    private OrderCollection? orderCollection;

    /// <summary>Raised when the whole board was taken from the server anew. Orders that a screen knew before are void then.</summary>
    public event Action? Reloaded;

    public bool IsInitialized => orderCollection is not null;

    private OrderCollection Orders => orderCollection ?? throw new InvalidOperationException("The orders of the town aren't loaded.");

    public void Initialize(List<OrderModel> models)
    {
        orderCollection = new OrderCollection(models);
        orderCollection.AddEmptyOrders();
    }

    /// <summary>Takes the whole board from the server anew. When that fails, everything stays as it is.</summary>
    public Promise<List<OrderModel>> ReloadIndex() => OrderModel.Bundle(Game.User).Select(models =>
    {
        orderCollection?.Clear();
        Initialize(models);
        Reloaded?.Invoke();
        return models;
    });

    /// <summary>A new rank opens places of the board.</summary>
    public void RankUpReload() => StartRoutine(ReloadLater());

    /// <summary>Waits with a payment if there is one.</summary>
    public Truck GenerateTruck()
    {
        var truck = FarmRoot.Instance.Instantiate<Truck>(truckPrefab.gameObject!);
        truck.Initialize(GetCompleteOrder());

        // A new player sees the truck come before the first order.
        truck.Object.SetActive(!TutorialManager.InTutorial || Game.User.TutorialState > TutorialStates.CompleteOrder);
        return truck;
    }

    public void AddOrder(OrderModel order) => Orders.Add(order);

    public void RemoveOrder(OrderModel order) => Orders.Remove(order);

    public void ChangeOrder(OrderModel before, OrderModel newOrder)
    {
        Orders.Remove(before);
        Orders.Add(newOrder);
    }

    /// <summary>Delivered, but not paid yet.</summary>
    public OrderModel? GetCompleteOrder() => Orders.GetCompleteOrder();

    public PrincessOrderModel? GetPrincessOrder() => Orders.GetPrincessOrder();

    public OrderModel? GetKingOrder() => Orders.GetKingOrder();

    /// <inheritdoc cref="OrderCollection.FindOrInitializeByIndex"/>
    public OrderModel FindOrInitializeByIndex(int index) => Orders.FindOrInitializeByIndex(index);

    private IEnumerator ReloadLater()
    {
        yield return new WaitForSeconds(rankUpWait);
        ReloadIndex();
    }
}
