namespace Marrowby;

/// <summary>The house of the family.</summary>
public class MyHouseFacility : RankUpFacilityBase
{
    public override bool HasDoor => true;

    public override ComStatus GetArrivalCommand(AvatarControl control) => ComStatus.EnterMyHouse;
}
