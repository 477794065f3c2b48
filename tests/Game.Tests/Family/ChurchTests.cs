/*
 * Drives marriages between the player's family and other towns in both directions: searching and
 * proposing in the church, withdrawing, answers, received offers, links and visits. Tests of the
 * screens tap through them with OpenChurch and OpenMarriageMenu, while tests of what follows set
 * up their state with Propose or with direct API calls. An answer falls due only after time has
 * passed, so the order is proposal, waiting, a step that lets the game notice the answer, then
 * WatchScenes and the checks. Likes and Affinity pick candidates whose reaction is known
 * beforehand.
 */
namespace Marrowby.Tests;

/// <summary>People of the family propose to those of other families, and are proposed to.</summary>
public sealed class ChurchTests : FamilyTest
{
    [Fact]
    public void WhomTheChurchFindsAnswersAndMovesIn()
    {
        EnterWithDaughter();
        OpenChurch();
        Look("church");
        TapText("ChurchView.Row.Search");
        var list = Await<ChurchListView>();
        Player.WaitFor("arrangedMarriageButton");
        Look("church-list");

        Player.Tap("searchButton");
        Await<ChurchSearchWindow>();
        Look("church-wishes");
        TapText("ChurchSearchParameter.SkillText.None");
        Look("church-skills");
        Player.Press(Key.Escape);
        Player.Tap(Await<ChurchSearchView>().Object.FindDeep("ageLabel")!);
        Player.Tap(ChurchSearchParameter.AgeRangeText(25, 29));
        Player.Tap("startButton");
        // TrueForAll holds for an empty list, so the count is checked as well; otherwise the wait
        // could end while no rows are there. A UI count of one means that the search window has
        // closed over the list.
        Player.WaitUntil(() => UIManager.Instance.UICount == 1 && Found(list) is { Count: > 0 } found && found.TrueForAll(static man => man.Age is >= 25 and <= 29), "Men of that age");
        Assert.All(Found(list), man => Assert.True(man.IsMale && man.MarriageActivity && man.UserProfile.MstRank!.Category == Game.User.Rank.Category));

        Player.Tap("clarifiedButton");
        Player.Tap("nextPageButton");
        Player.WaitUntil(() => Found(list).Count > 0, "The second page");
        Look("church-all");
        // Only a man with an affinity of zero or more will do, because the test goes on to expect
        // a wedding.
        var row = list.Object.GetComponentsInChildren<ChurchSearchResult>().First(static row => Likes(row.Avatar));
        var chosen = row.Avatar;
        row.OnArrangedMarriageButton();
        Await<ProposeApproachWindow>();
        Look("church-ask");
        Player.Tap("okButton");
        Await<ProposeRequestSuccessWindow>();
        Look("church-sent");
        Player.Tap("okButton");
        Player.WaitForEnd("ChurchRequestSuccessWindow");
        Player.WaitFor(Localization.Get("ChurchView.Row.Look"));
        Look("church-waiting");
        Player.Press(Key.Escape);

        // Taken before the answer arrives, so that the check at the end sees just this wedding:
        // the count must rise by one.
        var counted = Weddings();
        Pass(static () => !SequenceManager.Instance.Empty, "The answer", 15 * 60);
        WatchScenes("wedding");
        Assert.Equal(chosen.id, Daughter.spouseId);
        Assert.Empty(Game.User.Proposals.Sent);
        AssertServerAgrees();
        Assert.Equal(counted + 1, Weddings());

        // Adds up how often missions for church marriages were cleared. A mission only holds the
        // id of its detail, so the category has to be looked up across the details of all boards.
        static int Weddings() => Game.User.panelMissions!.Where(static mission =>
            Game.Opr.PanelMission.panelMissionBoards.SelectMany(static board => board.panelMissionDetails)
                .Any(detail => detail.id == mission.OprPanelMissionDetailId && detail.category == PanelMissionCategory.MarriageInChurch)).Sum(static mission => mission.ClearedCount);
    }

