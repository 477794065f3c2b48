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

    /// <summary>How often the player has done something with an order.</summary>
    private int changes;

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
    public Promise<List<OrderModel>> ReloadIndex()
    {
        var known = changes;
        return OrderModel.Bundle(Game.User).Then(models =>
        {
            // An answer that has crossed what the player did would undo it here, and only here.
            if (changes != known)
            {
                return ReloadIndex();
            }

            orderCollection?.Clear();
            Initialize(models);
            Reloaded?.Invoke();
            return Promises.Resolved(models);
        });
    }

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

    public void AddOrder(OrderModel order)
    {
        changes++;
        Orders.Add(order);
    }

    public void RemoveOrder(OrderModel order)
    {
        changes++;
        Orders.Remove(order);
    }

    /// <summary>Puts an order in the place of another one. Call it for a single order, too, when the player has changed that.</summary>
    public void ChangeOrder(OrderModel before, OrderModel newOrder)
    {
        RemoveOrder(before);
        AddOrder(newOrder);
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
