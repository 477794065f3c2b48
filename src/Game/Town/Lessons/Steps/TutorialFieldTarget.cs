namespace Marrowby;

/// <summary>Marks a tile that a step of the tutorial points at.</summary>
public class TutorialFieldTarget : FieldObject
{
}
