namespace Marrowby;

// What an avatar is old enough for.
public partial class AvatarModel
{
    /// <summary>In whole game years. 0 before the birth, and below after a whole year before it.</summary>
    public virtual int Age =>
        fixedAge ?? LifeStages.Age(birthday.DateTimeOffset, GameTime.Now.DateTimeOffset, Game.Config.GameYear);

    public bool IsBorn => birthday < GameTime.Now;

    public bool IsBaby => Age < LifeStages.ChildAgeMin;

    public bool IsChild => Age is >= LifeStages.ChildAgeMin and < LifeStages.AdultAgeMin;

    public bool IsAdult => Age >= LifeStages.AdultAgeMin;

    public bool CanBeginWork => Age >= LifeStages.WorkableAgeMin;

    public bool Workable => LifeStages.CanWork(Age);

    public bool CanGotoSchool => LifeStages.CanGoToSchool(Age);

    public bool CanConstruct => LifeStages.CanConstruct(Age);

    public bool CanMarry => !IsMarried && LifeStages.CanHaveFamily(Age);

    public bool IsTooYoungToHaveFamily => Age < LifeStages.FamilyAgeMin;

    public bool IsTooOldToHaveFamily => Age > LifeStages.FamilyAgeMax;

    public bool CanRetire => LifeStages.CanRetire(Age) && !IsVoyaging;

    /// <summary>The avatar retires without being asked.</summary>
    public bool CanForceRetire => Age >= LifeStages.RetireAgeMax;

    /// <summary>Whether the avatar ever was admitted.</summary>
    public bool HasUniversityDegree => universityDegree is not null;

    public bool IsEnrolledInUniversity => universityDegree is { state: UniversityDegreeModel.State.Undergraduate };

    /// <summary>The studies are over, and the report hasn't been fetched yet.</summary>
    public bool IsUniversityForceGraduated => universityDegree is { state: UniversityDegreeModel.State.Graduated };

    public bool CanEntryUniversity
    {
        get
        {
            if (HasUniversityDegree)
            {
                return false;
            }

            var (age, rules) = (Age, Game.Config.University);
            return rules.ageMin <= age && age <= rules.ageMax;
        }
    }
}
