using R3;

namespace Marrowby;

/// <summary>A gold rush: for a while departures are free and bring more points.</summary>
public interface IBusinessFeverModel
{
    int Id { get; }

    float Magnification { get; }

    /// <summary>How far the next one has come.</summary>
    int CurrentPoint { get; }

    GameTime StartAt { get; }

    GameTime EndAt { get; }

    BusinessFeverState State { get; }

    /// <summary>The only thing that may be asked before it has been loaded.</summary>
    bool IsActive { get; }

    /// <summary>How many the event has seen.</summary>
    int StartedCount { get; }

    /// <summary>What the points are worth now.</summary>
    int Magnify(int points);
}

/// <inheritdoc cref="IBusinessFeverModel"/>
public class BusinessFeverModel : IBusinessFeverModel
{
    private Data.BusinessFever? data;

    public int Id => data!.id;

    public float Magnification => data!.magnification;

    public int CurrentPoint => data!.currentPoint;

    public GameTime StartAt => data!.startAt;

    public GameTime EndAt => data!.endAt;

    public BusinessFeverState State => data!.state;

    public bool IsActive => data is { state: not BusinessFeverState.Nothing } && data.endAt > GameTime.Now;

    public int StartedCount => data!.startedCount;

    public int Magnify(int points) => IsActive ? BusinessRules.Magnified(points, Magnification) : points;

    public void Update(Data.BusinessFever data) => this.data = data;

    public Promise<Unit> Show(bool dontStart) => Api.BusinessFeverApi.Show(dontStart).Done(Update).AsUnit();
}
