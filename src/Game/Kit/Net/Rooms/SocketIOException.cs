namespace Quorrel;

/// <summary>Something went wrong with the room server.</summary>
public class SocketIOException(string message, int statusCode) : Exception(message)
{
    /// <summary>The server's status; 0 when the connection itself failed.</summary>
    public int StatusCode { get; } = statusCode;
}

/// <summary>The connection did not come about in time.</summary>
public class TimeoutSocketIOException(string message) : SocketIOException(message, 0);

/// <summary>The room server refused a request.</summary>
public class SailsIOException(string message, int statusCode) : SocketIOException(message, statusCode)
{
    public static SailsIOException Of(string message, int statusCode) => statusCode switch
    {
        404 => new RoomNotFoundSailsIOException(message),
        420 => new RoomIsFullSailsIOException(message),
        423 => new RoomIsLockedSailsIOException(message),
        _ => new SailsIOException(message, statusCode),
    };
}

public class RoomNotFoundSailsIOException(string message) : SailsIOException(message, 404);

public class RoomIsFullSailsIOException(string message) : SailsIOException(message, 420);

public class RoomIsLockedSailsIOException(string message) : SailsIOException(message, 423);
