namespace Marrowby;

/// <summary>Where one server environment lives. Addresses are origins without a slash at the end.</summary>
public sealed record ServerSettings
{
    public string? Api { get; init; }

    /// <summary>Key of signatures and sign-in passwords, used as the text it is.</summary>
    public string? SharedSecret { get; init; }

    /// <summary>Bundles and pictures.</summary>
    public string? Content { get; init; }

    /// <summary>Rooms in which players meet.</summary>
    public string? Rooms { get; init; }

    /// <summary>News, help and policies.</summary>
    public string? Site { get; init; }

    /// <summary>Where invitations lead, when not to the site.</summary>
    public string? Invitation { get; init; }
}
