namespace Marrowby.Tests;

/// <summary>All that a player owns and has achieved, a line each, so that the client's account can be held against the server's.</summary>
internal static class Books
{
    /// <summary>Begins the lines of people.</summary>
    public const string Person = "person ";

    public static List<string> Of(UserModel user) =>
    [
        $"{user.Money} coins, {user.Crystal} crystals, {user.ExpPoint} experience, {user.RankPoint} rank points",
        .. user.Items.Where(static item => item.amount > 0).OrderBy(static item => item.mstItemId).Select(static item => $"item {item.mstItemId}: {item.amount}"),
        .. user.Costumes.Where(static costume => costume.TotalAmount > 0).OrderBy(static costume => costume.MstCostume.Id).Select(static costume => $"costume {costume.MstCostume.Id}: {costume.TotalAmount}"),
        .. user.StoredFacilities.Where(static stored => stored.amount > 0).OrderBy(static stored => stored.mstFacilityId).Select(static stored => $"stored building {stored.mstFacilityId}: {stored.amount}"),
        .. user.Avatars.Where(static avatar => !avatar.retired).OrderBy(static avatar => avatar.id).Select(static avatar =>
            $"{Person}{avatar.id}: {avatar.name}, {avatar.ability.Vitality} {avatar.ability.Intelligence} {avatar.ability.Charm}, {Skills(avatar.skill)}"),
        .. user.achievementTrackers.Where(static tracker => tracker.amount > 0).OrderBy(static tracker => tracker.mstAchievementId)
            .Select(static tracker => $"achievement {tracker.mstAchievementId}: grade {tracker.grade}, {tracker.amount}"),
    ];

    private static string Skills(Skill skill) => string.Join(
        ' ',
        skill.farmingPoint,
        skill.fishingPoint,
        skill.huntingPoint,
        skill.miningPoint,
        skill.smithingPoint,
        skill.cookingPoint,
        skill.tailoringPoint,
        skill.talkingPoint,
        skill.voyagingPoint);
}
