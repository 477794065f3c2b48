using Marrowby.Engine;

namespace Marrowby;

/// <summary>What the trade's screens do alike.</summary>
public static class TradeLooks
{
    private static readonly Color ink = new(0.353f, 0.204f, 0.125f);

    /// <summary>Red for what is too much or too little.</summary>
    public static void Warn(this Label label, bool isWrong) => label.Color = isWrong ? DefaultColor.warningRed : ink;

    /// <summary>A figure that has just grown hops among stars. For labels made of the template "ShinyLabel".</summary>
    public static void Emphasize(this Label label)
    {
        label.GetComponent<Animator>()!.Play("Hops", 0, 0);
        label.GetComponent<Effect>()!.Show();
    }

    public static void Set<T>(this MultiSelector<T> selector, T thing, bool isSelected)
        where T : class
    {
        if (isSelected)
        {
            selector.Select(thing);
        }
        else
        {
            selector.Unselect(thing);
        }
    }

    /// <summary>Brings an entry of a list into view, unless it is there; nothing for -1.</summary>
    public static void ScrollToEntry(this UIMultiColumnRollScrollView list, int index)
    {
        var view = list.Panel.ClipBox;
        var top = -(index / list.MaxPerRoll) * list.CellSize;
        var spare = (list.MaxRoll * list.CellSize) - view.Height;
        if (index >= 0 && spare > 0 && (top > view.Top || top < view.Bottom))
        {
            list.SetDragAmount(0, Math.Clamp(-top / spare, 0, 1), updateBars: false);
        }
    }

    /// <summary>The fuel in the tank after some minutes more; it says so when the tank is full.</summary>
    public static string FuelAfter(this TradeShipModel ship, int minutes) => ship.CurrentFuel + minutes >= ship.MaxFuel
        ? TradeDecorator.Text("Exchange.Fuel.AfterCharge", TradeDecorator.StatusFuel(ship.MaxFuel))
        : TradeDecorator.StatusFuel(Math.Max(0, ship.CurrentFuel + minutes));
}
