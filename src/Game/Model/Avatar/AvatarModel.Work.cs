using Model;

namespace Marrowby;

// What an avatar does, and what it is tired of.
public partial class AvatarModel
{
    // The server doesn't know of these: after a load, the facility or ship assigns its avatars anew.
    private bool isAssign;
    private bool isEnjoy;

    public enum AssignType
    {
        Work = 1,
        TradeVoyage = 2,
        Deco = 3,
    }

    public bool IsBusy => isAssign || IsVoyaging;

    public bool IsAvailable => !IsBusy;

    public bool IsVoyaging => state == State.Voyaging;

    /// <summary>The avatar plays at a decoration.</summary>
    public bool IsEnjoying => isEnjoy;

    internal Qualities Qualities => new(Age, IsFemale, IsMarried, ability.Vitality, ability.Charm, ability.Intelligence, ability.Personality, skill.GetSkillLevelInType);

    /// <summary>Work that the server counts already needs no <paramref name="needWorkload"/>.</summary>
    public void Assign(AssignType type, bool needWorkload)
    {
        isAssign = type != AssignType.Deco;
        isEnjoy = type == AssignType.Deco;
        state = type == AssignType.TradeVoyage ? State.Voyaging : State.Unassigned;
        if (needWorkload)
        {
            ConsumeWorkload();
        }
    }

    /// <summary>All work in hand ends, unless the avatar was only playing.</summary>
    public void Unassign()
    {
        if (!isEnjoy)
        {
            work.count = 0;
        }

        (isAssign, isEnjoy, state) = (false, false, State.Unassigned);
    }

    public bool IsWorking() => work.count > 0;

    public void ConsumeWorkload() => work.count++;

    /// <summary>Pieces of work that the avatar can have in hand.</summary>
    public int MaxWorkload() => WorkRules.MaxWorkload(ability.Vitality);

    /// <summary>Pieces of work that the avatar can still take.</summary>
    public int AvailableWorkload() => IsButler ? 0 : Math.Max(MaxWorkload() - work.count, 0);

    public void RegisterWorkHistory(int? mstFacilityId)
    {
        work ??= new Work();
        (work.thirdMstFacilityId, work.secondMstFacilityId, work.firstMstFacilityId) =
            (work.secondMstFacilityId, work.firstMstFacilityId, mstFacilityId);
    }

    /// <summary>How much work there would repeat the last three places: from 0 to 2.</summary>
    public float GetMannerismPointByFacility(MstFacility mstFacility) => work is null ? 0
        : (work.firstMstFacilityId == mstFacility.Id ? 1f : 0)
        + (work.secondMstFacilityId == mstFacility.Id ? 0.6f : 0)
        + (work.thirdMstFacilityId == mstFacility.Id ? 0.4f : 0);

    /// <summary>The avatar is tired of the facility and won't work there.</summary>
    public bool IsStuckInARutAt(MstFacility? mstFacility) => mstFacility is not null && WorkRules.IsStuckInARut(
        GetMannerismPointByFacility(mstFacility), ability.Personality, skill.GetSkillLevelInType(mstFacility.ManneriCheckSkillType));

    /// <summary>Work in hand, and the last three places worked at.</summary>
    public class Work
    {
        public int count;
        public int? firstMstFacilityId;
        public int? secondMstFacilityId;
        public int? thirdMstFacilityId;

        public void Clear() => Overwrite(new Work());

        public void Overwrite(Work other)
        {
            count = other.count;
            firstMstFacilityId = other.firstMstFacilityId;
            secondMstFacilityId = other.secondMstFacilityId;
            thirdMstFacilityId = other.thirdMstFacilityId;
        }
    }
}
