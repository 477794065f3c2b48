/*
 * Keeps a costume and its colour as two ids, and fetches their table rows only when they are read.
 * The ids decide: a row is a cache that counts only while its Id matches, so the ids may be
 * changed directly, as ChangeCostume does.
 */
using System.Diagnostics.CodeAnalysis;
using Model;

namespace Marrowby;

public partial class AvatarModel
{
    /// <summary>What the avatar wears.</summary>
    public class Costume
    {
        public int mstCostumeId;
        public int mstCostumeColorId;

        private MstCostume? mst;
        private MstCostumeColor? color;

        public Costume()
        {
        }

        /// <summary>
        /// Copies the ids alone; the copy fetches its rows on first read.
        /// </summary>
        public Costume(Costume other)
        {
            mstCostumeId = other.mstCostumeId;
            mstCostumeColorId = other.mstCostumeColorId;
        }

        /// <summary>Throws when the tables lack the costume.</summary>
        [AllowNull]
        public MstCostume Mst
        {
            get => mst?.Id == mstCostumeId ? mst : mst = Game.Mst.Costumes.FetchById(mstCostumeId);
            set
            {
                // Null drops the cached row but keeps the id, so the next read fetches the same
                // costume again.
                mst = value;
                mstCostumeId = value?.Id ?? mstCostumeId;
            }
        }

        /// <summary>Throws when the tables lack the colour.</summary>
        [AllowNull]
        public MstCostumeColor Color
        {
            get => color?.Id == mstCostumeColorId ? color : color = Game.Mst.CostumeColors.FetchById(mstCostumeColorId);
            set
            {
                color = value;
                mstCostumeColorId = value?.Id ?? mstCostumeColorId;
            }
        }

        /// <summary>A top graduate's costume, which can't leave the family.</summary>
        public bool IsTop => MstProduct.FindByMstCostume(Mst) is { IsDisposable: true };

        /// <summary>
        /// Compares ids, so it works without table rows.
        /// </summary>
        public bool IsSameCostume(Costume costume) =>
            mstCostumeId == costume.mstCostumeId && mstCostumeColorId == costume.mstCostumeColorId;
    }
}
