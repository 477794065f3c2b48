using R3;

namespace Vowline.StreamBridge;

/// <summary>Settled promises for steps that carry no value and have nothing to wait for.</summary>
public static class UnitPromise
{
    public static readonly Promise<Unit> Resolved = Promises.Resolved(Unit.Default);

    public static readonly Promise<Unit> Disposed = Promises.Disposed<Unit>();

    public static Promise<Unit> Rejected(Exception e) => Promises.Rejected<Unit>(e);
}
