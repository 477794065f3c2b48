namespace Marrowby;

/// <summary>How something at sea has changed a sailor.</summary>
public class TradeShipAvatarAbilityDiffModel(Data.TradeShipAvatarAbilityDiff data)
{
    public int AvatarId => data.avatarId;

    public int Vitality => data.vitality;

    public int Intelligence => data.intelligence;

    public int Charm => data.charm;
}
