#nullable disable // What an answer leaves out stays null.

using Marrowby;
using Model;

namespace Data;

/// <summary>A way to calm an angry noble, and whom it takes.</summary>
public class ParadeReception
{
    public int id;
    public ParadeNobleType nobleType;

    /// <summary>For towns of this class.</summary>
    public MstRankEnums.Categories rankCategory;

    public ReceptionType receptionType;
    public string name;
    public string description;
    public List<Requirement> requirements = [];

    public enum ReceptionType
    {
        Hospitality = 0,
        Persuade = 1,
        Negotiation = 2,
        Enticement = 3,
        Inveigle = 4,
    }

    public enum AptitudeGrade
    {
        Best = 0,
        Better = 1,
        Good = 2,
        Bad = 3,
    }

    /// <summary>The requirements by what they ask about, in the order in which that first comes up.</summary>
    public List<RequirementRange> RequirementRanges => [.. requirements.GroupBy(static requirement => requirement.factor).Select(static bounds => new RequirementRange(
        bounds.LastOrDefault(static bound => bound.relationalOperator == Requirement.RelationalOperators.GraterThanEqual),
        bounds.LastOrDefault(static bound => bound.relationalOperator == Requirement.RelationalOperators.LessThan)))];

    /// <summary>Those for towns of a class; for a class without any, those of the highest.</summary>
    public static List<T> OfCategory<T>(List<T> all, MstRankEnums.Categories category)
        where T : ParadeReception
    {
        var wanted = all.Exists(row => row.rankCategory == category) ? category : all.Select(static row => row.rankCategory).DefaultIfEmpty().Max();
        return all.FindAll(row => row.rankCategory == wanted);
    }

    public static AptitudeGrade GetAptitudeGrade(float value) => value switch
    {
        >= 100 => AptitudeGrade.Best,
        >= 80 => AptitudeGrade.Better,
        > 0 => AptitudeGrade.Good,
        _ => AptitudeGrade.Bad,
    };

    /// <summary>One bound on one thing about a person.</summary>
    public class Requirement
    {
        public Factor factor;
        public RelationalOperators relationalOperator;

        /// <summary>Years, points, a level of skill, a gender, or whether the avatar is married.</summary>
        public int value;

        public enum Factor
        {
            Age = 0,
            Gender = 1,
            Vitality = 2,
            Charm = 3,
            Intelligence = 4,
            Personality = 5,
            Farming = 6,
            Smithing = 7,
            Fishing = 8,
            Cooking = 9,
            Hunting = 10,
            Tailoring = 11,
            Mining = 12,
            Marry = 13,
            Talking = 14,
            Voyaging = 15,
        }

        public enum RelationalOperators
        {
            GraterThanEqual = 0,
            LessThan = 1,
        }

        public bool IsAge => factor == Factor.Age;

        public bool IsGender => factor == Factor.Gender;

        public bool IsAbility => factor is >= Factor.Vitality and <= Factor.Personality;

        public bool IsSkill => ParadeRules.SkillOf(factor) != SkillEnums.Type.None;

        public bool IsMarry => factor == Factor.Marry;

        public bool IsTrueValue => value != 0;
    }

    /// <summary>The lower and the upper bound on one thing; one of them may be missing.</summary>
    public class RequirementRange(Requirement grater, Requirement less)
    {
        public readonly Requirement grater = grater;
        public readonly Requirement less = less;

        public enum State
        {
            Shortage = 0,
            Good = 1,
            Excess = 2,
        }

        /// <summary>Tells what it is about.</summary>
        public Requirement Representative => grater ?? less;

        public bool IsRange => grater is not null && less is not null;

        public bool IsGrater => grater is not null && less is null;

        public bool IsLess => grater is null && less is not null;

        public State RespectToValue(float value) => value < grater?.value ? State.Shortage : value >= less?.value ? State.Excess : State.Good;
    }
}
