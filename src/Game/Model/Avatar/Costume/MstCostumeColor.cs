using System.Globalization;

namespace Model;

/// <summary>A colour in which costumes are made.</summary>
public sealed class MstCostumeColor(Data.MstCostumeColor data) : IIdentifiedModel
{
    public int Id => data.id;

    public string ResourcePath => data.imagePath;

    /// <summary>The number in file names.</summary>
    public string ResourcePrefix => $"{int.Parse(data.imagePath, CultureInfo.InvariantCulture):00}";
}
