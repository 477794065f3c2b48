/*
 * Wraps one row of master data for a trait colour and unpacks its single rgb number into channels
 * and an engine colour, reading the row afresh at each call.
 */
using System.Globalization;
using Marrowby;
using Marrowby.Engine;
using static Model.MstAvatarTraitEnums;

namespace Model;

/// <summary>A colour of eyes, skin or hair.</summary>
public sealed class MstAvatarTraitColor(Data.MstAvatarTraitColor data) : IIdentifiedModel
{
    public int Id => data.id;

    public Categories Category => data.category;

    public string ResourcePath => data.imagePath;

    /// <summary>The number in file names.</summary>
    public string FileNameFormatResourcePath => $"{int.Parse(data.imagePath, CultureInfo.InvariantCulture):00}";

    /// <summary>
    /// Red lies in bits 16 to 23, green in 8 to 15 and blue in 0 to 7. The mask drops higher bits,
    /// so 0xFF8000 gives 255, 128 and 0.
    /// </summary>
    public int Red => (data.rgb >> 16) & 0xff;

    public int Green => (data.rgb >> 8) & 0xff;

    public int Blue => data.rgb & 0xff;

    /// <summary>
    /// The float divisor keeps fractions: 128 gives about 0.5, where whole-number division would
    /// give 0. Alpha is fixed at 1, whatever the row holds.
    /// </summary>
    public Color Color => new(Red / 255f, Green / 255f, Blue / 255f, 1);

    public bool IsFaceCategory => Category == Categories.Face;

    public bool IsEyeCategory => Category == Categories.Eye;

    public bool IsMouthCategory => Category == Categories.Mouth;

    public bool IsFrontHairCategory => Category == Categories.FrontHair;

    public bool IsBackHairCategory => Category == Categories.BackHair;

    public bool IsEyeBrowCategory => Category == Categories.EyeBrow;

    public bool IsBeardCategory => Category == Categories.Beard;

    public static MstAvatarTraitColor? FindByID(int? id) => Game.Mst.AvatarTraitColors.FindById(id);

    /// <summary>All that is hair shares the colours of the front hair.</summary>
    public static Categories ConvertToUsingTraitCategory(Categories cat) =>
        cat is Categories.BackHair or Categories.EyeBrow or Categories.Beard ? Categories.FrontHair : cat;
}
