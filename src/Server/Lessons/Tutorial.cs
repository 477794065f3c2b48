namespace Marrowby.Server;

/// <summary>
/// The first-run tutorial. The client counts its steps by itself but begins each load at the server's step, so the server
/// counts along with the requests that end them.
/// </summary>
internal static class Tutorial
{
    /// <summary>The lesson about marriage. The client never opens it by itself, but shows it again once it counts as seen.</summary>
    public const int MarriageLesson = 5;

    /// <summary>The lesson about goods that friendship with a city opens. Shown as <see cref="MarriageLesson"/> is.</summary>
    public const int UnseenGoodsLesson = 57;

    private const int WeddingRankPoints = 11;
    private const int RelativeRankPoints = 20;

    public static void Map(Routes routes)
    {
        routes.Post("/api/tutorials/next_state", call =>
        {
            Pass(call, TutorialStates.Prologue);
            return null;
        });
        routes.Get("/api/tutorials/check_nickname", call =>
        {
            Names.Check(call.Form.Required("nickname"));
            return null;
        });
        routes.Post("/api/tutorials/head_avatar_candidates", OfferHeads);
        routes.Post("/api/tutorials/create_avatars", FoundFamily);
        routes.Post("/api/tutorials/spouse_avatar_candidates", OfferSpouses);
        routes.Post("/api/tutorials/create_spouse_avatars", MarryHead);
        routes.Post("/api/tutorials/aunt_marriage", MarryRelative);
        routes.Post("/api/tutorials/done", Finish);
        routes.Post("/api/supplemental_tutorials", call =>
        {
            Remember(call, call.Form.Int("category"));
            return null;
        });
        routes.Post("/api/debug/skip_tutorial", Finish);
        routes.Delete("/api/debug/reset_supplemental_tutorials", call =>
        {
            call.Home.User.SupplementalTutorials.Clear();
            return null;
        });
    }

    /// <summary>Counts on when the player is at one of these steps.</summary>
    public static void Pass(Call call, params ReadOnlySpan<TutorialStates> steps)
    {
        var user = call.Home.User;
        if (steps.Contains(user.TutorialState))
        {
            user.TutorialState = Enum.GetValues<TutorialStates>().First(step => step > user.TutorialState);
        }
    }

    /// <summary>
    /// Whether the player may end work at once in the present step. Each of these steps ends with that work, so the player can't
    /// go on hastening.
    /// </summary>
    public static bool Hastens(Call call) => call.Home.User.TutorialState
        is (>= TutorialStates.Seed1 and <= TutorialStates.Collect4) or TutorialStates.FeedChicken or TutorialStates.CollectEgg or TutorialStates.CookBread or TutorialStates.CollectBread;

    private static List<Avatar> OfferHeads(Call call)
    {
        var gender = call.Form.Required("gender") switch
        {
            "male" => AvatarModelEnums.Gender.Male,
            "female" => AvatarModelEnums.Gender.Female,
            _ => throw new Refusal("gender is neither male nor female"),
        };
        return Offer(call, call.World.Content.ReadTowns(call.Now).BrandNew.HeadAvatarCandidates.FindAll(avatar => avatar.Gender == gender));
    }

    private static IEnumerable<Avatar> FoundFamily(Call call)
    {
        var name = Names.Check(call.Form.Required("user_name"));
        if (call.Home.User.TutorialState > TutorialStates.AvatarCreate)
        {
            throw new Refusal("the family is there already");
        }

        var head = Chosen(call, "head_avatar_num");
        head.Id = 1;
        head.IsHead = true;
        call.Home.Avatars.Add(Settlers.MoveIn(head, call.Home.Id));
        foreach (var relative in call.World.Content.ReadTowns(call.Now).BrandNew.Relatives)
        {
            call.Home.Avatars.Add(Settlers.MoveIn(relative, call.Home.Id));
        }

        call.Home.Books.FamilySince = call.Now;
        call.Home.User.Nickname = name;
        call.Home.User.TutorialState = TutorialStates.Seed1;
        return call.Home.Avatars;
    }

    private static List<Avatar> OfferSpouses(Call call)
    {
        var head = Head(call);
        var offered = call.World.Content.ReadTowns(call.Now).BrandNew.SpouseAvatarCandidates.FindAll(avatar => avatar.Gender != head.Gender);
        offered.ForEach(static avatar => avatar.Relationship = Courtship.Introduce(avatar.Ability));
        return Offer(call, offered);
    }

    private static Avatar MarryHead(Call call)
    {
        var head = Head(call);
        if (head.SpouseId is not null)
        {
            throw new Refusal("the head is married");
        }

        var spouse = Chosen(call, "spouse_avatar_num");
        spouse.Relationship = null;
        spouse.Id = call.Home.NewId("avatar");
        Absence.HoldAges(call);
        call.Home.Avatars.Add(Settlers.MoveIn(spouse, call.Home.Id));
        (head.SpouseId, spouse.SpouseId) = (spouse.Id, head.Id);
        call.GainRank(WeddingRankPoints);
        Pass(call, TutorialStates.Marriage, TutorialStates.Proposal);
        return spouse;
    }

    private static object? MarryRelative(Call call)
    {
        var relative = call.Home.Avatars.Get(call.Form.Int("avatar_id"));
        if (relative.IsHead || !call.Home.InTutorial)
        {
            throw new Refusal($"avatar {relative.Id} stays in the family");
        }

        call.Home.Avatars.Remove(relative);
        call.Home.Relatives.Add(relative);
        call.GainRank(RelativeRankPoints);
        Pass(call, TutorialStates.Marriage, TutorialStates.Proposal);
        return null;
    }

    /// <summary>Ends the tutorial. From now on the family grows older, and the player hears news of the game.</summary>
    private static object? Finish(Call call)
    {
        Absence.HoldAges(call);
        call.Home.User.Notification = call.Home.User.Notification with { information = true };
        call.Home.User.TutorialState = TutorialStates.Done;
        return null;
    }

    /// <summary>Notes that the household has had a lesson.</summary>
    public static void Remember(Call call, int category)
    {
        var seen = call.Home.User.SupplementalTutorials;
        if (!seen.Exists(tutorial => tutorial.Category == category))
        {
            seen.Add(new SupplementalTutorial { Category = category });
        }
    }

    private static Avatar Head(Call call) => call.Home.Avatars.FirstOrDefault(avatar => avatar.IsHead) ?? throw new Refusal("there is no family yet");

    private static List<Avatar> Offer(Call call, List<Avatar> candidates)
    {
        call.Home.Books.CandidatesAt = call.Now;
        return call.Home.Books.Candidates = candidates;
    }

    private static Avatar Chosen(Call call, string field)
    {
        var place = call.Form.Int(field);
        var offered = call.Home.Books.Candidates;
        var chosen = place >= 0 && place < offered.Count ? offered[place] : throw new Refusal("nobody stands there");
        chosen.Birthday += call.Now - (call.Home.Books.CandidatesAt ?? call.Now);
        call.Home.Books.Candidates = [];
        return chosen;
    }
}
