using Data;
using Model;

namespace Marrowby.Server;

/// <summary>Keeps the places of the order board filled.</summary>
internal sealed class OrderBoard(Call call)
{
    public const int King = 0;

    /// <summary>From here on places are bought with crystals.</summary>
    public const int FirstBought = 9;
    public const int LastBought = 11;

    private static readonly TimeSpan KingStays = TimeSpan.FromHours(OrderRules.KingStaysHours);

    /// <summary>
    /// Stay and rest together must not divide a day, because a player who comes at one hour each evening would always find the king
    /// away.
    /// </summary>
    private static readonly TimeSpan KingRests = TimeSpan.FromMinutes(90);
    private static readonly TimeSpan AfterThrowingAway = TimeSpan.FromMinutes(15);

    private readonly Household home = call.Home;

    /// <summary>Brings the board up to date: new places have an order, the king comes and goes.</summary>
    public void Refresh()
    {
        if (home.InTutorial)
        {
            return;
        }

        foreach (var place in Places())
        {
            if (!home.Orders.Any(order => order.number == place && order.state == OrderModelEnums.States.Incomplete))
            {
                Place(place, call.Now - TimeSpan.FromSeconds(1));
            }
        }

        var king = home.Orders.FirstOrDefault(order => order.number == King && order.state == OrderModelEnums.States.Incomplete);
        if (king is null)
        {
            Place(King, call.Now + KingRests);
        }
        else if (king.enabledAt is { } came && came + KingStays <= call.Now + Tolerance.Early)
        {
            // The king's schedule goes on, however late the board is asked for.
            var cycle = KingStays + KingRests;
            var missed = Math.Floor((call.Now + Tolerance.Early - came - KingStays) / cycle);
            home.Orders.Remove(king);
            Place(King, came + (cycle * (missed + 1)));
        }
    }

    /// <summary>The order that follows one just delivered.</summary>
    public Order Follow(Order done) =>
        Place(done.number, call.Now + (done.number == King ? KingRests : TimeSpan.FromSeconds(done.mstOrder.inactiveUntilSec - 1)));

    /// <summary>Another order, which comes in the place of one thrown away.</summary>
    public Order Replace(Order unwanted)
    {
        home.Orders.Remove(unwanted);
        return Place(unwanted.number, call.Now + (unwanted.number == King ? KingRests : AfterThrowingAway), unwanted.mstOrder.title);
    }

    public Order Place(int number, GameTime enabledAt, string? unwantedTitle = null)
    {
        var order = new Order
        {
            id = home.NewId("order"),
            number = number,
            createdAt = call.Now,
            enabledAt = enabledAt,
            mstOrder = Draw(number == King ? MstOrderEnums.Categories.King : MstOrderEnums.Categories.Normal, unwantedTitle),
        };
        return home.Orders.Add(order);
    }

    private IEnumerable<int> Places()
    {
        var rank = call.Master.RankOf(home.User).level;
        return Enumerable.Range(1, OrderRules.PlacesAt(rank)).Concat(home.Books.BoughtPlaces);
    }

    /// <summary>An order that the player can fill by level and trade, and whose title is not on the board yet as long as there is one.</summary>
    private MstOrder Draw(MstOrderEnums.Categories category, string? unwantedTitle)
    {
        var level = home.User.Status.level;
        var fitting = call.World.Content.Orders.Where(order => order.category == category && order.lowerLevel <= level && level <= order.upperLevel
            && order.title != unwantedTitle && Array.TrueForAll(order.requiredItems, item => call.CanFetch(item.mstItemId))).ToList();
        if (fitting.Count == 0)
        {
            fitting = [call.World.Content.Orders.Where(order => order.category == category).MinBy(order => Math.Abs(order.lowerLevel - level))];
        }

        var known = home.Orders.Select(order => order.mstOrder.title).ToHashSet();
        var fresh = fitting.FindAll(order => !known.Contains(order.title));
        var pool = fresh.Count > 0 ? fresh : fitting;
        return pool[call.Dice.Next(pool.Count)];
    }
}
