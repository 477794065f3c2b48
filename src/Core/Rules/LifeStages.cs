/*
 * Turns a birthday into an age in game years and tests ages against fixed limits, without any
 * state.
 */
namespace Marrowby;

/// <summary>What an avatar is old enough for. Ages are whole game years; every bound is inside.</summary>
public static class LifeStages
{
    public const int ChildAgeMin = 3;
    public const int AdultAgeMin = 15;
    public const int WorkableAgeMin = 10;
    public const int WorkableAgeMax = 49;
    public const int FamilyAgeMin = 18;
    public const int FamilyAgeMax = 45;
    public const int RetireAgeMin = 20;
    public const int RetireAgeMax = 50;
    public const int SchoolAgeMax = 45;
    public const int ConstructAgeMax = 45;

    /// <summary>
    /// gameYear is in seconds. The cast drops the fraction: at 100 seconds a year, 299 seconds
    /// still give age 2.
    /// </summary>
    public static int Age(DateTimeOffset birthday, DateTimeOffset now, int gameYear) => (int)((now - birthday).TotalSeconds / gameYear);

    public static bool CanWork(int age) => age is >= WorkableAgeMin and <= WorkableAgeMax;

    public static bool CanConstruct(int age) => age is >= WorkableAgeMin and <= ConstructAgeMax;

    public static bool CanGoToSchool(int age) => age is >= WorkableAgeMin and <= SchoolAgeMax;

    public static bool CanHaveFamily(int age) => age is >= FamilyAgeMin and <= FamilyAgeMax;

    public static bool CanRetire(int age) => age is >= RetireAgeMin and < RetireAgeMax;

    /// <summary>
    /// There is no lower bound, so age 0 passes; from 10 to 14 an avatar can both play and work.
    /// </summary>
    public static bool CanPlay(int age) => age < AdultAgeMin;
}
