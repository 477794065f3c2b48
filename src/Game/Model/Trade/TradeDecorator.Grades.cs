/*
 * Cuts numbers of the trade into grades, and turns grades into texts, animations and sounds. The
 * Calc methods and RateToVoyageAppraisal choose an enum member; the text methods then build a key
 * from its name or its number, while animations and sounds take its number as an index into a list
 * through Pick. Renumbering a member therefore changes which entry is found, just as renaming one
 * can change a key.
 */
namespace Marrowby;

// Numbers as words, faces and sounds. The names of the grades are parts of text keys.
public static partial class TradeDecorator
{
    public enum StatusStep
    {
        VeryPoor = 0,
        Poor = 1,
        PrettyPoor = 2,
        Normal = 3,
        PrettyGood = 4,
        Good = 5,
        VeryGood = 6,
    }

    /// <summary>
    /// Runs from best to worst, because Pick expects its list in that order; a new member needs an
    /// entry in both lists that are indexed by it.
    /// </summary>
    public enum VoyageAppraisal
    {
        Perfect = 0,
        Usualy = 1,
        Bad = 2,
        Worst = 3,
    }

    public enum CityEnhanceAppraisal
    {
        AllSuccess = 0,
        BigSuccess = 1,
        MiddleSuccess = 2,
        SmallSuccess = 3,
        AllFail = 4,
    }

    /// <summary>
    /// Here the number, not the name, ends the text key: Middle leads to PirateTips.Strength2.
    /// </summary>
    public enum PirateStrength
    {
        VeryLow = 0,
        Low = 1,
        Middle = 2,
        High = 3,
        VeryHigh = 4,
    }

    public enum PirateEscapeProbability
    {
        VeryLow = 0,
        Low = 1,
        Middle = 2,
        High = 3,
        VeryHigh = 4,
    }

    /// <summary>
    /// Each 200 points make a step: 199 is VeryPoor, 650 gives 3 and so Normal, 1200 and above stay
    /// at VeryGood. A negative sum is clamped to VeryPoor.
    /// </summary>
    public static StatusStep CalcStep(int amount) => (StatusStep)Math.Clamp(amount / 200, 0, (int)StatusStep.VeryGood);

    /// <param name="strength">The crew's as a multiple of the pirates'.</param>
    public static PirateStrength CalcPirateStrength(float strength) => strength switch
    {
        < 0.4f => PirateStrength.VeryHigh,
        < 0.8f => PirateStrength.High,
        < 1.2f => PirateStrength.Middle,
        < 1.6f => PirateStrength.Low,
        _ => PirateStrength.VeryLow,
    };

    /// <param name="probability">In percent.</param>
    public static PirateEscapeProbability CalcPirateEscapeProbability(float probability) =>
        (PirateEscapeProbability)Math.Clamp((int)probability / 20, 0, (int)PirateEscapeProbability.VeryHigh);

    /// <summary>
    /// The arms are tried from the top, so each needs only its lower bound: 0.85 is Usualy, 0.5 is
    /// Bad and 0.39 is Worst.
    /// </summary>
    public static VoyageAppraisal RateToVoyageAppraisal(float rate) => rate switch
    {
        >= 1 => VoyageAppraisal.Perfect,
        >= 0.8f => VoyageAppraisal.Usualy,
        >= 0.4f => VoyageAppraisal.Bad,
        _ => VoyageAppraisal.Worst,
    };

    /// <summary>
    /// The share of true flags decides: two of three is about 0.6667, a BigSuccess. An empty list
    /// has no share, since it would be 0 divided by 0, and so throws.
    /// </summary>
    public static CityEnhanceAppraisal CalcCityEnhanceAppraisal(List<bool> flags) =>
        flags.Count == 0 ? throw new ArgumentException("zero list") : CalcCityEnhanceAppraisal((float)flags.Count(static success => success) / flags.Count);

    /// <summary>
    /// The bounds lie a little under 1, 2/3 and 1/3, so that rounding of a float can't push such a
    /// share down a grade. Only exactly 0 is AllFail; one of four, 0.25, is a SmallSuccess.
    /// </summary>
    public static CityEnhanceAppraisal CalcCityEnhanceAppraisal(float rate) => rate switch
    {
        0 => CityEnhanceAppraisal.AllFail,
        > 0.999999f => CityEnhanceAppraisal.AllSuccess,
        >= 0.666666f => CityEnhanceAppraisal.BigSuccess,
        >= 0.333333f => CityEnhanceAppraisal.MiddleSuccess,
        _ => CityEnhanceAppraisal.SmallSuccess,
    };

    public static string AvatarAbilityVitalityText(int sum) => AbilityText("Vitality", sum);

    public static string AvatarAbilityIntelligenceText(int sum) => AbilityText("Intelligence", sum);

    public static string AvatarAbilityCharmText(int sum) => AbilityText("Charm", sum);

    /// <summary>
    /// The number is the crew's advantage but the grade is the pirates' strength, so they run
    /// against each other: 2 gives VeryLow and the key ends in Strength0.
    /// </summary>
    public static string PirateStrengthText(float strength) => Text("PirateTips.Strength" + (int)CalcPirateStrength(strength));

    /// <summary>
    /// The bands are 20 percent wide, and the fraction is cut first: 59.9 becomes 59 and gives
    /// Escape2. 100 would give 5 and is clamped to Escape4.
    /// </summary>
    public static string PirateEscapeProbabilityText(float probability) => Text("PirateTips.Escape" + (int)CalcPirateEscapeProbability(probability));

    public static string ApparaisalToText(CityEnhanceAppraisal appraisal) => Text("CityEnhance.Avatar.Message." + appraisal);

    public static AnimationRequest ApparaisalToAvatarAnimation(VoyageAppraisal appraisal) =>
        new(Pick((int)appraisal, AnimationRequest.happyTag, AnimationRequest.idleTag, AnimationRequest.unskillful, AnimationRequest.tiredTag));

    public static AnimationRequest ApparaisalToAvatarAnimation(CityEnhanceAppraisal appraisal) => new(Pick(
        (int)appraisal, AnimationRequest.happyTag, AnimationRequest.idleTag, AnimationRequest.unskillful, AnimationRequest.veryUnskillful, AnimationRequest.tiredTag));

    public static string AppraisalToSound(VoyageAppraisal appraisal) => Pick((int)appraisal, "jingle_very_good", "jingle_good", "jingle_keep_trying", "se_trade_retire");

    public static string AppraisalToSound(CityEnhanceAppraisal appraisal)
    {
        // One success among many sounds like a full one; only AllFail, at index 4, gets the other
        // sound.
        const string success = "se_trade_improve_success";
        return Pick((int)appraisal, success, success, success, success, "se_trade_improve_fail");
    }

    private static string AbilityText(string ability, int sum) => Engine.Localization.Get($"TradeShipAvatar.Ability.{ability}.{CalcStep(sum)}");

    /// <summary>
    /// As an unsigned number a negative value is huge, so one comparison refuses both ends, and an
    /// undefined enum value throws with its number in the message.
    /// </summary>
    private static string Pick(int appraisal, params ReadOnlySpan<string> bestFirst) =>
        (uint)appraisal < bestFirst.Length ? bestFirst[appraisal] : throw new ArgumentOutOfRangeException(nameof(appraisal), "invalid enum actual : " + appraisal);
}
