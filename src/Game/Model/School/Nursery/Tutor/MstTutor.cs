using Marrowby;
using Marrowby.Engine;

namespace Model;

/// <summary>A kind of tutor. The kinds are fixed; only their texts come from a table.</summary>
public sealed class MstTutor(MstTutor.Categories category) : MstTutorEnums
{
    public Categories Category => category;

    public string Name { get; } = Localization.Get($"Mst.Tutor.Name.{category}");

    public string Description { get; } = Localization.Get($"Mst.Tutor.Description.{category}");

    public string Text { get; } = Localization.Get($"Mst.Tutor.Text.{category}");

    /// <summary>Who plays a tutor of that kind.</summary>
    public static DummyType CategoryToNPCAvatar(Categories category) => category switch
    {
        Categories.Vitality => DummyType.PhysicalTeacher,
        Categories.Intelligence => DummyType.BrainTeacher,
        Categories.Charm => DummyType.CharmTeacher,
        Categories.Tamamushi => DummyType.AlmightyTeacher,
        _ => DummyType.Butler,
    };

    /// <summary>All tutors, each at the place of its category's value.</summary>
    public static List<MstTutor> Generate() =>
        [new(Categories.Vitality), new(Categories.Intelligence), new(Categories.Charm), new(Categories.Tamamushi)];
}
