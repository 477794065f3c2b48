using Marrowby;

namespace Model;

/// <summary>What other players leave in a town: themselves, wishes, felled trees.</summary>
public sealed class VisitorBundle(Data.VisitorBundle data)
{
    public List<VisitingUserModel> Visitors { get; } = data.visitors.ConvertAll(static row => new VisitingUserModel(row));

    public List<VisitingShopperModel> Shoppers { get; } = data.shoppers.ConvertAll(static row => new VisitingShopperModel(row));

    public List<ChopperModel> Choppers { get; } = data.choppers.ConvertAll(static row => new ChopperModel(row));
}
