using Marrowby;

namespace Model;

/// <summary>What the truck's last load has brought.</summary>
public interface IGaraponRecycle
{
    /// <summary>False while the points lie on the field.</summary>
    bool Received { get; }

    int Point { get; }

    /// <summary>Decorations in the load.</summary>
    int Count { get; }

    GaraponRecycleResultType Result { get; }
}

/// <inheritdoc cref="IGaraponRecycle"/>
public sealed class GaraponRecycle(Data.GaraponRecycle data) : IGaraponRecycle
{
    public bool Received => data.received;

    public int Point => data.point;

    public int Count => data.count;

    public GaraponRecycleResultType Result => data.result;

    public void Update(Data.GaraponRecycleResult result) => (data.point, data.result, data.count) = (result.point, result.resultType, result.count);

    public void Put() => data.received = false;

    public void Receive() => data.received = true;
}
