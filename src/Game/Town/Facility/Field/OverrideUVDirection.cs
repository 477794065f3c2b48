/*
 * Turns the text of a pin into a kind, a tile and a facing: TryParse does all the reading, and
 * Parse throws where it returns false.
 */
using System.Diagnostics.CodeAnalysis;
using Model;

namespace Marrowby;

/// <summary>
/// Pins the facilities of a kind to a tile, whatever the player's data says. Templates write it as "Church:27,42" or
/// "Church:27,42,Back".
/// </summary>
public readonly record struct OverrideUVDirection(FacilityCategory category, GridUV uv, FacilityModel.Direction direction) : IParsable<OverrideUVDirection>
{
    public static OverrideUVDirection Parse(string text, IFormatProvider? provider) => TryParse(text, provider, out var pin)
        ? pin
        : throw new FormatException($"'{text}' doesn't pin a kind of facility to a tile.");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out OverrideUVDirection pin)
    {
        pin = default;
        // Null text or a second colon fails here, and names of kinds are case-sensitive.
        // "Church:27,42" gives tile 27, 42 and leaves rest empty.
        if (text?.Split(':') is not [var kind, var place] || !Enum.TryParse(kind, out FacilityCategory category)
            || place.Split(',') is not [var u, var v, .. var rest] || !int.TryParse(u, out var tileU) || !int.TryParse(v, out var tileV))
        {
            return false;
        }

        var direction = FacilityModel.Direction.Front;
        // An empty rest keeps Front, but a lone third part that can't be read as a direction
        // rejects the whole text.
        if (rest is [var facing] && !Enum.TryParse(facing, out direction))
        {
            return false;
        }

        pin = new OverrideUVDirection(category, new GridUV(tileU, tileV), direction);
        return true;
    }
}
