/*
 * Reads the parade record from the content's events, adding rewards, receptions and king trends to
 * the plan; Of finds it under Name, by which other classes also ask for rounds.
 */
using Data;

namespace Marrowby.Server;

/// <summary>The parades as content/events.json has them.</summary>
internal sealed class ParadeEvent : ParadePlan
{
    public const string Name = "parade";

    public List<Prize> Rewards { get; init; } = [];
    public List<ParadeReception> Receptions { get; init; } = [];
    public List<KingTrend> KingTrends { get; init; } = [];

    public static ParadeEvent Of(Call call) => call.World.Content.Events.Record<ParadeEvent>(Name);

    public sealed class Prize : EventPrize
    {
        public int? TotalPoint { get; init; }

        public int? NobleFinishedCount { get; init; }
    }
}
