namespace Marrowby;

/// <summary>The odds of the prize drum.</summary>
public static class DrumRules
{
    /// <summary>Of a hundred loads of decorations, how many bring their worth in points once, twice and three times.</summary>
    public static IReadOnlyList<int> GradeChances { get; } = [80, 16, 4];

    /// <summary>The weight of one prize of each rank, the first rank first.</summary>
    public static IReadOnlyList<int> RarityWeights { get; } = [1, 4, 10];

    /// <summary>How often a load brings its worth on average.</summary>
    public static double MeanGrade => GradeChances.Select(static (chance, grade) => chance * (grade + 1)).Sum() / (double)GradeChances.Sum();
}
