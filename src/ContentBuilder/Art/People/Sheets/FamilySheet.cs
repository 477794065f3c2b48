/*
 * Paints the family on a meadow: large in one line above, and below at field size, standing and
 * walking, from front and back. Each person gets two dolls, one for either size, made before the
 * drawing starts. Places and poses are matched to Family.All by index.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>Three generations at window size, and the same figures as they look on the field.</summary>
public static class FamilySheet
{
    private const float WindowSize = 420f / 500, FieldSize = 110f / 500;

    public static void Save(string path)
    {
        var dolls = Family.All.Select(person => new Doll(person, 2)).ToArray();
        // Made at 0.44, twice the 0.22 at which they are drawn.
        var field = Family.All.Select(person => new Doll(person, FieldSize * 2)).ToArray();
        // Nine places, like the nine poses below; a tenth member of the family needs an entry in
        // both.
        float[] places = [84, 212, 362, 540, 722, 906, 1088, 1270, 1456];
        Pose rest = Everyday.Idle.At(0), breath = Everyday.Idle.At(1.6f);
        Pose[] poses =
        [
            breath, Feelings.Happy.At(0.36f), breath, rest, Feelings.Skillful.At(0), rest, breath, rest, Animations.Find("HiPose").At(0),
        ];
        Sheet.Save(path, 1600, 1000, canvas =>
        {
            Sheet.Meadow(canvas, new(0, 0, 1600, 1000), 470);
            for (int i = 0; i < dolls.Length; i++)
            {
                // Every second figure stands 10 lower.
                dolls[i].Draw(canvas, places[i], 596 + i % 2 * 10, WindowSize, poses[i]);
            }

            for (int i = 0; i < dolls.Length; i++)
            {
                field[i].Draw(canvas, 76 + i * 176, 830, FieldSize, Everyday.Idle.At(0));
                // Each walks 0.1 further into the motion than the one before.
                field[i].Draw(canvas, 146 + i * 176, 836, FieldSize, Everyday.Walk.At(0.1f * i));
                field[i].Draw(canvas, 76 + i * 176, 974, FieldSize, Everyday.Idle.At(0), View.Back);
                field[i].Draw(canvas, 146 + i * 176, 980, FieldSize, Everyday.Walk.At(0.1f * i), View.Back);
            }
        });
    }
}
