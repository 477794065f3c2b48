#nullable disable // What an answer leaves out stays null.

using Api;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>A child's stay in the nursery: its mood, and what praise does for it.</summary>
public class NurseryFacilityStudentModel : BaseModel
{
    private const int giftedChance = 10;

    public int? facilityId;
    public int avatarId;
    public GameTime startAt;
    public GameTime returnAt;

    /// <summary>What the last praise raised.</summary>
    public IncreasedStatuses increasedStatus;

    /// <summary>Praises since the child was last glad of one again.</summary>
    public int praiseCount;
    public GameTime? praisedAt;

    public enum States
    {
        Pleasure = 0,
        Expressionless = 1,
        Angry = 2,
    }

    public enum IncreasedStatuses
    {
        ExpPoint = 0,
        Intelligence = 1,
        Vitality = 2,
        Charm = 3,
        IntelligenceMax = 4,
        VitalityMax = 5,
        CharmMax = 6,
        None = 7,
    }

    /// <summary>What praise has done and the server doesn't know yet.</summary>
    public PraiseResult praiseResult { get; private set; }

    public AvatarModel Avatar => field ??= SceneContext.User!.Avatars.FindByID(avatarId);

    public GameTime? PleasureRecoverAt => praisedAt?.AddSeconds(GetPleasureRecoverTime);

    public bool PleasureRecovered => PleasureRecoverAt < GameTime.Now;

    public bool IsPleasure => praiseCount <= GetPleasureCount;

    public bool IsExpressionless => !IsPleasure && !IsAngry;

    public bool IsAngry => praiseCount > GetPleasureCount + GetAngerCount;

    public States State => IsAngry ? States.Angry : IsPleasure || PleasureRecovered ? States.Pleasure : States.Expressionless;

    private int Personality => Avatar?.ability.Personality ?? 0;

    private int GetPleasureCount => NurseryRules.PleasureCount(Personality);

    private int GetAngerCount => NurseryRules.AngerCount(Personality);

    private int GetPleasureRecoverTime => NurseryRules.RecoverSeconds(Personality);

    /// <summary>All children who play in the nursery.</summary>
    public static Promise<List<NurseryFacilityStudentModel>> All() => NurseryApi.Index();

    public static Promise<NurseryFacilityStudentModel> Play(AvatarModel avatar) => NurseryApi.Play(avatar);

    /// <summary>Tells the server of the town's owner what praise has done there.</summary>
    public static Promise<Unit> SendPraiseResults(int targetUserId, List<PraiseResult> results) => NurseryApi.SendPraiseResults(targetUserId, results);

    /// <summary>Ends the stay, for crystals when it isn't over.</summary>
    public Promise<Unit> ForceReturn() => NurseryApi.ForceReturn(this);

    /// <summary>Ends the stay while a tutor is there. Resolves with the report of what the child has learned.</summary>
    public Promise<NurseryReportModel> ForceReturnExistTutor(bool isAdult) => NurseryApi.ForceReturnExistTutor(this, isAdult).Select(answer =>
    {
        returnAt = answer.nurseryFacilityStudent.returnAt;
        return answer.nurseryReport;
    });

    public void ResetPraiseResult() => praiseResult = new PraiseResult { avatarId = avatarId };

    /// <summary>
    /// One praise. While the child likes it, it brings a point of experience or, seldom, of an ability; a child that has had enough
    /// gains nothing. Only the tally changes, not the child.
    /// </summary>
    public void PraiseStudent(bool isGifted)
    {
        if (praiseResult is null)
        {
            ResetPraiseResult();
        }

        praiseCount = IsExpressionless && PleasureRecovered ? 1 : praiseCount + 1;
        praisedAt = GameTime.Now;
        if (returnAt < GameTime.Now || !IsPleasure)
        {
            increasedStatus = IncreasedStatuses.None;
            praiseResult.noneCount++;
            return;
        }

        var ability = Avatar.ability;
        switch (Dice.Range(0, 100) / (isGifted ? giftedChance : 1))
        {
            case 0 when ability.Intelligence < NurseryRules.AbilityLimit:
                increasedStatus = Raised(ability.Intelligence, IncreasedStatuses.Intelligence, IncreasedStatuses.IntelligenceMax);
                praiseResult.intelligence++;
                break;
            case 1 when ability.Vitality < NurseryRules.AbilityLimit:
                increasedStatus = Raised(ability.Vitality, IncreasedStatuses.Vitality, IncreasedStatuses.VitalityMax);
                praiseResult.vitality++;
                break;
            case 2 when ability.Charm < NurseryRules.AbilityLimit:
                increasedStatus = Raised(ability.Charm, IncreasedStatuses.Charm, IncreasedStatuses.CharmMax);
                praiseResult.charm++;
                break;
            default:
                increasedStatus = IncreasedStatuses.ExpPoint;
                praiseResult.expPoint++;
                break;
        }
    }

    private static IncreasedStatuses Raised(int ability, IncreasedStatuses more, IncreasedStatuses most) =>
        ability == NurseryRules.AbilityLimit - 1 ? most : more;

    /// <summary>A stay that was ended early, and the tutor's report if there is one.</summary>
    public sealed class ForceReturnSuccess
    {
        public NurseryFacilityStudentModel nurseryFacilityStudent;
        public NurseryReportModel nurseryReport;
    }

    /// <summary>How often praise has brought what.</summary>
    public sealed class PraiseResult
    {
        public int avatarId;
        public int intelligence;
        public int vitality;
        public int charm;
        public int expPoint;
        public int noneCount;
    }
}
