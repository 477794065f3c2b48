/*
 * Plays the two scenes about genes through the user interface, from the town and back to it. One
 * test buys a child other eyes and compares crystals and traits with those noted before; the other
 * leafs through the catalogue and checks which traits each button leaves on show. `WaitFor` holds
 * a test back until the scene's controller is current and loaded, because `DNACommon.Instance` is
 * read right after it. Both end in the town with no complaints.
 */
namespace Marrowby.Tests;

/// <summary>Scenes about looks: what runs in the family, and a child that gets other eyes.</summary>
public sealed class GeneSceneTests : FlowTest
{
    [Fact]
    public void AChildGetsOtherLooksForCrystals()
    {
        Enter();
        var child = AvatarManager.Instance.Unworkers[0];
        // Noted before the scene opens, the traits as a copy, so that the purchase can't change
        // what it is compared with.
        var (crystals, traits) = (Game.User.Crystal, child.trait.ToList());
        // The scene learns through this static field whom to show, so it is set before the move.
        AvatarManager.DNAManipulateAvatarId = child.id;
        IngameController.Instance!.MoveDNAManipulate();
        WaitFor<DNAManipulateController>();
        var scene = (DNAManipulate)DNACommon.Instance;
        // Beards are on offer for males only, so the button's presence must agree with the child.
        Assert.Equal(child.IsMale, Player.Sees(Localization.Get("DNA.Beard")));

        Player.Tap(Localization.Get("DNA.Eye"));
        // The eyes must be available and differ from those worn at index 1; choosing the same ones
        // would change nothing.
        var eyes = scene.Object.GetComponentsInChildren<DNATrait>().Find(trait => trait.IsAbvailable() && trait.MstData.Id != traits[1])!;
        eyes.OnClicked();
        Look("genes");
        Player.Tap(Localization.Get("DNAManipulate.Change"));
        Player.WaitUntil(static () => Scenes.FindFirst<DNAManipulateConfirmWindow>() is { IsAnimating: false }, "The question");
        Look("genes-confirm", 1.5);
        var marked = Scenes.FindFirst<DNAManipulateConfirmWindow>()!.GetComponentsInChildren<AfterDNAPartImage>()
            .Select(static part => part.GetComponentsInChildren<Picture>().Exists(static picture => picture.Object.Name == "changeMarker"));
        // The seven parts stand in the order of the trait list. Only the second, the eyes, has
        // changed and may carry a marker.
        Assert.Equal([false, true, false, false, false, false, false], marked);
        Player.Tap("okButton");
        WaitForTown();
        Assert.Equal(crystals - Game.Config.Price.manipulateTrait, Game.User.Crystal);
        // The person is looked up anew by id, and the eyes' shape is expected at index 1 of the
        // list.
        Assert.Equal(eyes.MstData.Id, Game.User.Avatars.FindByID(child.id!.Value)!.trait[1]);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void TheCatalogueShowsWhatRunsInTheFamily()
    {
        Enter();
        IngameController.Instance!.MoveDNAReference();
        WaitFor<DNAReferenceController>();
        var traits = DNACommon.Instance.Object.GetComponentsInChildren<DNATrait>();
        // The catalogue shows both kinds, traits that are available and traits that are not.
        Assert.Contains(traits, static trait => trait.IsAbvailable());
        Assert.Contains(traits, static trait => !trait.IsAbvailable());
        Player.Tap("femaleButton");
        Assert.False(Player.Sees(Localization.Get("DNA.Beard")));
        Player.Tap("hairButton");
        Player.Tap("specialHairButton");
        Look("catalogue-sets", 1.5);
        var sets = DNACommon.Instance.Object.GetComponentsInChildren<DNATrait>();
        // `Assert.All` passes on an empty list, so there must be something to check first.
        Assert.NotEmpty(sets);
        Assert.All(sets, static trait => Assert.True(trait.MstData.SetHair));
        Player.Tap("backHairButton");
        Look("catalogue", 1.5);
        // Sets have a button of their own and must not turn up again among the plain back hair.
        Assert.All(DNACommon.Instance.Object.GetComponentsInChildren<DNATrait>(), static trait => Assert.True(trait.MstData is { IsBackHairCategory: true, SetHair: false }));
        Player.Tap("backButton");
        WaitForTown();
        Assert.Empty(Complaints);
    }

    private void WaitFor<T>()
        where T : SceneController => Player.WaitUntil(static () => SceneController.Current is T { Loaded: true }, typeof(T).Name, 60);
}
