namespace Marrowby;

/// <summary>A thing on the field that must know when the player begins and ends to rearrange the town.</summary>
public interface ILayoutBehaviour
{
    void StartLayoutEdit();

    void EndLayoutEdit();
}
