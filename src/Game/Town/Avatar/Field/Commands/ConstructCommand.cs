using Model;

namespace Marrowby;

public partial class AvatarControl
{
    private const string constructSet = "Construct";

    /// <summary>Works at a building site. Each builder has points of its own, so that no two stand on each other.</summary>
    private sealed class ComStateConstruct(AvatarControl avatar) : ComStateWorkingBase(avatar)
    {
        private enum ConstructType
        {
            Sea = 0,
            Mine = 1,
            Mountain = 2,
            TradeShip = 3,
            Other = 4,
        }

        protected override void ChooseRange()
        {
            var (assignNum, count) = (-1, 0);
            foreach (var other in Com.targetTileObject!.AvatarControls)
            {
                if (other.OverrideAnimationName != constructSet)
                {
                    continue;
                }

                if (other == avatar)
                {
                    assignNum = count;
                }

                count++;
            }

            // A builder that isn't marked yet comes last.
            if (assignNum < 0)
            {
                assignNum = count++;
            }

            var split = GetSplitNumber(assignNum, count);
            var (points, rest) = Math.DivRem(vertexRangeMax, count);
            vertexRangeMin = split * points + Math.Min(split, rest);
            vertexRangeMax = (split + 1) * points + Math.Min(split + 1, rest);
        }

        /// <summary>The first builders take the points that show best at each kind of site. From the fourth on each takes the next ones.</summary>
        private int GetSplitNumber(int assignNum, int count) => (GetConstructType(), count) switch
        {
            (ConstructType.Sea, _) or (_, 1) => assignNum,
            (ConstructType.Mine or ConstructType.Mountain or ConstructType.TradeShip, 2) => 1 - assignNum,
            (ConstructType.Mine or ConstructType.Mountain, _) => assignNum switch { 0 => 1, 1 => 0, _ => assignNum },
            (ConstructType.TradeShip, _) => assignNum switch { 0 => 2, 2 => 0, _ => assignNum },
            (_, 2) => assignNum,
            _ => assignNum switch { 1 => 2, 2 => 1, _ => assignNum },
        };

        private ConstructType GetConstructType() => Com.targetTileObject is not FacilityBase site ? ConstructType.TradeShip : site.MstData?.Category switch
        {
            FacilityCategory.Sea => ConstructType.Sea,
            FacilityCategory.Mine => ConstructType.Mine,
            FacilityCategory.Mountain => ConstructType.Mountain,
            _ => ConstructType.Other,
        };
    }
}
