using System.Text.Json;
using System.Text.Json.Serialization;
using Data;

namespace Marrowby.Server;

/// <summary>What the game is made of, as far as the server needs it: documents of one edition that the content builder wrote.</summary>
public sealed class GameContent
{
    private readonly byte[] towns;
    private readonly GameTime townTime;

    /// <summary>People who belong to no household yet have no number.</summary>
    private readonly JsonReading reading = new() { AllowsNoNumber = true };

    private GameContent(string folder)
    {
        Document = File.ReadAllBytes(Path.Combine(folder, "master_data.mpac"));
        Revision = MstDocument.RevisionOf(Document);

        // The largest part of a start, so it runs beside the rest.
        var master = Task.Run(() => new MasterData(MstDocument.Read(Document)));
        Texts = new Texts(File.ReadLines(Path.Combine(folder, "Localization.txt")));
        Orders = Read<OrderPool>("order-templates.json").Orders;
        PanelMission = Read<PanelMissionPlan>("panel-mission.json");
        Sea = Read<SeaPlan>("trade-world.json");
        News = Read<Announcements>("announcements.json").List;
        Draws = Read<DrawPlan>("draw-machines.json");
        Events = new EventPlan(Read<JsonElement>("events.json"), reading);
        towns = File.ReadAllBytes(Path.Combine(folder, "new-town.json"));
        (townTime, Map) = Json.Read<GroundPlan>(towns, reading)!;
        Master = master.GetAwaiter().GetResult();

        T Read<T>(string file) => Json.Read<T>(File.ReadAllBytes(Path.Combine(folder, file)), reading)!;
    }

    /// <summary>The master data as the client downloads it.</summary>
    public byte[] Document { get; }

    public string Revision { get; }

    public MasterData Master { get; }

    public Texts Texts { get; }

    /// <summary>The pool from which the order board is filled.</summary>
    public IReadOnlyList<MstOrder> Orders { get; }

    public PanelMissionPlan PanelMission { get; }

    public SeaPlan Sea { get; }

    public IReadOnlyList<Notice> News { get; }

    public EventPlan Events { get; }

    public DrawPlan Draws { get; }

    /// <summary>The ground that all towns share.</summary>
    public MapPlan Map { get; }

    /// <summary>Throws <see cref="IOException"/> when the content has not been built there.</summary>
    public static GameContent Read(string folder, string edition)
    {
        try
        {
            return new GameContent(Path.Combine(folder, edition));
        }
        catch (Exception fault) when (fault is JsonException or FormatException or NotSupportedException)
        {
            throw new IOException($"The content in {folder} is damaged or of another version: {fault.Message}", fault);
        }
    }

    /// <summary>The first towns and families as they are at that moment. Read anew each time, because the household that moves in changes them.</summary>
    public TownPlans ReadTowns(GameTime now)
    {
        reading.Shift = now - townTime;
        return Json.Read<TownPlans>(towns, reading)!;
    }

    internal sealed record GroundPlan(GameTime ReferenceTime, MapPlan Map);

    internal sealed record OrderPool(List<MstOrder> Orders);

    internal sealed record Announcements([property: JsonPropertyName("announcements")] List<Notice> List);
}
