namespace Model;

/// <summary>The prize that was drawn last.</summary>
public interface IGaraponGacha
{
    /// <summary>False while it lies on the field.</summary>
    bool Received { get; }

    int OprGaraponPrizeId { get; }
}

/// <summary>How a draw came out.</summary>
public interface IGaraponGachaResultModel
{
    int OprGaraponPrizeId { get; }

    /// <inheritdoc cref="OprGaraponPrize.Find"/>
    IOprGaraponPrize? Prize { get; }
}

/// <inheritdoc cref="IGaraponGacha"/>
public sealed class GaraponGacha(Data.GaraponGacha data) : IGaraponGacha
{
    public bool Received => data.received;

    public int OprGaraponPrizeId => data.oprGaraponPrizeId;

    public void Update(Data.GaraponGachaResult result) => data.oprGaraponPrizeId = result.oprGaraponPrizeId;

    public void Put() => data.received = false;

    public void Receive() => data.received = true;
}

/// <inheritdoc cref="IGaraponGachaResultModel"/>
public sealed class GaraponGachaResultModel(Data.GaraponGachaResult data) : IGaraponGachaResultModel
{
    public int OprGaraponPrizeId => data.oprGaraponPrizeId;

    public IOprGaraponPrize? Prize => OprGaraponPrize.Find(OprGaraponPrizeId);
}
