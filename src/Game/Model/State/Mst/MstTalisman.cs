using Marrowby;

namespace Model;

/// <summary>A charm that strengthens the family until it ends.</summary>
public sealed class MstTalisman(Data.MstTalisman data)
{
    public int Id => data.id;

    public string Name => data.name;

    public string Description => data.description;

    public string ImagePath => data.imagePath;

    public GameTime ExpiresAt => data.expiresAt;

    /// <summary>It ends so late that its day would only mislead: cells tell no year.</summary>
    public bool IsForGood => ExpiresAt > GameTime.Now.AddYears(1);

    public static MstTalisman? FindById(int id) => Game.Mst.Talismans.Find(row => row.Id == id);
}
