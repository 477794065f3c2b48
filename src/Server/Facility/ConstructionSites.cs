/*
 * Takes a building site from its first builders to its opening, with the state kept on the
 * Facility: Builders, OperationalAt and Activated. Build adds avatars and works out from their
 * joint speed when the work ends; Hurry sells the rest of the work for crystals and sets
 * OperationalAt. IsBuilt reads these same values, and Open relies on it before it activates the
 * site. Once Activated is set, Site refuses the facility, so opening cannot be repeated for more
 * rank points.
 */
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>Building sites: avatars work on them until they are done, then the player opens them.</summary>
internal static class ConstructionSites
{
    public static void Map(Routes routes)
    {
        routes.Post("/api/facilities/{id:int}/builders", Build);
        routes.Post("/api/facilities/{id:int}/builders/reduce", Hurry);
        routes.Patch("/api/facilities/{id:int}/builders/complete", Complete);
        routes.Patch("/api/facilities/{id:int}/activate", Open);
    }

    /// <summary>Sends home the builders whose time is over. They stay on record: a site without any looks untouched.</summary>
    public static void SendHome(Call call, Facility site)
    {
        foreach (var builder in site.Builders)
        {
            // The Released flag keeps an avatar from being released twice, since this runs again
            // on records that stay in the list.
            if (!builder.Released && call.HasCome(builder.EndAt))
            {
                builder.Released = true;
                call.Release(builder.AvatarId, null);
            }
        }
    }

    private static object? Build(Call call)
    {
        var site = Site(call);
        var (facility, work) = (call.Master.Facility(site.MstFacilityId), WorkOf(call, site));
        // An avatar named twice in the request counts once, both for the room and as a builder.
        var ids = call.Form.Ids("avatar_ids[]").Distinct().ToList();
        // Builders whose time is over stay on record but take no room. A site of 3 by 4 holds
        // three at work: with two still busy, one more may join, not two.
        if (ids.Count == 0 || site.Builders.Count(builder => !call.HasCome(builder.EndAt)) + ids.Count > Math.Min(facility.sizeU, facility.sizeV))
        {
            throw new Refusal($"there is no room for so many at site {site.Id}");
        }

        var year = call.Master.Config.gameYear;
        foreach (var id in ids)
        {
            var avatar = call.Idle((int)id);
            if (!LifeStages.CanConstruct(call.AgeOf(avatar)))
            {
                throw new Refusal($"avatar {id} cannot build");
            }

            call.Employ(avatar);
            // The end set here is only an upper limit, gameYear being a length in seconds; the
            // step after the loop brings it forward. Velocity is fixed from the avatar's abilities
            // as they are on joining.
            site.Builders.Add(new Builder
            {
                AvatarId = avatar.Id,
                FacilityId = site.Id,
                StartAt = call.Now,
                EndAt = call.Now.AddSeconds((double)ConstructionRules.MaxYears * year),
                Velocity = WorkRules.ConstructionPower(avatar.Ability.Vitality, avatar.Ability.Intelligence, work.vitalityMultiplier, work.intelligenceMultiplier),
            });
        }

        // New hands shorten the work for those already there, so the common end is applied to the
        // whole list. An end of 12:00 becomes 10:30 if the work is then done, while one of 10:00
        // stays.
        if (ConstructionRules.EndAt(Spans(site), work.workLoad, year) is { } end)
        {
            site.Builders.ForEach(builder => builder.EndAt = builder.EndAt > end ? end : builder.EndAt);
        }

        Tutorial.Pass(call, TutorialStates.BuildBakery, TutorialStates.BuildFeedMill);
        return null;
    }

    private static object? Hurry(Call call)
    {
        var site = Site(call);

        // What the player has agreed to in the last seconds is taken, because the client takes it, too.
        if (IsBuilt(call, site) && call.Form.OptionalInt(Purse.AgreedPrice) is not > 0)
        {
            return null;
        }

