/*
 * Gives read-only access to a pirate ship's master data and its crew. The crew's records are
 * turned into member models once, when the pirate is built, while the other getters read the
 * wrapped record at each call.
 */
namespace Model;

/// <summary>A pirate ship that may cross the way.</summary>
public sealed class MstPirate(Data.MstPirate data) : IIdentifiedModel
{
    public int Id => data.id;

    public int ShipDurability => data.shipDurability;

    public int ShipVelocity => data.shipVelocity;

    public List<MstPirateMember> PirateMembers { get; } = data.pirateMembers.ToModels(member => new MstPirateMember(member));
}

/// <summary>A pirate of the crew.</summary>
public sealed class MstPirateMember(Data.MstPirateMember data)
{
    public int Personality => data.personality;

    public int Intelligence => data.intelligence;

    public int Vitality => data.vitality;

    public int Charm => data.charm;

    public string Name => data.name;
}
