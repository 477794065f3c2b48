using System.Net;

namespace Marrowby.Server;

/// <summary>How a game server is started.</summary>
public sealed record ServerOptions
{
    /// <summary>Folder of the save file; made when missing.</summary>
    public required string DataFolder { get; init; }

    /// <summary>Folder that the content builder filled.</summary>
    public string ContentFolder { get; init; } = Path.Combine("out", "content");

    /// <summary>Which of the built editions is played, and so the language of names and orders.</summary>
#if EDITION_ZH_TW
    public string Edition { get; init; } = "zh-tw";
#else
    public string Edition { get; init; } = "ja";
#endif

    /// <summary>The clock of the whole game. Tests hand in one that they wind themselves.</summary>
    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>Decides what chance decides. Tests hand in one that always falls the same way.</summary>
    public Random Dice { get; init; } = new();

    /// <summary>Key of signatures and passwords, used as text. Without one the data folder keeps its own random key.</summary>
    public string? SharedSecret { get; init; }

    /// <summary>The household that a new device gets.</summary>
    public FirstHousehold FirstHousehold { get; init; } = FirstHousehold.Sample;

    /// <summary>The day of the calendar of events on which the first player came.</summary>
    public int CalendarDay { get; init; }

    /// <summary>Events of the calendar that are not held, by name.</summary>
    public IReadOnlyCollection<string> PausedEvents { get; init; } = [];

    /// <summary>Whether packs of crystals are sold. Where the store takes no money, each household gets a small allowance instead.</summary>
    public bool SellsCrystals { get; init; } = true;

    /// <summary>
    /// Only the game beside this server plays on it. The town is the player's then, even when the save came from another folder,
    /// whose device had another name.
    /// </summary>
    public bool IsHome { get; init; }

    /// <summary>Trouble made on purpose.</summary>
    public Faults Faults { get; init; } = Faults.None;

    /// <summary>Takes a line for each thing that went wrong. Never secrets, never what players wrote.</summary>
    public Action<string> Log { get; init; } = Console.Error.WriteLine;

    /// <summary>Other players reach the server only when this is not the loopback address.</summary>
    public IPAddress Listen { get; init; } = IPAddress.Loopback;

    /// <summary>0 lets the system pick a free port.</summary>
    public int Port { get; init; }
}

/// <summary>Where a new player begins.</summary>
public enum FirstHousehold
{
    /// <summary>A household of some weeks, past the first-run tutorial.</summary>
    Sample,

    /// <summary>The empty town in front of the prologue.</summary>
    New,
}
