namespace Model;

/// <summary>An event at sea with a name and pictures of its own.</summary>
public sealed class MstVoyageEventDetail(Data.MstVoyageEventDetail data) : IIdentifiedModel
{
    public int Id => data.id;

    public string Name => data.name;

    public string AssetPath => data.assetPath;

    public string WorldMapAssetPath => data.worldMapAssetPath;
}
