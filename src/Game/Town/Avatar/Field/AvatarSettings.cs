using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Fits a figure on the field to its age: a baby takes no taps that are meant for what stands behind it.</summary>
public class AvatarSettings : Component
{
    [Authored("Width and height of what can be tapped of a baby.")]
    private Vector2 babySize;

    [Authored("The size for everybody older.")]
    private Vector2 adultSize;

    [Authored("How far that reaches below the feet.")]
    private float belowFeet;

    public void ReloadFieldSettings(AvatarModel avatar)
    {
        var shape = Object.NeedComponent<BoxShape>();
        shape.Size = avatar.IsBaby ? babySize : adultSize;
        shape.Offset = new Vector2(0, shape.Size.Y / 2 - belowFeet);
    }
}