    /// <summary>
    /// The free way costs one charm and no crystals, the paid way two crystals and no charm; each
    /// row also proves that the other currency stays untouched.
    /// </summary>
    [Theory]
    [InlineData("freeButton", 1, 0)]
    [InlineData("payButton", 0, 2)]
    public void WithdrawingCostsCharmOrCrystals(string way, int charm, int crystals)
    {
        EnterWithDaughter();
        Propose(static _ => true);
        // Already holds the amounts expected afterwards: with 100 crystals, the paid way would put
        // 98 here.
        var before = (Daughter.ability.Charm - charm, Game.User.Crystal - crystals);
        OpenChurch();
        TapText("ChurchView.Row.Look");
        Await<ProposeApproachWindow>();
        Look("church-pending");
        Player.Tap("withdrawButton");
        Await<ProposeCancelWindow>();
        Look("church-cancel");
        Player.Tap(way);
        Player.WaitFor(Localization.Get("ChurchView.Row.Search"));
        Assert.Equal(before, (Daughter.ability.Charm, Game.User.Crystal));
        AssertServerAgrees();
    }

    [Fact]
    public void AWeddingThatIsDueTakesThePlaceOfTheChoiceOfWhoGoesOut()
    {
        EnterWithDaughter();
        var proposal = Propose(Likes);
        // Makes the answer due without letting the game show it, so that the selection below is
        // the first to run into it.
        Host.Skip(TimeSpan.FromMinutes(15));
        var isDecided = false;
        AvatarManager.Instance.SelectAvatarForOtherTerritory(_ => isDecided = true);
        var window = Scenes.FindFirst<AvatarSelectWindow>()!;
        // The selection window is there but offers nobody, since the wedding goes first. The
        // callback must stay uncalled to the end, or somebody would be sent out as well.
        Assert.Empty(window.GetComponentsInChildren<AvatarSelectItem>());
        WatchScenes();
        Assert.True(window.IsDestroyed);
        Assert.False(isDecided);
        Assert.Equal(proposal.toAvatarId, Daughter.spouseId);
        AssertServerAgrees();
    }

    [Fact]
    public void AnAnswerThatAScreenHasFetchedIsCelebratedLater()
    {
        EnterWithDaughter();
        var proposal = Propose(Likes);
        Host.Skip(TimeSpan.FromMinutes(15));
        // Fetches the answer outside the usual scenes. The wedding must still be played
        // afterwards, although the client already knows the result.
        AvatarEventChecker.Instance.ReloadProposal(null);
        WatchScenes();
        Assert.Equal(proposal.toAvatarId, Daughter.spouseId);
        AssertServerAgrees();
    }

    [Fact]
    public void TheBetterRingWinsSomebodyWhoHesitates()
    {
        // The lowered charm helps to find men who neither accept at once nor refuse for good.
        EnterWithDaughter(charm: -15);
        // Just below zero is the hesitating range: -1 and -40 qualify, while 0 and -41 don't.
        var proposal = Propose(static man => Affinity(man) is < 0 and >= -40);
        Reload(TimeSpan.FromMinutes(15));
        var crystals = Game.User.Crystal;
        OpenChurch();
        TapText("ChurchView.Row.Look");
        Await<ProposeApproachWindow>();
        Look("church-agony");
        Player.Tap("okButton");
        Await<ChurchSelectRingWindow>();
        Look("church-ring");
        Player.Tap("expensiveRingButton");
        TapText("ProposeApproachWindow.Retry.OK");
        WatchScenes();
        Assert.Equal(proposal.toAvatarId, Daughter.spouseId);
        // The retry must cost something, but no more than the price worked out from the
        // compatibility; the range allows for a cheaper one.
        Assert.InRange(Game.User.Crystal, crystals - CrystalCalculator.ProposalRetry(proposal.compatibility), crystals - 1);
        AssertServerAgrees();
    }

