namespace Marrowby;

/// <summary>How a list of people should be ordered.</summary>
public class SortConfig
{
    public OrderType orderType;
    public SortTarget sortTarget;
    public Skill.Type skillType;
    public AvatarModel.Ability.Type abilityType;

    public enum OrderType
    {
        None = 0,
        Ascend = 1,
        Descend = 2,
    }

    public enum SortTarget
    {
        None = 0,
        Skill = 1,
        Ability = 2,

        /// <summary>How fine their clothes are.</summary>
        DressCode = 3,
    }
}
