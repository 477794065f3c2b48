using Marrowby.Engine;

namespace Marrowby;

/// <summary>A character that belongs to no family, such as the butler. Drawn from pictures of its own.</summary>
public class DummyAvatarModel : AvatarModel
{
    /// <summary>The name of the pictures.</summary>
    public required string atlasName;

    public required DummyType type;

    public bool IsTutor => IsNpcTutor(type);

    public bool IsParadeNoble => IsNpcParadeNoble(type);

    public bool IsParadeFollower => IsNpcParadeFollower(type);

    public bool IsParade => IsNpcParade(type);

    /// <summary>The character's answer when the player asks for its exact abilities.</summary>
    public string CannotClarifyMessage => Localization.Get("AvatarCommentWindow.CannotClarify." + type switch
    {
        DummyType.ButlerJumbo => "Butler",
        DummyType.MaronJumbo => "Maron",
        DummyType.CaronJumbo => "Caron",
        DummyType.None => "Other",
        _ => IsParadeFollower ? "Other" : $"{type}",
    });

    public static bool IsNpcTutor(DummyType type) => type is >= DummyType.PhysicalTeacher and <= DummyType.AlmightyTeacher;

    public static bool IsNpcParadeNoble(DummyType type) => type is (>= DummyType.Knight and <= DummyType.King) or DummyType.Prince2;

    public static bool IsNpcParadeFollower(DummyType type) =>
        type is (>= DummyType.KnightFollower and <= DummyType.KingFollower) or DummyType.Prince2Follower;

    public static bool IsNpcParade(DummyType type) => IsNpcParadeNoble(type) || IsNpcParadeFollower(type);
}
