namespace Marrowby.Server;

/// <summary>
/// Ends a request without any change. What it carries decides what the player sees: <see cref="Conflict"/> a message in the
/// screen that asked, anything else the error window and a fresh load, after which client and server agree again.
/// </summary>
public sealed class Refusal : Exception
{
    public const int BadRequest = 400;
    public const int SignInAgain = 401;
    public const int Forbidden = 403;
    public const int NotFound = 404;
    public const int Conflicting = 409;
    public const int TooLarge = 413;
    public const int Notice = 418;
    public const int Maintenance = 503;

    public Refusal(string reason)
        : this(BadRequest, reason)
    {
    }

    public Refusal(int status, string reason)
        : base(reason) => Status = status;

    public int Status { get; }

    /// <summary>A text for the player. Only for requests whose screen shows it: other screens show nothing of a conflict.</summary>
    public static Refusal Conflict(string text) => new(Conflicting, text);
}
