using R3;

namespace Marrowby;

/// <summary>One job on a file or directory.</summary>
public abstract class IOSchedule(string path) : IDisposable
{
    public string Path => path;

    /// <summary>Does the work, on a worker.</summary>
    public abstract void Execute();

    public abstract void Dispose();

    public abstract void Reject(Exception exception);

    public abstract void Resolve();
}

/// <summary>A job that brings something.</summary>
public abstract class IOReadSchedule<T>(string path) : IOSchedule(path)
{
    public Deferred<T> Deferred { get; } = new();

    public T Data { get; protected set; } = default!;

    public override void Resolve() => Deferred.Resolve(Data);

    public override void Reject(Exception exception) => Deferred.Reject(exception);

    public override void Dispose() => Deferred.Dispose();
}

/// <summary>A job that only tells when it is done.</summary>
public abstract class IOWriteSchedule(string path) : IOSchedule(path)
{
    public Deferred<Unit> Deferred { get; } = new();

    public override void Resolve() => Deferred.Resolve(Unit.Default);

    public override void Reject(Exception exception) => Deferred.Reject(exception);

    public override void Dispose() => Deferred.Dispose();
}
