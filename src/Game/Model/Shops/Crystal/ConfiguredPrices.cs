namespace Marrowby;

/// <summary>The prices of <see cref="CrystalCalculator"/> that the master data decides, read anew each time.</summary>
public static class ConfiguredPrices
{
    extension(CrystalCalculator)
    {
        public static int AvatarClarify => Game.Config.Price.avatarClarify;

        public static int RecoverVisitPoint => Game.Config.Price.recoverVisitPoint;

        public static int KioskDestroy => Game.Config.Price.kioskDestroy;

        public static int ProposalCancel => Game.Config.Price.proposalCancel;

        public static int ManipulateTrait => Game.Config.Price.manipulateTrait;

        /// <inheritdoc cref="CrystalCalculator.ProposalTo"/>
        public static int ProposalNpc(NpcAvatarModel.Relationship relationship) => CrystalCalculator.ProposalTo((int)relationship);
    }
}
