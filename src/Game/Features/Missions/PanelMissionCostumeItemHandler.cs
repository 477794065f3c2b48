namespace Marrowby;

/// <summary>Tells when a finger rests on the costume, and when it leaves or slips.</summary>
public class PanelMissionCostumeItemHandler : EvtRewardItemHandler
{
    public void OnLongPressCostumePattern(float pressedTime) => OnLongPressItem(pressedTime);
}
