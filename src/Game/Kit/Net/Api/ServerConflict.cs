namespace Marrowby;

/// <summary>The server refused for a reason that the player can understand; the message is the server's.</summary>
public sealed class ServerConflict(string? message) : Exception(message);