    [Fact]
    public void ARefusalIsShownOnceAndStaysUntilSheIsComforted()
    {
        // With charm this low any man will refuse, so the proposal below needs no choice of
        // candidate.
        EnterWithDaughter(charm: -200);
        Propose(static _ => true);
        Pass(static () => !SequenceManager.Instance.Empty, "The answer", 15 * 60);
        WatchScenes("refusal");
        // Reloading between the refusal and the church shows that the heartbreak outlasts the
        // scene: the row for cheering her up must still be there, and using it must earn
        // experience.
        Reload();
        var exp = Game.User.ExpPoint;
        OpenChurch();
        Look("church-heartbroken");
        TapText("ChurchView.Row.CheerUp");
        Player.WaitFor(Localization.Get("ChurchView.Row.Search"));
        Assert.True(Game.User.ExpPoint > exp);
        AssertServerAgrees();
    }

    [Fact]
    public void WhoLooksForSomebodyGetsOffersAndMayLeaveWithOne()
    {
        EnterWithDaughter();
        OpenMarriageMenu();
        Look("menu");
        Player.Tap("marriageActivityButton");
        Player.WaitUntil(static () => Daughter.MarriageActivity && !UIManager.Instance.IsLocked, "Her search");
        // Each round skips a little over half an hour and then asks the server for proposals;
        // three rounds must yield exactly three offers.
        for (var i = 0; i < 3; i++)
        {
            Host.Skip(TimeSpan.FromMinutes(31));
            Answer(Api.AvatarApi.Proposals());
        }

        Reload();

        // Her model is kept here because she leaves the family later, when looking her up among
        // its members no longer finds her; her id is still needed in the other town.
        var (daughter, offers) = (Daughter, Game.User.Proposals.SelectOfferedModels(Daughter));
        Assert.Equal(3, offers.Count);
        OpenMarriageMenu();
        Player.Tap("offerButton");
        var view = Await<MarriageOfferView>();
        Player.WaitFor("acceptButton");
        Look("offers");
        // The most compatible suitor is the one accepted, and one of the other two is rejected
        // first, which leaves two rows in the view.
        var willing = offers.MaxBy(static offer => offer.compatibility)!;
        view.OnReject(offers.First(offer => offer != willing), null);
        Await<ProposeRejectWindow>();
        Player.Tap("okButton");
        Player.WaitUntil(() => view.Object.GetComponentsInChildren<OfferAvatarItem>().Count() == 2 && UIManager.Instance.UICount == 1, "Two offers");

        // The offer is looked up again by id, so that the accepted model is the one the user data
        // holds after the rejection.
        view.OnAccept(Game.User.Proposals.Received.Single(offer => offer.id == willing.id), null);
        // Each poll confirms the question on top once it stands still, however many follow one
        // another, until the farewell is queued.
        Player.WaitUntil(
            () =>
            {
                (UIManager.Instance.RootNavigationController.TopUI is ConfirmWindow { IsAnimating: false } question ? question : null)?.OnOKButtonClicked();
                return !SequenceManager.Instance.Empty;
            },
            "Her yes");
        WatchScenes("leaving");
        Assert.DoesNotContain(daughter, Game.User.Avatars);
        AssertServerAgrees();
        // The third offer was neither accepted nor rejected, yet it must vanish with her.
        Assert.Empty(Game.User.Proposals);

        // She lives with her husband now, where her family can see her.
        var town = Visit(Game.User.Avatars.FamilyHead!, willing.fromAvatar.userId);
        Assert.Equal(willing.fromAvatarId, town.Avatars.FindSpouse(town.Avatars.FindByID(daughter.id!.Value)!)!.id);
        AvatarWindow.Present(view => view.InitializeForNeighbor(town, SceneContext.visitingAvatar, [town.Avatars.FindByID(daughter.id!.Value)!], 0));
        Await<AvatarWindow>();
        Look("visit-daughter");
        Assert.Empty(Complaints);
    }

