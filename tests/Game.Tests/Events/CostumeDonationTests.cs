/*
 * Plays one visit to the costume stall, from its lesson through a donation to a refusal a week
 * later. The town is prepared before entering, then the test taps through the stall's view as a
 * player would and compares the amount label, the player's points and the server's figures. The
 * steps build on each other: the costume and colour chosen early are the ones donated and, after
 * the bazaar, refused.
 */
namespace Marrowby.Tests;

public sealed class CostumeDonationTests : EventTest
{
    private static CostumeDonation Stall => FarmRoot.FixedObjects.Find<CostumeDonation>()!;

    private static string? Amount(SceneObject view) => Driver.TextOf(view.FindDeep("possesionAmountLabel")!);

    [Fact]
    public void ClothesAreGivenAwayByColourUntilTheBazaarEnds()
    {
        CalendarDay = 21;
        // Each lesson but this one is entered as already read, so the tap on the stall brings up
        // the explanation that ReadLesson waits for.
        ChangeTown(static town =>
        {
            var lessons = Enum.GetValues<SupplementalTutorialModel.Categories>().Where(static lesson => lesson != SupplementalTutorialModel.Categories.CostumeDonation);
            town["user"]!["supplementalTutorials"] = System.Text.Json.JsonSerializer.SerializeToNode(lessons.Select(static lesson => new { category = (int)lesson }));
        });
        EnterInTheMorning();
        IngameCamera.Instance.Object.Position = Stall.Object.Position with { Z = IngameCamera.Instance.Object.Position.Z };
        Host.RunFor(1);
        Look("stall");
        Stall.OnTap(isHome: true);
        ReadLesson("bazaar");
        var view = Player.WaitFor("CostumeDonationView");
        Player.Tap("donateButton");
        // With no costume chosen yet, donating only brings the error message.
        Player.WaitFor(Localization.Get("CostumeDonationView.Error.Message"));
        Player.Tap("okButton");
        Player.WaitForEnd("okButton");

        var cell = view.GetComponentsInChildren<CostumeDonationListItem>().First();
        // The two kinds of points are added up, so the check at the end holds whichever of them
        // the donation raises.
        var (costume, before) = (cell.CostumeItemModel, Game.User.ExpPoint + Game.User.RankPoint);
        var color = costume.ItemTuples.First(static tuple => tuple.Amount > 0).Color;
        var held = costume.AmountOfColor(color);
        Player.Tap(cell.Object);
        Player.WaitFor("CostumeColorPicker");

        // A press on the ground of the list lets go of the choice.
        var ground = cell.GetComponentInParent<ScrollView>()!.Object.Parent!.GetComponent<TouchBox>()!.Bounds;
        Player.TapAt(WidgetRoot.WorldToScreen(new System.Numerics.Vector2(ground.Right - 0.1f, ground.Bottom + 0.1f)));
        Player.WaitForEnd("CostumeColorPicker");
        Player.Tap(cell.Object);
        Player.WaitFor("CostumeColorPicker");
        Host.RunFor(0.5);
        Player.Tap(Player.WaitFor("CostumeColorPicker").GetComponentsInChildren<CostumeColorPickerItem>().First(item => item.ItemTuple.Color.Id == color.Id).Object);
        Assert.Equal($"{held}", Amount(view));
        // The amount starts at all that is held, so plus can't raise it.
        Player.Tap("plusButton");
        Assert.Equal($"{held}", Amount(view));
        // One tap more than needed shows the lower limit: with 3 held the label goes 3, 2, 1 and
        // stays at 1.
        for (var i = 0; i < held; i++)
        {
            Player.Tap("minusButton");
        }

        Assert.Equal("1", Amount(view));
        Look("bazaar");
        Player.Tap("donateButton");
        Player.WaitFor("CostumeDonationConfirmWindow");
        Look("bazaar-confirm");
        Player.Tap("okButton");
        Player.WaitUntil(() => costume.AmountOfColor(color) == held - 1, "The donation");
        Host.RunFor(3);
        // One piece given is one point, and the label falls back to 0 as nothing is chosen any
        // more.
        Assert.Equal((before + 1, "0"), (Game.User.ExpPoint + Game.User.RankPoint, Amount(view)));
        AssertServerAgrees();
        CloseWindows();

        ComparesBooks = false; // A party comes home in that week, and has learned something.
        Host.Skip(TimeSpan.FromDays(7));
        Refusal(CostumeDonationModel.Donate(costume.MstCostume.Id, color.Id, 1));
    }
}
