using Model;

namespace Marrowby;

/// <summary>A charm that the player owns.</summary>
public class TalismanModel(Data.Talisman data)
{
    public int Id => data.id;

    public int MstTalismanId => data.mstTalismanId;

    /// <summary>Null when the tables lack the charm.</summary>
    public MstTalisman? Mst { get; } = MstTalisman.FindById(data.mstTalismanId);
}
