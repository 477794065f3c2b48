/*
 * Opens the windows for the family and its clothes in a running town and checks what they show and
 * remember. Each test enters the town, presents a window through UIManager, waits until it is
 * there and then reads its components or taps on it. Host moves the time on, and after a scroll or
 * a change of state some of it has to pass before the cards are read. Two tests fill the lists
 * with the forty people from LargeFamily, far more than there are cards to show them.
 */
namespace Marrowby.Tests;

/// <summary>The list of the family and the cabin with their clothes.</summary>
public sealed class FamilyScreenTests : FamilyTest
{
    private const int House = 1;

    [Fact]
    public void ASpareRoomCountsUntilItsLastSecond()
    {
        EnterWithDaughter(change: static town =>
        {
            town["facilities"]!.AsArray().Single(static facility => (int)facility!["mstFacilityId"]! == House)!["capacity"] = 6;
            // The extra room ends at this moment, so the game's clock has to stand before it at
            // first, and the hour skipped below has to bring it there.
            town["user"]!["timer"]!["houseExpandUntil"] = "2025-01-01T13:00:00+00:00";
        });
        var bonus = Game.Config.HouseBonusExpansion.amount;
        UIManager.Instance.PresentUI<AvatarListWindow>();
        var list = Await<AvatarListView>();
        var count = list.GetComponentInChildren<AvatarListAdultTab>()!.GetComponentInChildren<Label>()!;
        Player.WaitFor("RemainTime");
        Look("list-spare-room");
        Assert.Contains($"+{bonus}", count.Text);
        Assert.True(Player.Sees("adoptedChildButton"));

        Host.Skip(TimeSpan.FromHours(1));
        // The countdown vanishes when the room expires. Only then may the bonus and the button for
        // adopting be gone, without the window being opened again.
        Player.WaitForEnd("RemainTime");
        Look("list-full");
        Assert.DoesNotContain("+", count.Text);
        Assert.False(Player.Sees("adoptedChildButton"));
        Player.Tap("childTab");
        Look("list-children");
        Assert.Equal(AvatarManager.Instance.Unworkers.Count, list.GetComponentsInChildren<AvatarListItem>().Count);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ALongRowOfRelativesBeginsWhereThePersonStands()
    {
        EnterWithDaughter();
        var family = Game.User.Avatars;
        var window = UIManager.Instance.PresentUI<FamilyListWindow>();
        window.Initialize(family.Find(static one => one is { fatherId: not null, spouseId: not null })!, family);
        Await<FamilyListWindow>();
        Look("relatives-many", 2);
        var relatives = window.GetComponentsInChildren<FamilyListItem>();
        // FindIndex gives -1 if nobody is selected, so the 3 proves both that the person is marked
        // and that three relatives come before.
        Assert.Equal((9, 3), (relatives.Count, relatives.FindIndex(static one => one.Selected)));
        // The row has to open already scrolled by a third of its range; anything from about 0.28
        // to 0.38 passes.
        Assert.Equal(2 / 6f, window.GetComponentInChildren<ScrollView>()!.DragAmount.X, 0.05f);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ColoursFoldAwayAtASecondTapOrAPressBesideTheCells()
    {
        EnterWithDaughter();
        UIManager.Instance.PresentUI<InventoryWindow>("CostumeWindow", null);
        var cell = Await<CostumeView>().GetComponentsInChildren<ChangeClothesItem>()[0].Object;
        // The points are taken before any colours are open: the cell itself, the same height in
        // the middle of the list, and the middle at the height of the toggle.
        var (there, middle) = (Driver.PointOf(cell), Driver.PointOf(Player.WaitFor("costumeList")).X);
        foreach (var place in new[] { there, there with { X = middle }, new(middle, Driver.PointOf(Player.WaitFor("maleToggle")).Y) })
        {
            Player.Tap(cell);
            Player.WaitUntil(static () => Scenes.FindFirst<CostumeColorPicker>() is { IsOpen: true, IsAnimating: false }, "The colours");
            Look("cabin");
            Player.TapAt(place);
            // The colours must be gone before the next round, or its first tap on the cell would
            // fold them away instead of opening them.
            Player.WaitUntil(static () => Scenes.FindFirst<CostumeColorPicker>() is null, "The end of the colours");
        }

        Scenes.FindFirst<CostumeView>()!.OnChangeClothesButton();
        // Changing clothes asks for a person first; only the decision there leads on to
        // ChangeClothesView.
        Await<AvatarSelectWindow>();
        Look("choice", 2);
        Player.Tap("decideButton");
        Await<ChangeClothesView>();
        Assert.Empty(Complaints);
    }

    [Fact]
    public void AFewCardsShowALargeFamilyAndRememberWhoIsChosen()
    {
        EnterWithDaughter();
        var people = LargeFamily();
        List<AvatarModel> sent = [];
        var window = UIManager.Instance.PresentUI<AvatarSelectWindow>(choice => choice.ReceiveSettingsWithoutEvent("", AvatarSelectWindow.DisplayNumType.None, people, null, 3));
        window.onDecide = sent.AddRange;
        Await<AvatarSelectWindow>();
        var row = window.GetComponentInChildren<ScrollView>()!;
        Assert.Equal(["0"], Chosen());

        row.SetDragAmount(1, 0);
        Host.RunFor(0.2);
        // Card 0 has been scrolled away. Nobody is marked now, which shows that a reused card
        // doesn't carry the mark over to somebody else.
        Assert.Empty(Chosen());
        Player.Tap("39");
        Look("choice-last");
        Assert.Equal(["39"], Chosen());

        row.SetDragAmount(0, 0);
        Host.RunFor(0.2);
        // Back at the start, 0 is marked again although 39 was chosen in between, so the choice
        // belongs to the person and not to the card.
        Assert.Equal(["0"], Chosen());
        // Inactive cards count too: fewer than 12 objects have to do for 40 people.
        Assert.True(window.GetComponentsInChildren<AvatarSelectItem>(includeInactive: true).Count < 12);
        Player.Tap("decideButton");
        Player.WaitUntil(() => sent.Count > 0, "The choice");
        Assert.Equal(["0", "39"], sent.Select(static avatar => avatar.name));
        Assert.Empty(Complaints);

        // Sees just the active cards, so somebody chosen but out of sight is missing here while
        // still being sent at the end.
        IEnumerable<string> Chosen() => window.GetComponentsInChildren<AvatarSelectItem>().Where(static card => card.IsSelect).Select(static card => card.Avatar.name);
    }

    [Fact]
    public void TheListOfALargeFamilyIsFoundAgainWhereItWasLeft()
    {
        EnterWithDaughter();
        // The forty have to be among the workers before the window is presented, so that the list
        // is long enough to scroll.
        AvatarManager.Instance.Workers.AddRange(LargeFamily());
        UIManager.Instance.PresentUI<AvatarListWindow>();
        var list = Await<AvatarListView>();
        Host.RunFor(1);
        var rows = list.GetComponentInChildren<UIMultiColumnRollScrollView>()!;
        rows.SetDragAmount(0, 0.5f);
        Host.RunFor(0.2);
        var before = Names();
        list.Suspend(false);
        Host.RunFor(0.2);
        list.Resume(false);
        Host.RunFor(0.2);
        // The position alone wouldn't do: the rows must also be filled with the same people as
        // before.
        Assert.Equal(0.5f, rows.DragAmount.Y, 0.01f);
        Assert.Equal(before, Names());

        // Sorted, so that it matters who is shown and not in which order the reused rows hang
        // below the list.
        List<string> Names() => [.. list.GetComponentsInChildren<AvatarListItem>().Select(static item => item.Object.Name).Order()];
    }

    /// <summary>
    /// Copies the first five workers in turn, so at least five must exist. For i = 7 it is a clone
    /// of worker 2 with id 100007 and the name "7"; cloning keeps the real worker's id and name as
    /// they were.
    /// </summary>
    private static List<AvatarModel> LargeFamily() => [.. Enumerable.Range(0, 40).Select(static i =>
    {
        var somebody = AvatarManager.Instance.Workers[i % 5].Clone();
        (somebody.id, somebody.name) = (100000 + i, $"{i}");
        return somebody;
    })];
}
