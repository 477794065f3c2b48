/*
 * Builds what the player reads about a voyage: the closing message, the results of events, and the
 * diary with its daily tip. The methods put together a localization key from an appraisal or from
 * an event's flags, so these keys and the texts have to change together. Events with a wording of
 * their own are sorted out first, and ResultText serves the rest for both the event view and the
 * diary.
 */
using System.Buffers.Binary;
using Marrowby.Engine;

namespace Marrowby;

// What is told of a voyage.
public static partial class TradeDecorator
{
    /// <summary>
    /// Wordings are numbered from 1. Raising this calls for a further text for each appraisal, both
    /// with and without .Happening.
    /// </summary>
    private const int patterns = 3;

    /// <param name="random">Chooses among the wordings.</param>
    public static string CreateVoyageCompleteText(VoyageAppraisal appraisal, int random, TradeShipVoyageEventModel? voyageEvent)
    {
        // False for a null event too, so the name is read below only when there is an event.
        var isHappening = voyageEvent is { IsDamageable: true };
        // Maps random onto 1 to 3: 7 leaves 1 and gives 2. It shouldn't be negative, as -1 gives
        // 0, which the key method refuses.
        var text = Localization.Get(CreateVoyageCompleteLocalizeKey(appraisal, (random % patterns) + 1, isHappening));
        return isHappening ? string.Format(text, voyageEvent!.EventName) : text;
    }

    public static string CreateVoyageCompleteLocalizeKey(VoyageAppraisal appraisal, int pattern, bool isHappening) => pattern is >= 1 and <= patterns
        ? $"TradeShip.Complete.{appraisal}{(isHappening ? ".Happening" : "")}.{pattern}"
        : throw new ArgumentOutOfRangeException(nameof(pattern));

    public static string GetResultTextForEvent(TradeShipVoyageEventModel voyageEvent) =>
        voyageEvent.IsRetire ? Text("VoyageEvent.Result.Failure.Retire") : ResultText("VoyageEvent.Result", voyageEvent);

    public static string GetResultTextForDiary(TradeShipVoyageEventModel voyageEvent) => voyageEvent switch
    {
        { IsRetire: true } => Text("VoyageDiary.Retire"),
        { IsAutoFuelCharge: true } => Text("VoyageDiary.AutoFuelCharge"),
        _ => ResultText("VoyageDiary", voyageEvent),
    };

    public static string GetVoyageSkillResultTextForDiary(TradeShipVoyageEventModel voyageEvent) =>
        Text(voyageEvent.IsSuccess ? "VoyageDiary.VoyageSkill.Success" : "VoyageDiary.VoyageSkill.Failure");

    /// <summary>Seems to be chosen by chance, and is the same whenever the page is read.</summary>
    public static string DiaryTipsAtDay(TradeShipVoyageModel voyage, int day)
    {
        var tips = Localization.Texts.Keys.Count(static key => key.StartsWith("TradeShip.DiaryTips", StringComparison.Ordinal));
        Span<byte> seed = stackalloc byte[sizeof(int)];
        // Day 2 of voyage 10 gives 2 + 20 + 10 = 32. Overflow may wrap, since only a repeatable
        // number is needed, and the fixed byte order gives the same hash on each machine.
        BinaryPrimitives.WriteInt32LittleEndian(seed, unchecked(day + (day * voyage.Id) + voyage.Id));
        // Widened to long before Abs, which would throw for the smallest int.
        var chance = Math.Abs((long)BinaryPrimitives.ReadInt32LittleEndian(System.Security.Cryptography.MD5.HashData(seed)));
        // With 4 tips a chance of 10 leaves 2 and picks DiaryTips3, so the keys must be numbered
        // from 1 without gaps. The test for 0 comes before the remainder, which would otherwise
        // divide by zero.
        return tips == 0 ? "" : Text("DiaryTips" + ((chance % tips) + 1));
    }

    private static string ResultText(string prefix, TradeShipVoyageEventModel voyageEvent)
    {
        var key = $"{prefix}.{(voyageEvent.IsSuccess ? "Success" : "Failure")}.{(voyageEvent.IsPositiveSelected ? "Positive" : "Negative")}";
        // Pirates add a suffix and keep the event's name; the next three kinds put their category
        // in the key and pass no name.
        return voyageEvent switch
        {
            { IsPirate: true } => Text(key + ".Pirate", voyageEvent.EventName),
            { IsOutOfFuel: true } or { IsBrokenShip: true } or { IsFairWind: true } => Text($"{key}.{voyageEvent.category}"),
            _ => Text(key, voyageEvent.EventName),
        };
    }
}
