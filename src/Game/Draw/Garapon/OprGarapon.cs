namespace Model;

/// <summary>The rules of the drum.</summary>
public interface IOprGarapon
{
    IOprGaraponSetting? Setting { get; }
}

/// <summary>What can be asked of the drum's operators.</summary>
public interface IOprGaraponAction
{
}

/// <summary>Price and limit of the drum's points.</summary>
public interface IOprGaraponSetting
{
    int RequiredGaraponPoint { get; }

    int LimitGaraponPoint { get; }
}

/// <inheritdoc cref="IOprGarapon"/>
public sealed class OprGarapon(Data.OprGarapon? data) : IOprGarapon, IOprGaraponAction
{
    public IOprGaraponSetting? Setting { get; } = data?.setting is { } setting ? new OprGaraponSetting(setting) : null;
}

/// <inheritdoc cref="IOprGaraponSetting"/>
public sealed class OprGaraponSetting(Data.OprGaraponSetting data) : IOprGaraponSetting
{
    public int RequiredGaraponPoint => data.requiredGaraponPoint;

    public int LimitGaraponPoint => data.limitGaraponPoint;
}