    [Fact]
    public void AnOfferThatCameInTimeStaysGood()
    {
        // She grows too old for new ones a few hours from now.
        EnterWithDaughter(change: static town => town["avatars"]!.AsArray().Single(static avatar => (int)avatar!["id"]! == 5)!["birthday"] = "2024-12-09T15:00:00+00:00");
        Answer(Daughter.ToggleMarriageActivity());
        for (var i = 0; i < 2; i++)
        {
            Host.Skip(TimeSpan.FromMinutes(31));
            Answer(Api.AvatarApi.Proposals());
        }

        // The offers were collected while she was young enough; six hours later she counts as too
        // old, and accepting must work all the same.
        Reload(TimeSpan.FromHours(6));
        Assert.True(Daughter.IsTooOldToHaveFamily);
        var willing = Game.User.Proposals.SelectOfferedModels(Daughter).MaxBy(static offer => offer.compatibility)!;
        Assert.Equal(ProposalModel.State.Accepted, Answer(willing.Accept()).state);
        Reload();
        // She has moved out, so the family no longer has her after the reload.
        Assert.Null(Daughter);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ALinkLeadsToSomebodyWhoCanBeProposedTo()
    {
        EnterWithDaughter();
        OpenMarriageMenu();
        Player.Tap("copyUrlButton");
        var picture = Await<MarriagePictureConfirmWindow>();
        Look("picture");
        var own = Platform.Clipboard.Text;

        // Friends on the internet can't reach a server that runs for this game alone, so the buttons that send them a link are hidden.
        Assert.False(Player.Sees("lineButton"));
        picture.OnLINEButton();
        // The shared text ends with the same link that was copied before, set off by a space.
        Assert.EndsWith(" " + own, Platform.Clipboard.Text);
        TapText("MarriagePictureConfirmWindow.Full");
        Look("picture-full");
        // Her own link must lead to the message for one's own people and not to a proposal.
        URLSchemeHandler.OnOpenURL(new Uri(own));
        UIManager.Instance.CloseAllUI();
        Player.WaitFor(Localization.Get("MarriageURLEvent.Confirm.Message.MyAvatar"));
        Player.Tap("okButton");
        Player.WaitUntil(static () => IngameController.IsNormalState, "The town");

        // Suggested is lazy, so pages are requested only until the first match; First throws if
        // none of the five pages has one.
        var man = Suggested().First(Likes);
        // Turns her link into the man's by exchanging the ids, which stands for a link received
        // from another player.
        URLSchemeHandler.OnOpenURL(new Uri(own.Replace($"{Daughter.id}", $"{man.id}")));
        Player.Tap("okButton");
        Await<AvatarWindow>();
        Look("link-page", 1.5);
        TapText("AvatarOperationURLProposalWidget.Choose");
        Await<SendProposalAvatarSelectView>();
        Look("link-choice");
        TapText("BringFriendItem.Propose");
        TapText("ProposeApproachWindow.Propose.OK");
        Await<ProposeRequestSuccessWindow>();
        Assert.Equal(man.id, Game.User.Proposals.FindSent(Daughter)!.toAvatarId);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void AVisitorProposesInTheOthersTownAndMayThinkBetterOfIt()
    {
        EnterWithDaughter();
        var man = Suggested().First(Likes);
        var town = Visit(Daughter, man.userId);
        AvatarWindow.Present(view => view.InitializeForNeighbor(town, SceneContext.visitingAvatar, [town.Avatars.FindByID(man.id!.Value)!], 0));
        Await<AvatarWindow>();
        Look("visit-page");
        Player.Tap("proposeButton");
        TapText("ProposeApproachWindow.Propose.OK");
        Await<ProposeRequestSuccessWindow>();
        Player.Tap("okButton");
        TapText("AvatarOperationNeighborWidget.Cancel");
        Player.Tap("payButton");
        Player.WaitFor("proposeButton");
        // Asks the server itself, so the withdrawal has to have taken effect there and not just on
        // the page.
        Assert.Empty(Answer(Api.AvatarApi.Proposals()));
        Assert.Empty(Complaints);
    }

    /// <summary>In every third town there is an heir who is old enough, but promised.</summary>
    [Fact]
    public void WhoeverLooksFreeInAnotherTownCanBeProposedTo()
    {
        ComparesBooks = false; // The proposals are made behind the client's back.
        EnterWithDaughter();
        var asked = 0;
        // Twelve ids in a row take in four of the towns with a promised heir, so the filter below
        // is tried on them as well as on free men.
        for (var id = Server.Neighbourhood.FirstId; id < Server.Neighbourhood.FirstId + 12; id++)
        {
            var town = new NeighborUserModel(Answer(Api.NeighborApi.Visit(id, SceneContext.Type.Guest, concurrent: false)).user, Game.Mst);
            foreach (var man in town.Avatars.FindAll(static man => man is { IsMale: true, CanMarry: true, IsHead: false }))
            {
                // Each proposal is withdrawn at once, so that she has none pending when the next
                // man is asked.
                Answer(Answer(ProposalModel.Create(Daughter.id!.Value, man.id!.Value, ProposalModel.Approach.Direct)).Cancel(false));
                asked++;
            }
        }

        // Without this the test would pass even if the filter let nobody through.
        Assert.NotEqual(0, asked);
    }

    /// <summary>
    /// Passes the daughter first and the man second, each with the matching rank; Affinity passes
    /// them the other way round, so the two aren't interchangeable.
    /// </summary>
    private static bool Likes(AvatarModel man) => ProposalModel.AffinityPoint(Daughter, man, Game.User.Rank, man.UserProfile.MstRank) >= 0;

    private static int Affinity(AvatarModel man) => ProposalModel.AffinityPoint(man, Daughter, man.UserProfile.MstRank, Game.User.Rank);

    /// <summary>
    /// Reads the rows shown at the moment of the call, so it has to be called again after the list
    /// changes.
    /// </summary>
    private static List<AvatarSearchModel> Found(ChurchListView list) => [.. list.Object.GetComponentsInChildren<ChurchSearchResult>().Select(static row => row.Avatar)];

    /// <summary>In an order that no dice decide.</summary>
    private IEnumerable<AvatarSearchModel> Suggested() => Enumerable.Range(1, 5).SelectMany(page => Answer(Api.AvatarSearchApi.ClarifiedSingles(page, Daughter)).Entries);

    /// <summary>
    /// Sends an arranged proposal without going through the screens and returns the created model.
    /// It throws if nobody on the suggested pages meets the condition.
    /// </summary>
    private ProposalModel Propose(Func<AvatarSearchModel, bool> isWanted) =>
        Answer(ProposalModel.Create(Daughter.id!.Value, Suggested().First(isWanted).id!.Value, ProposalModel.Approach.Arranged));

    /// <summary>
    /// Travels and returns the other town's user. The wait must come first: until the other town
    /// has loaded, User may still be the player's own, and the cast would fail.
    /// </summary>
    private NeighborUserModel Visit(AvatarModel traveller, int userId)
    {
        IngameController.Instance!.VisitStranger(traveller, userId);
        Player.WaitUntil(static () => !SceneContext.IsHome && IngameController.Instance?.Loaded == true && IngameController.IsNormalState, "The other town", 60);
        return (NeighborUserModel)IngameController.Instance!.User;
    }

    /// <summary>
    /// The view opens before its rows exist, so the wait for content keeps a following tap from
    /// coming too early.
    /// </summary>
    private void OpenChurch()
    {
        Facilities.Find<ChurchFacility>()!.OnTap(isHome: true);
        var church = Await<ChurchView>();
        Player.WaitUntil(() => church.Object.GetComponentsInChildren<ChurchContentBase>().Any(), "The church's list");
    }

    private void OpenMarriageMenu()
    {
        AvatarWindow.Present(static view => view.InitializeForMyHouse(Daughter, [Daughter]));
        Player.Tap("marriageButton");
        Await<AvatarMarriageMenuView>();
    }
}
