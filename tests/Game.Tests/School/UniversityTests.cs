/*
 * Takes two candidates through the university: entry, examination, result, study and diploma, with
 * checks that a reload changes nothing already booked. ComeAnHourBeforeTheDoorsClose prepares the
 * town and must come first in the three tests that play. Choose and Enter then work on the open
 * list of candidates, and skipped hours lead from one stage to the next. Two theories at the end
 * check the rules for grades and concentration by numbers alone.
 */
using System.Text.Json.Nodes;

namespace Marrowby.Tests;

/// <summary>From the entrance examination to the diploma.</summary>
public sealed class UniversityTests : TownFacilityTest
{
    /// <summary>
    /// The tests rely on these two: the able one passes as the best, the other fails. Their
    /// abilities are set in ComeAnHourBeforeTheDoorsClose.
    /// </summary>
    private const int Genius = 1000005;
    private const int Dreamer = 1000004;

    private static University University => University.Current!;

    private static UniversityCollection Intakes => IngameController.Instance!.Universities;

    [Fact]
    public void OnePassesAsTheBestAndOneFails()
    {
        ComeAnHourBeforeTheDoorsClose();
        var money = Game.User.Money;
        University.OnTap(isHome: true);
        Player.WaitFor("0000_LearnerItem");
        Look("university");
        Enter(Genius);
        // Checked before the second entry, so just one fee is missing.
        Assert.Equal(money - Intakes.FindByMstId(1)!.EntryMoney, Game.User.Money);

        // The second needs another place.
        Choose(Dreamer);
        Player.Tap("item0001");
        Player.Tap("examinationButton");
        Player.Tap("okButton");
        // The place is bought with crystals, but nobody has entered yet. The test therefore goes
        // back to the list and lets Enter begin afresh.
        Player.WaitUntil(static () => Game.User.Facilities.University!.Capacity == 2 && Scenes.FindFirst<ButlerUseCrystalWindow>() is null, "One more place");
        Player.Tap("backButton");
        Enter(Dreamer);
        Player.Tap("closeButton");

        // A new start of the program has forgotten what was to be announced.
        var notices = HearNotices();
        Reload();
        Platform.Notifications.SetFocus(false);
        // Past the closing of the doors and the grading; after 1.5 hours the result would still be
        // open.
        Host.Skip(TimeSpan.FromHours(2.1));
        Player.WaitFor("CutinUniversityPass");
        Look("university-pass", 1.5);
        CloseCutin("CutinUniversityPass");
        Player.WaitFor("CutinUniversityFail");
        Look("university-fail", 1.5);
        CloseCutin("CutinUniversityFail");
        WaitForTown();
        // The best is now a busy student, the other is free again, and no entries remain.
        Assert.Equal((true, true, false, 0), (Person(Genius).IsEnrolledInUniversity, Person(Genius).IsBusy, Person(Dreamer).IsBusy, Intakes.AllEntries().Count));
        Assert.InRange(University.ControlOf(Person(Genius))!.Scale.Y, 0, 0.1f); // who is inside has no size
        Assert.Equal(2, notices.Count);

        Reload();
        University.OnTap(isHome: true);
        Choose(Genius);
        Look("university-student");
        Player.Tap("shortenButton");
        Player.Tap("okButton");
        // Crystals shorten the study, and the report stands for the diploma until it is fetched.
        Player.WaitUntil(static () => University.ExistsReport && IngameController.IsNormalState, "The diploma");
        Show(University, "university-diploma");

        University.OnTap(isHome: true);
        Player.WaitFor("topDecoration");
        Look("university-report");
        Player.Tap("closeButton");
        Player.WaitFor("TopGraduateCostumeWindow");
        Look("university-costumes");
        // The window can't be closed on its first page; the button appears after turning with
        // rightPager.
        Assert.False(Player.Sees("closeButton"));
        Player.Tap("rightPager");
        Player.Tap("closeButton");
        var pattern = Game.Mst.Universities[0].TopFemaleCostumePatternId;
        Player.WaitUntil(() => Game.User.Items.AmountOfItem(pattern) == 1 && IngameController.IsNormalState, "The patterns");

        var before = Books();
        Reload();
        // What the game booked by itself must match what comes back after the reload, so a reward
        // given twice or forgotten would show here.
        Assert.Equal(before, Books());
        Player.Tap("universityWidget");
        Player.WaitFor("Top_0001");
        Look("university-tops");
        Player.Tap("Top_0001");
        Player.WaitFor(Person(Genius).name);
        Look("university-top-list");

        // What is given to her there is given to herself, not to the server's copy.
        Player.Tap(Person(Genius).name);
        Player.WaitUntil(static () => Scenes.FindFirst<AvatarWidgetView>() is { IsAnimating: false }, "Her page");
        // Same, not Equal: a copy with equal values would pass an ordinary comparison but lose
        // what is given to it.
        Assert.Same(Person(Genius), Scenes.FindFirst<AvatarWidgetView>()!.OperationWidget.Avatar);
        Assert.Empty(Complaints);

        // Boxed tuples compare by value, so two calls are equal when each of the figures is.
        static object Books() => (Game.User.Money, Game.User.Crystal, Game.User.ExpPoint, Game.User.RankPoint, Game.User.UniversityTopCount, Person(Genius).ability.Vitality);
    }