        // The price a little later, at Tolerance.Early from now, goes along as the least, since
        // the price falls as time passes.
        call.PayAgreed(PriceAt(call, site, call.Now), least: PriceAt(call, site, call.Now + Tolerance.Early));
        site.OperationalAt = call.Now;
        // Ends must be moved up before SendHome, which passes over builders whose end is still to
        // come.
        site.Builders.ForEach(builder => builder.EndAt = builder.EndAt > call.Now ? call.Now : builder.EndAt);
        SendHome(call, site);
        return null;
    }

    /// <summary>The crystals that finish the work. They become fewer while the builders get on.</summary>
    private static int PriceAt(Call call, Facility site, GameTime time)
    {
        var work = WorkOf(call, site);
        // The cast drops fractions of work: with a load of 100 and 37.8 done, 63 are still to be
        // paid for. Work beyond the load can't make the price negative.
        var done = (int)ConstructionRules.Done(Spans(site), time.DateTimeOffset, call.Master.Config.gameYear);
        return Math.Max(0, CrystalCalculator.BuildReduceTime(work.workLoad - done, work.workLoad, work.crystalMultiplier));
    }

    private static object? Complete(Call call)
    {
        // Looks the facility up directly instead of through Site, so one that is already open
        // isn't refused here.
        SendHome(call, call.Home.Facilities.Get(call.Id()));
        return null;
    }

    private static object? Open(Call call)
    {
        var site = Site(call);
        var facility = call.Master.Facility(site.MstFacilityId);
        if (facility.requiredLevel > call.Home.User.Status.level || facility.requiredRankLevel > call.Master.RankOf(call.Home.User).level || !IsBuilt(call, site))
        {
            throw new Refusal($"site {site.Id} cannot be opened yet");
        }

        // Frees the remaining builders whatever their end, because the list is cleared next and
        // nothing would release them afterwards.
        foreach (var builder in site.Builders.Where(builder => !builder.Released))
        {
            builder.Released = true;
            call.Release(builder.AvatarId, null);
        }

        site.Builders.Clear();
        site.Activated = true;
        // Keeps the moment that Hurry has set, if there is one.
        site.OperationalAt ??= call.Now;
        call.GainRank(TownRules.PointsForOpening);
        if (facility.category == FacilityCategory.Workshop)
        {
            // The tailor's first customer is the ship with its patterns.
            call.Home.Facilities.First(other => call.Master.CategoryOf(other) == FacilityCategory.Harbor).OperationalAt = call.Now;
        }

        Tutorial.Pass(call, TutorialStates.ActivateBakery);
        return null;
    }

    private static bool IsBuilt(Call call, Facility site)
    {
        // A facility without a construction row, or with a load below 1, counts as built without
        // any builders. So does one whose OperationalAt has passed.
        if (call.Master.Construction(site.MstFacilityId) is not { workLoad: >= 1 } work || site.OperationalAt is { } since && call.HasCome(since))
        {
            return true;
        }

        // In the tutorial's ActivateBakery state one builder on record is enough, however much
        // work is left.
        return site.Builders.Count > 0 &&
            (call.Home.User.TutorialState == TutorialStates.ActivateBakery || ConstructionRules.EndAt(Spans(site), work.workLoad, call.Master.Config.gameYear) is { } end && call.HasCome(end));
    }

    private static MstFacilityConstruction WorkOf(Call call, Facility site) =>
        call.Master.Construction(site.MstFacilityId) ?? throw new Refusal($"facility {site.Id} needs no builders");

    /// <summary>
    /// Includes builders already sent home, so their share of the work still counts when end and
    /// price are reckoned.
    /// </summary>
    private static List<BuilderSpan> Spans(Facility site) => site.Builders.ConvertAll(builder => new BuilderSpan(builder.StartAt.DateTimeOffset, builder.Velocity));

    private static Facility Site(Call call)
    {
        var site = call.Home.Facilities.Get(call.Id());
        return !site.Activated && site.IsPlaced && !Trees.IsTree(call.Master.CategoryOf(site)) ? site : throw new Refusal($"facility {site.Id} is no building site");
    }
}
