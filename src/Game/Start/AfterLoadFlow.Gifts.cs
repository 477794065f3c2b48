using Model;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

// Gifts and offers, which come before everything else.
public partial class AfterLoadFlow
{
    // The sales that the player has been told of since the program started. Each is announced once, however often the town is loaded.
    private static TimeSale? lastCheckedTimeSale;
    private static AssortmentSale? lastCheckedAssortmentSale;

    /// <summary>Whether the player has been told of the present sale, which is known by its start.</summary>
    public static bool WasShowTimeSaleAnnounce => lastCheckedTimeSale is { } told && told.startAt == Game.User.timeSale.startAt;

    /// <inheritdoc cref="WasShowTimeSaleAnnounce"/>
    public static bool WasShowAssortmentSaleAnnounce => lastCheckedAssortmentSale is { } told && told.startAt == Game.User.assortmentSale.startAt;

    /// <summary>Gives today's gift of the month's calendar, and that of a festival.</summary>
    private Promise<Unit> ShowLoginBonus()
    {
        FlowProgress = Progress.LoginBonus;
        if (Game.Opr.NormalLoginBonus.rewards is not { Count: > 0 })
        {
            return UnitPromise.Resolved;
        }

        return Game.User.loginBonus.normalReceived ? ShowFeastBonus() : ShowCalendar(isSpecial: false).Then(static _ => ShowFeastBonus());
    }

    /// <summary>Gives the festival's gift, unless the window of the month's calendar has gone on to it by itself.</summary>
    private static Promise<Unit> ShowFeastBonus() =>
        Game.Opr.SpecialLoginBonus.IsActive && !Game.User.loginBonus.specialReceived ? ShowCalendar(isSpecial: true) : UnitPromise.Resolved;

    /// <summary>Asks for the panel missions. Resolves on a failure, too, so that the player still gets the rest.</summary>
    private static Promise<Unit> LoadPanelMissions()
    {
        if (Game.User.Rank.Level > Game.Opr.PanelMission.limitRank)
        {
            return UnitPromise.Resolved;
        }

        var done = new Deferred<Unit>();
        PanelMissionManager.Load().WithDusk().Done(done.Resolve).Fail(_ => done.Resolve(Unit.Default));
        return done;
    }

    private static Promise<Unit> ShowCalendar(bool isSpecial)
    {
        var calendar = UIManager.Instance.PresentUI<CalendarWindow>(window => window.Initialize(isSpecial, isAftarLoad: true));
        return Gone(calendar);
    }

    private Promise<Unit> ShowTimeSaleAnnounce()
    {
        FlowProgress = Progress.TimeSale;
        if (!IsSold || Game.User.timeSale is not { IsActive: true } || WasShowTimeSaleAnnounce)
        {
            return UnitPromise.Resolved;
        }

        lastCheckedTimeSale = Game.User.timeSale;
        return Announce("TimeSaleAnnouncementWindow", SaleAnnouncementWindow.Type.TimeSale);
    }

    private Promise<Unit> ShowAssortmentSaleAnnounce()
    {
        FlowProgress = Progress.AssortmentSale;
        if (!IsSold || Game.User.assortmentSale is not { IsActive: true } || WasShowAssortmentSaleAnnounce)
        {
            return UnitPromise.Resolved;
        }

        lastCheckedAssortmentSale = Game.User.assortmentSale;
        return Announce("AssortmentSaleAnnouncementWindow", SaleAnnouncementWindow.Type.AssortmentSale);
    }

    private static bool IsSold => GameTime.Now < Game.Config.BuyStopTime;

    private static Promise<Unit> Announce(string name, SaleAnnouncementWindow.Type type)
    {
        var window = UIManager.Instance.PresentUI<SaleAnnouncementWindow>(name, null);
        window.Initilize(type);
        return Gone(window);
    }

    /// <summary>Resolves when the player has closed a screen.</summary>
    private static Promise<Unit> Gone(BaseUI ui)
    {
        var done = new Deferred<Unit>();
        ui.OnDisappeared += () => done.Resolve(Unit.Default);
        return done;
    }
}
