using Api;
using R3;

namespace Marrowby;

/// <summary>A player's balloon. Answers are read straight into it; one without an id says that the player has none.</summary>
public class BalloonModel : BaseModel
{
    public int userId;
    public int evtBalloonId;

    /// <summary>Balloons that left on its day before it.</summary>
    public int shippingCount;

    /// <summary>What its cargos will bring when it leaves.</summary>
    public Point reward;

    /// <summary>It has left.</summary>
    public bool shipping;

    /// <summary>When the server made it.</summary>
    public GameTime createdAt;

    public List<BalloonCargoModel> cargos = [];

    public List<BalloonCargoModel> Cargos => cargos;

    /// <summary>It is of an earlier day, and today's flights are all still to come.</summary>
    public bool IsResetedShipRemainCount => createdAt < GameTimeHelper.BeginningOfDay();

    /// <summary>It has left, and was the last of its day.</summary>
    public bool IsShippingEnd => shipping && GetRemainShipCount(false) < 1;

    /// <summary>It has left, and another one may follow today.</summary>
    public bool IsOld => shipping && GetRemainShipCount(true) > 0;

    public int UnpackedCount => cargos.Count(static cargo => !cargo.IsPacked);

    public int HelpedCount => cargos.Count(static cargo => cargo.IsHelped);

    public static Promise<BalloonModel> Load(UserModel user) => Load(user.Id);

    public static Promise<BalloonModel> Load(UserProfileModel user) => Load(user.Id);

    public static Promise<BalloonModel> Load(int userId) => BalloonApi.Load(userId);

    /// <summary>A balloon to fill, or the last one of the day when that has left.</summary>
    public static Promise<BalloonModel> LoadOrCreate(UserModel user)
    {
        // Nobody waits for a new one any more when the screen was closed before the answer.
        Promise<BalloonModel>? wanted = null;
        return wanted = Load(user).Then(balloon => (balloon.IsNew || balloon.IsOld) && wanted is not { IsDisposed: true } ? BalloonApi.Create() : Promises.Resolved(balloon));
    }

    /// <summary>It counts as gone at once; if the request fails, the next load says otherwise.</summary>
    public Promise<Point> Shipping()
    {
        shipping = true;
        return BalloonApi.Shipping(this);
    }

    /// <summary>Gives it back.</summary>
    public Promise<Unit> Refresh() => BalloonApi.Refresh(this);

    /// <summary>Flights that are left: today, or with false on the balloon's own day.</summary>
    public int GetRemainShipCount(bool isReset) =>
        EvtBalloon.Current.dailyShipCount - (isReset && IsResetedShipRemainCount ? 0 : shippingCount + (shipping ? 1 : 0));

    /// <summary>What a cargo or a flight brings.</summary>
    public struct Point
    {
        public int money;
        public int rankPoint;
        public int expPoint;
        public int balloonPoint;
    }
}
