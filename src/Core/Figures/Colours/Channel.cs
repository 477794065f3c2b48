namespace Marrowby.Figures;

/// <summary>
/// Who decides the colour of a surface. Own keeps the painted colour; every other channel is recoloured when a figure's
/// atlas is put together. FaceColor to HairColor are the colour genes of a person, the last three belong to the costume.
/// </summary>
public enum Channel
{
    Own, FaceColor, LeftEyeColor, RightEyeColor, MouthColor, HairColor, CostumeColor, CostumeTrim, CostumeAccent,
}
