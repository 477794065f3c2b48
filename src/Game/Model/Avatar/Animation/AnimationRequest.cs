/*
 * Builds the value that names an animation state, an optional override set, a playing speed and a
 * starting point. The nested classes are factories for three kinds of figure: Avatar varies the
 * set and leaves speed at 1 and start at 0, Npc varies speed and start and leaves the set empty,
 * and Parade also works a number into the state name. All of them end in one of the two
 * constructors and share no mutable state. ToString leaves speed out while the record's equality
 * includes it, so two requests that differ only in speed are unequal yet give the same text.
 */
using System.Globalization;

namespace Marrowby;

/// <summary>
/// What a figure should do: the state to play, and the set of animations that changes how it is done. Without a set the usual
/// movements are played.
/// </summary>
public readonly record struct AnimationRequest(string name, string overrideName = "", float speed = 1, float startNormalizedTime = 0)
{
    /// <summary>
    /// These strings become the state name unchanged, and some are also stems for the numbered
    /// parade names: changing hateTag alters both "Hate" and "Hate00", and with them the text from
    /// ToString.
    /// </summary>
    public const string idleTag = "Idle";
    public const string walkTag = "Walk";
    public const string totterTag = "Totter";
    public const string workingTag = "FacilityAction";
    public const string working2Tag = "FacilityAction2";
    public const string working3Tag = "FacilityAction3";
    public const string sleepTag = "Sleep";
    public const string happyTag = "Happy";
    public const string tiredTag = "Tired";
    public const string hateTag = "Hate";
    public const string skillfulTag = "Skillful";
    public const string unskillful = "Unskillful";
    public const string veryUnskillful = "VeryUnskillful";

    /// <summary>
    /// Lets speed follow the name directly. The type of the second argument decides: a string there
    /// is taken as the set by the primary constructor, a number as the speed here, with the set
    /// left empty.
    /// </summary>
    public AnimationRequest(string name, float speed, float startNormalizedTime = 0)
        : this(name, "", speed, startNormalizedTime)
    {
    }

    public static AnimationRequest Idle() => new(idleTag);

    /// <summary>Part of the names under which drawn icons are kept; the speed makes no other picture.</summary>
    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{name}/{overrideName}/{startNormalizedTime}");

    /// <summary>What the family's people do.</summary>
    public static class Avatar
    {
        public static AnimationRequest Idle(string overrideName) => new(idleTag, overrideName);

        public static AnimationRequest Walk(string overrideName) => new(walkTag, overrideName);

        public static AnimationRequest Totter(string overrideName) => new(totterTag, overrideName);

        public static AnimationRequest Working(string overrideName) => new(workingTag, overrideName);

        public static AnimationRequest Working2(string overrideName) => new(working2Tag, overrideName);

        public static AnimationRequest Working3(string overrideName) => new(working3Tag, overrideName);

        public static AnimationRequest Sleep(string overrideName) => new(sleepTag, overrideName);

        public static AnimationRequest Happy(string overrideName) => new(happyTag, overrideName);

        public static AnimationRequest Tired(string overrideName) => new(tiredTag, overrideName);

        public static AnimationRequest Hate(string overrideName) => new(hateTag, overrideName);

        public static AnimationRequest Skillful(string overrideName) => new(skillfulTag, overrideName);

        public static AnimationRequest Unskillful(string overrideName) => new(unskillful, overrideName);

        public static AnimationRequest VeryUnskillful(string overrideName) => new(veryUnskillful, overrideName);
    }

    /// <summary>What computer-run people do.</summary>
    public static class Npc
    {
        public static AnimationRequest Idle(float speed, float startNormalizedTime) => new(idleTag, speed, startNormalizedTime);

        public static AnimationRequest Walk(float speed, float startNormalizedTime) => new(walkTag, speed, startNormalizedTime);
    }

    /// <summary>What nobles do in a parade; the index tells how strongly.</summary>
    public static class Parade
    {
        /// <summary>
        /// At least two digits, padded with zero: "Hate" with 3 gives "Hate03", with 12 "Hate12".
        /// </summary>
        public const string format = "{0}{1:D2}";

        /// <summary>
        /// Index 0 is the plain "Idle" without digits; 1 gives "Idle01".
        /// </summary>
        public static AnimationRequest Idle(int index, float speed, float startNormalizedTime) =>
            new(index == 0 ? idleTag : Numbered(idleTag, index), speed, startNormalizedTime);

        /// <summary>
        /// Zero is numbered here too, unlike in Idle: it gives "Hate00".
        /// </summary>
        public static AnimationRequest Hate(int index, float speed, float startNormalizedTime) =>
            new(Numbered(hateTag, index), speed, startNormalizedTime);

        public static AnimationRequest Happy(int index, float speed, float startNormalizedTime) =>
            new(Numbered(happyTag, index), speed, startNormalizedTime);

        /// <summary>
        /// Index 0 falls back to the usual "Walk", not "MoveIdle00"; 2 gives "MoveIdle02".
        /// </summary>
        public static AnimationRequest MoveIdle(int index, float speed, float startNormalizedTime) =>
            new(index == 0 ? walkTag : Numbered("MoveIdle", index), speed, startNormalizedTime);

        public static AnimationRequest MoveHate(int index, float speed, float startNormalizedTime) =>
            new(Numbered("MoveHate", index), speed, startNormalizedTime);

        public static AnimationRequest MoveHappy(int index, float speed, float startNormalizedTime) =>
            new(Numbered("MoveHappy", index), speed, startNormalizedTime);

        /// <summary>
        /// Every value from Angry1 up counts as anger, and its distance from Angry1 is the index:
        /// Angry1 itself gives "Hate00", the value one above it "Hate01". A new emotion placed
        /// after Angry1 would therefore play as hate unless it gets an arm of its own before that
        /// one. Whatever is neither Happy nor in that range stands in plain "Idle".
        /// </summary>
        public static AnimationRequest FromEmotion(ParadeNobleModel.Emotion emotion) => emotion switch
        {
            ParadeNobleModel.Emotion.Happy => Happy(0, 1, 0),
            >= ParadeNobleModel.Emotion.Angry1 => Hate(emotion - ParadeNobleModel.Emotion.Angry1, 1, 0),
            _ => Idle(0, 1, 0),
        };

        private static string Numbered(string name, int index) => string.Format(CultureInfo.InvariantCulture, format, name, index);
    }
}
