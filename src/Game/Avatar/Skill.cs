/*
 * Holds one plain integer for each skill; all start at zero, and nothing here limits or checks
 * them.
 */
#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>Points in the nine skills.</summary>
public class Skill : SkillEnums
{
    public int farmingPoint;
    public int fishingPoint;
    public int huntingPoint;
    public int miningPoint;
    public int smithingPoint;
    public int cookingPoint;
    public int tailoringPoint;
    public int talkingPoint;
    public int voyagingPoint;
}
