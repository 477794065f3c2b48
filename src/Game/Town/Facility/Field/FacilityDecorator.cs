using Marrowby.Engine;
using Model;

namespace Marrowby;

public static class FacilityDecorator
{
    /// <summary>When a facility opens that the town isn't ready for yet. None for kinds that are never locked.</summary>
    public static string? LockedMessage(FacilityModel facility) => facility.MstFacility switch
    {
        { Category: FacilityCategory.Harbor } => Localization.Get("HarborFacilityLockedMessage"),
        { IsExploration: true } mst => string.Format(Localization.Get("FacilityLockedLevelMessage"), mst.RequiredLevel),
        { Category: FacilityCategory.Church or FacilityCategory.Workshop or FacilityCategory.School or FacilityCategory.ShoppingCart } mst =>
            string.Format(Localization.Get("FacilityLockedRankMessage"), MstRankDecorator.RankText(MstRank.FindByRankLevel(mst.RequiredRankLevel)!, isNewLine: false)),
        _ => null,
    };
}
