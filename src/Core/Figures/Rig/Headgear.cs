namespace Marrowby.Figures;

/// <summary>
/// Hats that cover the head press the hair down. Hair that would stick out of them has a second picture for that; which of the
/// two a figure needs is known once it is put together from its parts.
/// </summary>
public static class Headgear
{
    /// <summary>Shapes of pictures: a hat that covers the head, and hair below one.</summary>
    public const string Covering = "full", Pressed = "pressed";

    /// <summary>Leaves one picture for each slot of hat and hair, under the key of the slot.</summary>
    public static void Fit<T>(IDictionary<string, T> pictures)
    {
        var isCovered = pictures.Keys.Any(static key => key.Contains("_hat" + Covering, StringComparison.Ordinal));
        foreach (var (key, picture) in pictures.ToArray())
        {
            foreach (var shape in new[] { "hat" + Covering, "hair" + Pressed })
            {
                if (!key.Contains($"_{shape}_", StringComparison.Ordinal))
                {
                    continue;
                }

                pictures.Remove(key);
                if (isCovered)
                {
                    pictures[key.Replace(shape, shape.StartsWith("hat", StringComparison.Ordinal) ? "hat" : "hair", StringComparison.Ordinal)] = picture;
                }
            }
        }
    }
}
