/*
 * Drives the ways in which people leave or join the household: a head who hands over by choice or
 * by age, a worker who retires, an heir who comes from school, and an adopted child. Most tests
 * enter the town, bring about the situation by a tap or an early birthday, and then step through
 * the windows with Watch. Watch closes cut-ins and the butler's messages while it polls, so a test
 * names just the windows that need an answer. Tests that change ages do so after EnterTown, on the
 * running model.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Model;

namespace Marrowby.Tests;

/// <summary>The family says good-bye, finds a new head, and takes children in.</summary>
public sealed class RetirementTests : TownFacilityTest
{
    /// <param name="clothes">Pieces of the head's costume that lie in the cabin, which has room for 25 and keeps some of it for the tailor.</param>
    /// <param name="others">Pieces of another one.</param>
    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(19, 0, false)]
    [InlineData(20, 0, true)]
    [InlineData(0, 24, false)]
    [InlineData(0, 25, true)]
    public void TheHeadHandsTheHouseDown(int clothes, int others, bool isSold)
    {
        // The town is changed before it is entered, so the cabin's contents are loaded like any
        // others. The costume comes from the first avatar in the list, which the assertions at the
        // end take to be the head.
        ChangeTown(town =>
        {
            var costume = town["avatars"]![0]!["costume"]!;
            var worn = (int)costume["mstCostumeId"]!;
            // The other costume must differ from the worn one, so that its pieces fill the cabin
            // without counting as the same kind.
            var other = BuiltContent.Master.Mst.costumes.First(row => row.rarity > 0 && row.id != worn);
            town["costumes"] = new JsonArray(Pieces(worn, (int)costume["mstCostumeColorId"]!, clothes), Pieces(other.id, other.colors[0], others));

            static JsonObject Pieces(int costume, int color, int amount) => new()
            {
                ["mstCostumeId"] = costume,
                ["colors"] = new JsonArray(new JsonObject { ["mstCostumeColorId"] = color, ["amount"] = amount }),
            };
        });
        EnterTown();
        // Head, rank and money are kept from before the handover, since the head is gone from the
        // household by the time they are compared.
        var (head, rank, money) = (Game.User.Avatars.FamilyHead!, Game.User.RankPoint, Game.User.Money);
        OpenPageOf(head);
        Player.Tap("retireButton");
        Watch(static () => Scenes.FindFirst<RetireConfirmWindow>() is { IsAnimating: false }, "The question");
        Player.Tap("okButton");
        Watch(static () => Scenes.FindFirst<InheritSelectView>() is { IsAnimating: false }, "The choice");
        // No candidate is tapped, so the test expects the view to have the first inheritable
        // worker selected when it opens.
        var heir = AvatarManager.Instance.Workers.CollectInheritable()[0];
        Player.WaitUntil(static () => Scenes.FindFirst<InheritSelectView>()!.GetComponentsInChildren<AvatarPanel>().TrueForAll(static panel => panel.IsReady), "Their pictures");
        Look("heir");
        Player.Tap(Localization.Get("InheritSelectView.ComfirmOk"));
        Watch(static () => Scenes.FindFirst<ConfirmWindow>() is { IsAnimating: false }, "The last question");
        Scenes.FindFirst<ConfirmWindow>()!.OnOKButtonClicked();
        // The rank points have to rise as well, so the wait covers the reward and not just the
        // change of head.
        Watch(() => Game.User.Avatars.FamilyHead == heir && Game.User.RankPoint > rank, "The new head");
        Watch(static () => SequenceManager.Instance.Empty, "The end");
        Assert.False(Game.User.Avatars.ExistsAvatar(head));
        // The costume goes to the cabin or is sold for its kiosk price. With 19 pieces of its own
        // kind it becomes the 20th and is kept, with 20 it is sold; with 24 of another kind it
        // becomes the 25th piece and is kept, with 25 it is sold.
        var price = isSold ? MstProduct.FindByMstCostume(head.costume.Mst)!.KioskDefaultMoney : 0;
        Assert.Equal((isSold ? clothes : clothes + 1, money + price), (Game.User.Costumes.FindByMstCostume(head.costume.Mst).TotalAmount, Game.User.Money));
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// Looking at a candidate's page in the middle of a forced choice must lead back to the choice,
    /// and the handover must still work from there.
    /// </summary>
    [Fact]
    public void WhoHasReadAboutAnHeirStillHasToChooseOne()
    {
        EnterTown();
        var head = Game.User.Avatars.FamilyHead!;
        // GameYear converts years of age into seconds, and the half year puts the head clearly
        // past the limit instead of right on it.
        head.birthday = GameTime.Now.AddSeconds(-(LifeStages.RetireAgeMax + 0.5) * Game.Config.GameYear);
        Watch(static () => Scenes.FindFirst<InheritSelectView>() is { IsAnimating: false }, "The choice");
        Player.Tap(Localization.Get("AvatarAbilityWidget.Clarify"));
        Watch(static () => Scenes.FindFirst<AvatarWidgetView>() is { IsAnimating: false }, "The heir's page");
        Scenes.FindFirst<AvatarWidgetView>()!.OnCloseButtonClicked();
        // Both conditions are needed: the page must be gone and the choice must be standing still
        // before the next tap.
        Watch(static () => Scenes.FindFirst<AvatarWidgetView>() is null && Scenes.FindFirst<InheritSelectView>() is { IsAnimating: false }, "The choice again");
        Player.Tap(Localization.Get("InheritSelectView.ComfirmOk"));
        Watch(static () => Scenes.FindFirst<ConfirmWindow>() is { IsAnimating: false }, "The last question");
        Scenes.FindFirst<ConfirmWindow>()!.OnOKButtonClicked();
        Watch(() => Game.User.Avatars.FamilyHead is { } heir && heir != head, "The new head");
        Watch(static () => SequenceManager.Instance.Empty, "The end");
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// Graduating and inheriting overlap here: the pupil has finished the course but is still tied
    /// to the school when the new role arrives. The figure must come out and walk to the head's
    /// place.
    /// </summary>
    [Fact]
    public void APupilWhoInheritsOnTheWayHomeDoesNotVanishInTheHouse()
    {
        ComparesBooks = false; // The server hears neither of the price of the course nor of the new head.
        EnterTown();
        var (head, school) = (Game.User.Avatars.FamilyHead!, Facilities.Find<SchoolFacility>()!);
        // The heir must not be the head already, and must be someone the school accepts.
        var heir = Worker(static avatar => !avatar.IsHead && SchoolFacility.CanGotoSchool(avatar));
        school.OnGoSchool(heir, MstSkillCurriculum.FindByNextLevelCurriculum(Skill.Type.Farming, heir.skill.GetSkillLevelInType(Skill.Type.Farming))!);
        // The course is cut short only once the pupil is entering the building, as that is the
        // moment the test is about.
        Player.WaitUntil(() => school.StudentOf(heir)?.Object.GetComponent<AvatarControl>() is { ComStatus: ComStatus.EnterFacility }, "The way to school", 90);
        school.StudentOf(heir)!.ForceGraduate(0, static (_, _) => { });
        Player.WaitUntil(() => school.StudentOf(heir) is { Graduated: true }, "The end of the course");
        // Makes sure that the awkward state has really been reached; if the figure had already
        // left the school, the rest would prove nothing.
        Assert.Equal(school, AvatarManager.Avatars.FindByID(heir.id)!.TileObject);
        AvatarManager.Instance.Inherit(head, heir, needHandoff: false, newAdopted: false, null);
        // The figure is looked up anew by id at each poll. It has to be free of any building,
        // waiting, and less than 1 away from the head's place.
        Watch(() => AvatarManager.Avatars.FindByID(heir.id) is { TileObject: null, ActStatus: ActionStatus.Wait } figure
            && Vector2.Distance(figure.Position, AvatarManager.Instance.WaitPointForHead) < 1, "The head's place");
        Assert.Equal(heir, FarmRoot.Instance.CommandableAvatar!.ModelData);
    }

    /// <summary>
    /// A worker past the age limit leaves without any question to answer, unlike the head, whose
    /// successor has to be chosen.
    /// </summary>
    [Fact]
    public void WhoeverIsOldEnoughRetires()
    {
        EnterTown();
        // The head is left out because that would open the choice of an heir, and so is anyone on
        // a voyage.
        var old = AvatarManager.Instance.Workers.Find(static avatar => avatar is { IsHead: false, IsVoyaging: false })!;
        old.birthday = GameTime.Now.AddSeconds(-(LifeStages.RetireAgeMax + 0.5) * Game.Config.GameYear);
        Watch(() => !Game.User.Avatars.ExistsAvatar(old), "The good-bye");
        Watch(static () => SequenceManager.Instance.Empty, "The end");
    }

    [Fact]
    public void AHeadWhoIsTooOldGoesOnlyWhenAnHeirIsChosen()
    {
        EnterTown();
        var head = Game.User.Avatars.FamilyHead!;
        head.birthday = GameTime.Now.AddSeconds(-(LifeStages.RetireAgeMax + 0.5) * Game.Config.GameYear);
        // IsOpen is checked along with IsAnimating, so a view that stands still but isn't open
        // doesn't count.
        Watch(static () => Scenes.FindFirst<InheritSelectView>() is { IsOpen: true, IsAnimating: false }, "The choice");
        Player.Tap(Localization.Get("AvatarAbilityWidget.Clarify"));
        Watch(static () => Scenes.FindFirst<AvatarWidgetView>() is { IsOpen: true, IsAnimating: false }, "The page of a candidate");
        Scenes.FindFirst<AvatarWidgetView>()!.OnCloseButtonClicked();
        // The page has to be gone before the choice is confirmed, so that the tap reaches the view
        // beneath it.
        Player.WaitForEnd("AvatarWidgetView");
        Player.Tap(Localization.Get("InheritSelectView.ComfirmOk"));
        Player.Tap("okButton");
        // The pattern also rejects a moment without any head, which would otherwise pass as a
        // change.
        Watch(() => Game.User.Avatars.FamilyHead is { } heir && heir != head, "The new head");
        Watch(static () => SequenceManager.Instance.Empty, "The end");
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// Takes the way through the house, the list of the family and the offered children to the
    /// payment, then checks that crystals were spent and one person was added.
    /// </summary>
    [Fact]
    public void AChildIsTakenIntoTheFamily()
    {
        EnterTown();
        var (family, crystals) = (Game.User.Avatars.Count, Game.User.Crystal);
        Facilities.FindAll<MyHouseFacility>()[0].OnTap(isHome: true);
        Watch(static () => Scenes.FindFirst<AvatarListView>() is { IsOpen: true, IsAnimating: false }, "The family");
        Player.Tap(Localization.Get("AvatarListView.Adopt"));
        Watch(static () => Scenes.FindFirst<AdoptedChildItem>() is not null, "Children");
        Player.Tap(Localization.Get("AdoptedChildSelectView.Take"));
        Watch(static () => Scenes.FindFirst<ButlerUseCrystalWindow>() is { IsAnimating: false }, "The price");
        Scenes.FindFirst<ButlerUseCrystalWindow>()!.OnOKButtonClicked();
        Watch(() => Game.User.Avatars.Count == family + 1, "The child");
        Watch(static () => SequenceManager.Instance.Empty, "The end");
        Assert.True(Game.User.Crystal < crystals);
        // The new child is expected at the end of the list, so the last entry is the one whose
        // origin is checked.
        Assert.Equal(AvatarModel.Origin.Adopted, Game.User.Avatars[^1].origin);
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// The list given to the page holds this avatar alone, so there is nobody else to page to.
    /// </summary>
    private static void OpenPageOf(AvatarModel avatar) => AvatarWindow.Present(view => view.InitializeForMyHouse(avatar, [avatar]));

    /// <summary>Closes what only tells something, until there is what the test waits for.</summary>
    private void Watch(Func<bool> until, string what) => Player.WaitUntil(
        () =>
        {
            (Scenes.FindFirst<CutinWindowBase>() is { IsAnimating: false } cutin ? cutin : null)?.OnCloseButtonClicked();
            // A message that is still opening or closing is left for a later poll.
            if (Scenes.FindFirst<ButlerMessagePopup>() is { IsOpen: true, IsAnimating: false } butler)
            {
                butler.OnCloseButttonTap();
            }

            // The condition is asked after the closing, so it sees the state that this poll has
            // left behind.
            return until();
        },
        what,
        90);
}
