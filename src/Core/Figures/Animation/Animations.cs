namespace Marrowby.Figures;

/// <summary>All clips, found by the two names of an animation request.</summary>
public static class Animations
{
    public static readonly IReadOnlyList<Clip> All =
    [
        Everyday.Idle, Everyday.Walk, Everyday.Totter, Everyday.Sleep,
        Feelings.Happy, Feelings.Hate, Feelings.Tired, Feelings.Skillful, Feelings.Unskillful, Feelings.VeryUnskillful, Feelings.Talk,
            Feelings.Wave,
        Work.Sweeping, Work.Resting, Work.Explaining,
        .. FieldWork.All, .. Workshop.All, .. Errands.All, .. Moods.All, .. Servants.All, .. Tutors.All,
        .. Parades.All, .. Nobles.All, .. DrawMachine.All, .. Ceremonies.All, .. Play.All, .. Bearings.All,
    ];

    private static readonly Dictionary<(string Name, string Set), Clip> ByName = All.ToDictionary(clip => (clip.Name, clip.Set));

    /// <summary>A set only holds the states that it changes; all others come from the standard set.</summary>
    public static Clip Find(string name, string set = "") =>
        ByName.GetValueOrDefault((name, set)) ?? ByName.GetValueOrDefault((name, "")) ?? Everyday.Idle;
}
