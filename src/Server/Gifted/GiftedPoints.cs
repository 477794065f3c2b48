namespace Marrowby.Server;

/// <summary>
/// What bringing up the gifted child earns. Growth is counted by looking at the child, so that it needn't matter where it has
/// learned; only praise and presents have to be told.
/// </summary>
internal static class GiftedPoints
{
    private const int NeighboursForAChild = 3;

    /// <summary>The avatar is the gifted child, and still lives with the family.</summary>
    public static bool IsGifted(this Call call, int avatarId) => call.Home.IsGifted(avatarId);

    /// <inheritdoc cref="IsGifted(Call, int)"/>
    public static bool IsGifted(this Household home, int avatarId) => home.Books.Gifted is { AwayAt: null } book && book.AvatarId == avatarId;

    /// <summary>It may study as soon as it can walk.</summary>
    public static bool IsGiftedPupil(this Call call, Avatar avatar) => call.IsGifted(avatar.Id) && call.AgeOf(avatar) >= LifeStages.ChildAgeMin;

    /// <summary>What so many praises are worth: nothing for other children, or when the event is over.</summary>
    public static int ForPraise(Call call, int avatarId, int count) => IsEarning(call, avatarId) ? count * GiftedChildren.Plan(call).PointsPerPraise : 0;

    public static int ForPresent(Call call, int avatarId, int mstItemId) =>
        IsEarning(call, avatarId) ? call.Master.Item(mstItemId).crystal * GiftedChildren.Plan(call).PointsPerUniversityGift : 0;

    /// <summary>
    /// The gifted child that lives with another family; null when none does. Of the computer-run families every third has one while
    /// the event runs.
    /// </summary>
    public static int? ChildOf(Call call, int userId)
    {
        if (!Neighbourhood.IsNeighbour(userId))
        {
            // The book of a player who has stayed away stays open after its round.
            return call.World.Household(userId).Books.Gifted is { AwayAt: null } book && book.Round == call.World.Events.Shown(GiftedChildren.Name, call.Now)?.Id ? book.AvatarId : null;
        }

        return call.World.Events.Running(GiftedChildren.Name, call.Now) is not null && new Chance(userId).Next(96, NeighboursForAChild) == 0
            ? call.World.Neighbours.FamilyOf(userId, call.Now).Find(avatar => !LifeStages.CanWork(call.AgeOf(avatar)))?.Id
            : null;
    }

    /// <summary>
    /// Praise of a child in another town counts for the player's own gifted child if that one is gifted too. The player sees the
    /// points fly in at the next load.
    /// </summary>
    /// <param name="growth">How many of the praises have raised an ability.</param>
    public static void PraiseElsewhere(Call call, int userId, int avatarId, int praises, int growth)
    {
        if (call.Home.Books.Gifted is { IsClosed: false } && call.World.Events.Running(GiftedChildren.Name, call.Now) is not null && ChildOf(call, userId) == avatarId)
        {
            var plan = GiftedChildren.Plan(call);
            var points = (praises * plan.PointsPerPraise) + (growth * plan.PointsPerAbility);
            Add(call, points);
            call.Home.Books.Pooled.giftedPoint += points;
        }
    }

    public static void Add(Call call, int points)
    {
        if (call.Home.Books.Gifted is { IsClosed: false } book)
        {
            book.Points += points;
        }
    }

    /// <summary>Adds what the child has gained since the last look.</summary>
    public static void Count(Call call, GiftedBook book)
    {
        if (book.IsClosed || book.AwayAt is not null || call.Home.Avatars.Find(book.AvatarId) is not { } child)
        {
            return;
        }

        var plan = GiftedChildren.Plan(call);
        var (abilities, learning) = (AbilitiesOf(child), LearningOf(call, plan, child));
        book.Points += plan.PointsPerAbility * abilities.Zip(book.CountedAbilities, (now, before) => Math.Max(0, now - before)).Sum();
        book.Points += Math.Max(0, learning - book.CountedLearning);
        (book.CountedAbilities, book.CountedLearning) = (abilities, learning);
    }

    /// <summary>
    /// Counts the degree of a child that has graduated by then, though the player hasn't read the diploma. Call it when reading will bring no
    /// points any more, because the knight fetches the child or the round is over.
    /// </summary>
    public static void CountUnreadDiploma(Call call, GiftedBook book, GameTime by)
    {
        if (!book.IsClosed && book.AwayAt is null && call.Home.Avatars.Find(book.AvatarId) is { UniversityDegree: { State: not DegreeState.Received } degree }
            && (degree.HurriedAt ?? Intake.Find(call, degree.UniversityId).GraduateAt) <= by)
        {
            book.Points += PointsFor(GiftedChildren.Plan(call), degree);
        }
    }

    /// <summary>Counts the praise of friends that waits at the board while the round closes, because taking it will bring no points any more.</summary>
    public static void CountWaitingPraise(Call call, GiftedBook book, GameTime by) =>
        book.Points += call.Home.Praises.Where(praise => !praise.Received && praise.ExpiresAt > by).Sum(static praise => praise.GiftedPoint);

    public static int[] AbilitiesOf(Avatar child) => [child.Ability.Vitality, child.Ability.Intelligence, child.Ability.Charm];

    private static bool IsEarning(Call call, int avatarId) =>
        call.IsGifted(avatarId) && call.World.Events.Running(GiftedChildren.Name, call.Now)?.Id == call.Home.Books.Gifted!.Round;

    private static int LearningOf(Call call, GiftedPlan plan, Avatar child)
    {
        // The first and the last skill have two names each.
        var points = Enum.GetValues<SkillEnums.Type>().Distinct().Where(skill => child.Skill.Of(skill) > 0).Sum(skill => GiftedRules.PointsForSkill(
            0, ProgressRules.SkillLevelFor(call.Master.Mst.skillPoints, skill, child.Skill.Of(skill)), plan.PointsForSkillOne, plan.PointsForSkillTwo, plan.PointsForSkillThree));
        return child.UniversityDegree is { State: DegreeState.Received } degree ? points + PointsFor(plan, degree) : points;
    }

    private static int PointsFor(GiftedPlan plan, UniversityDegree degree) => plan.PointsForUniversityGraduation + (degree.Rank == 1 ? plan.PointsForTopGraduation : 0);
}