    [Fact]
    public void AnExamineeIsGivenThingsAndWithdraws()
    {
        ComeAnHourBeforeTheDoorsClose();
        University.OnTap(isHome: true);
        Enter(Genius);
        var intake = Intakes.FindByMstId(1)!;
        var entry = intake.entries[0];
        Choose(Genius);
        // Waits until the entry has been brought up to date, as the rank is read from it next.
        Player.WaitUntil(() => Player.Sees("Gift_3") && !entry.IsDirty, "His wishes and his place");
        Assert.Equal(1, entry.LatestRank.upperPercentile);

        var concentration = intake.CurrentConcentration(entry);
        Player.Tap("Gift_0");
        Look("university-exam");
        Player.Tap("giftButton");
        // The dialog comes only if the item isn't in stock; its yes supplies it.
        if (Player.Sees("ShortageItemDialog"))
        {
            Player.Tap("okButton");
        }

        // This gift is worth 9 points, counted from the value read just before.
        Player.WaitUntil(() => intake.CurrentConcentration(entry) == concentration + 9, "A clearer head");
        Player.Tap("Gift_1");
        Player.Tap("changeButton");
        Player.Tap("okButton");
        Player.WaitFor("shortenButton");
        Look("university-changed");
        // The remark may or may not appear, but if it does it has to be closed before the next
        // tap.
        if (Scenes.FindFirst<AvatarCommentWindow>() is { } complaint)
        {
            Player.WaitUntil(() => !complaint.IsAnimating, "His complaint");
            complaint.Close();
        }

        Player.Tap("shortenButton");
        Player.Tap("okButton");
        // Both buttons must be gone, or the okButton of this step could be taken for that of the
        // withdrawal.
        Player.WaitUntil(() => !Player.Sees("shortenButton") && !Player.Sees("okButton"), "His new wish");

        Player.Tap("cancelEntryButton");
        Player.Tap("okButton");
        Player.WaitUntil(() => intake.entries.Count == 0 && !Person(Genius).IsBusy, "His way home");
        var crystals = Game.User.Crystal;
        Reload();
        // Read after the withdrawal, so the reload must neither take nor return crystals, nor
        // bring the entry back.
        Assert.Equal((crystals, 0), (Game.User.Crystal, Intakes.AllEntries().Count));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ResultAndDiplomaWaitForAPlayerWhoWasAway()
    {
        ComeAnHourBeforeTheDoorsClose();
        University.OnTap(isHome: true);
        Enter(Genius);
        Player.WaitUntil(static () => University.AvatarControls is [{ ComStatus: ComStatus.EnterFacility }], "The door of the university", 120);
        Host.Skip(TimeSpan.FromHours(1.5));
        Choose(Genius);
        Player.WaitFor("aggregatingObj");
        // While the papers are graded it is too late for gifts and for withdrawing.
        Assert.False(Player.Sees("giftButton") || Player.Sees("cancelEntryButton"));
        Look("university-grading");

        IngameController.Instance!.RestartAndReload();
        // The days pass during the restart, so examination and study are both over when the town
        // appears. The pass is still announced, and the diploma waits.
        Host.Skip(TimeSpan.FromDays(2.1));
        CloseCutin("CutinUniversityPass");
        WaitForTown();
        Assert.True(University.ExistsReport && Person(Genius) is { IsUniversityForceGraduated: true, IsBusy: false });
        Reload();
        Assert.True(University.ExistsReport);

        // A student doesn't retire before the player has fetched the diploma.
        Person(Genius).birthday = GameTime.Now.AddSeconds(-51.0 * Game.Config.GameYear);
        Host.RunFor(3);
        // He could be made to retire, yet after 3 seconds nothing is queued, because the report is
        // still there.
        Assert.True(Person(Genius).CanForceRetire && SequenceManager.Instance.Empty && University.ExistsReport);

        // The town gets its reward even when the graduate has left the family meanwhile.
        var genius = Person(Genius);
        var hasLeft = false;
        // The second request starts only when the first is answered, and hasLeft is set after
        // both.
        Api.AvatarApi.Inherit(genius).Then(static _ => Api.AvatarApi.Inherit(Person(Dreamer))).Done(_ => hasLeft = true);
        Player.WaitUntil(() => hasLeft, "His farewell");
        // The server knows already; this removes him from the running game as well, so the report
        // must do without his model.
        AvatarManager.Instance.DeleteAvatarModelAndControl(genius);
        University.OnTap(isHome: true);
        Player.WaitFor("UniversityReportWindow");
        Player.WaitUntil(static () => !UIManager.Instance.RootNavigationController.TopUI!.IsAnimating, "His report");
        Player.Tap("closeButton");
        Assert.False(University.ExistsReport);
        Assert.Empty(Complaints);
        Reload();
    }

    /// <summary>
    /// The shares are cumulative limits on the rank. Of 7 enrolled, 0.7 rounds up to 1 excellent
    /// and 2.1 to 3 for good, so rank 2 is good. Of 50, satisfactory ends at rank 30. With nobody
    /// enrolled the limits are 0, and rank 1 is merely passing.
    /// </summary>
    [Theory]
    [InlineData(7, 1, UniversityReportModel.Grade.Excellent)]
    [InlineData(7, 2, UniversityReportModel.Grade.Good)]
    [InlineData(50, 30, UniversityReportModel.Grade.Satisfactory)]
    [InlineData(50, 31, UniversityReportModel.Grade.Passing)]
    [InlineData(0, 1, UniversityReportModel.Grade.Passing)]
    public void TheSharesOfTheGradesAreRoundedUp(int enrolled, int rank, UniversityReportModel.Grade grade) =>
        Assert.Equal((int)grade, UniversityRules.Grade(new() { excellent = 0.1, good = 0.3, satisfactory = 0.6 }, rank, enrolled));

    /// <summary>
    /// One point goes for every full 600 seconds: 599 take none, and 1500 take two, from 80 to 78.
    /// A million seconds would lead far below zero but stop at 10, and 140 is cut to 100.
    /// </summary>
    [Theory]
    [InlineData(80, 599, 80)]
    [InlineData(80, 1500, 78)]
    [InlineData(80, 1_000_000, 10)]
    [InlineData(140, 0, 100)]
    public void ConcentrationFadesWithinItsLimits(int last, double seconds, int now) =>
        Assert.Equal(now, UniversityRules.Concentration(new() { concentrationMin = 10, concentrationMax = 100 }, last, seconds, 600));

    /// <summary>
    /// Asks the current user each time, so it gives the new model after a reload; one kept from
    /// before would be out of date.
    /// </summary>
    private static AvatarModel Person(int id) => Game.User.Avatars.FindByID(id)!;

    /// <summary>In a town of high rank, whose people have finished their work and are far from retiring.</summary>
    private void ComeAnHourBeforeTheDoorsClose()
    {
        // The saved town has to be changed before EnterTown loads it.
        ChangeTown(static town =>
        {
            var status = town["user"]!["status"]!;
            (status["mstRankId"], status["rankPoint"], status["expPoint"]) = (22, 2200, 6700);
            town["user"]!["notification"] = new JsonObject { ["exam"] = true };
            var people = town["avatars"]!;
            (people[0]!["birthday"], people[1]!["birthday"]) = ("2024-12-13T09:36:00+00:00", "2024-12-13T09:36:00+00:00");
            // Chosen by place in the list, which must agree with the ids of Genius and Dreamer
            // above.
            Able(people[4]!, 95, 95, 95);
            Able(people[3]!, 20, 1, 1);
        });
        // Goes to ten o'clock local time on the next day: from 15:30 that is 34 - 15.5 = 18.5
        // hours. The eight hours of the reload then lead to about 18:00, whatever the time at the
        // start.
        Host.Skip(TimeSpan.FromHours(24 + 10) - Host.Time.GetLocalNow().TimeOfDay);
        EnterTown();
        Reload(TimeSpan.FromHours(8));
        Player.WaitUntil(static () => Person(Genius).IsAvailable && Person(Dreamer).IsAvailable, "Free hands");

        static void Able(JsonNode avatar, int vitality, int intelligence, int charm) =>
            (avatar["ability"]!["vitality"], avatar["ability"]!["intelligence"], avatar["ability"]!["charm"]) = (vitality, intelligence, charm);
    }

    private void Choose(int id)
    {
        // A candidate's page may still cover the list, so it must be gone before the name is
        // tapped.
        Player.WaitUntil(() => Scenes.FindFirst<UniversityAvatarPage>() is null && Player.Sees("0000_LearnerItem"), "The list");
        Player.Tap(Person(id).name);
    }

    private void Enter(int id)
    {
        Choose(id);
        Player.Tap("item0001");
        Look("university-choice");
        Player.Tap("examinationButton");
        Player.Tap("okButton");
        // In these tests Genius enters first, and a message on the entry limit follows. The money
        // window must have ended before the second okButton is tapped, so that the tap meets the
        // message.
        if (id == Genius)
        {
            Player.WaitFor(Localization.Get("SelectUniversityView.EntryLimit.Message"));
            Player.WaitForEnd("ButlerUseMoneyWindow");
            Player.Tap("okButton");
        }

        // The list of entries and the avatar's own state are both awaited, as callers read either.
        Player.WaitUntil(() => Intakes.ExistEntryingAvatar(Person(id)) && Person(id).IsBusy, "The entry");
    }

    private void CloseCutin(string name)
    {
        // TakeGift is called at every look, because a gift could hold up the announcement.
        Player.WaitUntil(() => { TakeGift(); return Player.Sees(name); }, name, 60);
        Host.RunFor(1.5);
        Player.Tap("closeButton");
        Player.WaitForEnd(name);
    }
}
