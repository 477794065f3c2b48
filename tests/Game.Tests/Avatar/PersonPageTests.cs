/*
 * Walks through the windows about people: the house's list, a person's page, relatives, wardrobe,
 * tonics and sorting. Each test enters the town, opens a window by a tap or directly, and acts on
 * it as a player would. `Wait` stands between the steps, since windows open and close with
 * animations and a view is needed before it can be used. Results are read from the model as well
 * as from the screen.
 */
using System.Text.Json.Nodes;
using R3;

namespace Marrowby.Tests;

/// <summary>The way from the house to the page of each family member, and what can be done there.</summary>
public sealed class PersonPageTests : TownFacilityTest
{
    [Fact]
    public void TheHouseShowsTheFamilyAndEverybodyHasAPage()
    {
        EnterTown();
        var family = AvatarManager.Instance.Workers;
        Facilities.FindAll<MyHouseFacility>()[0].OnTap(isHome: true);
        var list = Wait<AvatarListView>();
        List<AvatarListItem> people = [];
        // The items may come later than the list itself, so they are fetched again until there are
        // some.
        Player.WaitUntil(() => (people = list.GetComponentsInChildren<AvatarListItem>()).Count > 0, "The family");
        Assert.Equal(family.Count, people.Count);
        Wait<AvatarListWindow>();
        Player.Tap(people[0].Object.Name);
        var page = Wait<AvatarWidgetView>();
        // The figure gets ready after the page has opened; the picture taken below should show it.
        Player.WaitUntil(() => page.SwitchWidget.Object.GetComponentInChildren<UIAvatarView>()!.IsReady, "The figure");
        Assert.True(Player.Sees(family.FamilyHead!.name));
        Assert.True(Player.Sees(string.Format(Localization.Get("Common.Avatar.Number"), family.Count)));

        Look("person");
        Player.Tap("rightButton");
        // The first page was the head's, so one step to the right must lead to somebody else.
        Assert.False(page.OperationWidget.Avatar.IsHead);
        Player.Tap("familyButton");
        Wait<FamilyListWindow>();
        Player.Host.RunFor(2);
        Look("relatives");
        Player.Tap("ownerButton");
        var owner = Wait<OwnerInfoWindow>();
        Look("owner");
        Assert.True(Player.Sees("otherVisitButton"));
        owner.Close();
        // Closing takes time. The next tap should meet the family's window alone.
        Player.WaitUntil(() => owner.IsDestroyed, "The owner's end");
        Player.Tap("closeButton");
        Player.WaitUntil(static () => Scenes.FindFirst<FamilyListWindow>() is null, "The family's end");
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ClothesAreTriedOnBeforeTheyAreWorn()
    {
        EnterTown();
        // Somebody on a voyage is passed over.
        var avatar = AvatarManager.Instance.Workers.Find(static one => !one.IsVoyaging)!;
        AvatarWindow.Present(view => view.InitializeForMyHouse(avatar, [avatar]));
        Wait<AvatarWidgetView>();
        Player.Tap("changeClothesButton");
        var wardrobe = Wait<ChangeClothesView>();
        ChangeClothesItem? other = null;
        // Looks for clothes other than those worn, as only they can show a change.
        Player.WaitUntil(() => (other = wardrobe.Object.GetComponentsInChildren<ChangeClothesItem>().Find(item => item.CostumeItem.MstCostume.Id != avatar.costume.mstCostumeId)) is not null, "Other clothes");
        var (costume, worn) = (other!.CostumeItem.MstCostume, avatar.costume.mstCostumeId);
        other.OnChoose();
        var picker = Wait<CostumeColorPicker>();
        // Picks a colour of which the player owns at least one.
        picker.SelectAt(picker.IndexOf(static tuple => tuple.Amount > 0));
        // Trying on changes only the view; the model keeps the old clothes until `decideButton` is
        // tapped.
        Assert.Equal(worn, avatar.costume.mstCostumeId);
        Look("clothes", 1.5);
        Player.Tap("decideButton");
        Player.WaitUntil(() => avatar.costume.mstCostumeId == costume.Id, "The new clothes");
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ATonicStaysChosenUntilTheLastOneIsDrunk()
    {
        const int tonic = 521;
        // The town is changed before it is entered. Tonics already there are removed first, so
        // that there are exactly two.
        ChangeTown(static town =>
        {
            var items = town["items"]!.AsArray();
            items.RemoveAll(static item => (int)item!["mstItemId"]! == tonic);
            items.Add(new JsonObject { ["mstItemId"] = tonic, ["amount"] = 2 });
        });
        EnterTown();
        var avatar = AvatarManager.Instance.Workers[0];
        AvatarWindow.Present(view => view.InitializeForMyHouse(avatar, [avatar]));
        Player.Tap("useItemButton");
        var window = Wait<UsePowerUpItemWindow>();
        window.OnAbilityTab();
        var cell = window.GetComponentsInChildren<UseAvatarPowerUpItem>().Single(static one => one.Model.mstItemId == tonic);
        Host.RunFor(0.2);
        Player.Tap(cell.Object);
        Look("tonic");
        // The cell is tapped only once, before the loop. The second round works only if the tonic
        // is still chosen after the first.
        for (var i = 0; i < 2; i++)
        {
            var before = avatar.ability.Vitality;
            Player.Tap("useButton");
            Player.Tap("okButton");
            // Waits for the confirmation to go as well, so that the next round's tap doesn't come
            // while it is still open.
            Player.WaitUntil(() => avatar.ability.Vitality > before && Scenes.FindFirst<ConfirmWindow>() is null, "More strength");
        }

        Look("tonic-drunk");
        Assert.True(cell.IsDestroyed);
        // With the last tonic gone, its cell disappears and there is nothing left to use.
        Assert.False(Player.WaitFor("useButton").GetComponent<Button>()!.Enabled);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void PeopleAreOrderedByWhatThePlayerChooses()
    {
        EnterTown();
        // Stays null until the window publishes an order, which tells whether a tap on
        // `sortButton` had any effect.
        List<AvatarModel>? sorted = null;
        var window = UIManager.Instance.PresentUI<AvatarSortWindow>();
        window.Initialize([.. AvatarManager.Instance.Workers], "TradeShipAvatarSortView");
        window.OnSortObservable.Subscribe(people => sorted = people);
        Wait<AvatarSortWindow>();
        Player.Tap(Localization.Get("Common.Avatar.Ability.Vitality"));
        Player.Tap("sortButton");
        // An ability without a direction isn't enough: nothing is published yet.
        Assert.Null(sorted);
        Player.Tap("descendButton");
        Look("sort");
        Player.Tap("sortButton");
        Player.WaitUntil(() => sorted is not null && window.IsDestroyed, "The order");
        // Only the values are compared, so people with equal vitality may come in either order.
        Assert.Equal(sorted!.Select(static avatar => avatar.ability.Vitality).OrderDescending(), sorted!.Select(static avatar => avatar.ability.Vitality));
    }

    /// <summary>
    /// Finds a window or view that is open and at rest, and returns the very one that met the
    /// condition. The type's name tells what was awaited.
    /// </summary>
    private T Wait<T>()
        where T : BaseUI
    {
        T? found = null;
        Player.WaitUntil(() => (found = Scenes.FindFirst<T>()) is { IsOpen: true, IsAnimating: false }, typeof(T).Name);
        return found!;
    }
}
