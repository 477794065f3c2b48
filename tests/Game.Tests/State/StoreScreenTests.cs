/*
 * Enlarges the barn and the silo through their windows, with the game's server booking each step.
 * The driver taps and waits for texts, and the expected capacity is worked out from the loaded
 * models. The steps build on each other: the barn grows with materials, then meets a level limit,
 * the silo grows with crystals, and at last the barn shows a charm.
 */
namespace Marrowby.Tests;

/// <summary>The barn, as a player uses it, with the real server behind it.</summary>
public sealed class StoreScreenTests : TownTest
{
    [Fact]
    public void ABarnGrowsWithMaterialsAndWithCrystals()
    {
        new SceneObject("Managers").AddComponent<StopWatchController>();
        UiTest.Open(Host, "");
        var player = new Driver(Host);
        OpenTown();
        var progress = Game.Load();
        RunUntil(() => !progress.IsLoading);
        var barn = Game.User.Facilities.Barn!;

        UIManager.Instance.PresentUI("BarnWindow");
        player.WaitFor($"{Game.User.Items.BarnCount()}/{barn.Capacity}");
        player.Tap("ひろげる");
        // Taken before the tap, because the barn's next expansion is another one afterwards.
        var room = barn.Capacity + barn.NextExpansion.SizeIncrease;
        // The materials must suffice, or the window would ask for crystals and the first half
        // would test the wrong way.
        foreach (var ingredient in barn.NextExpansion.Ingredients)
        {
            Assert.True(Game.User.Items.FindByMstID(ingredient.MstItemId).IsEnough(ingredient.Amount));
        }

        player.Tap("expandButton");
        player.Tap("はい");
        player.WaitFor($"{Game.User.Items.BarnCount()}/{room}");
        player.WaitForEnd("expandButton");

        player.Tap("ひろげる");
        player.WaitFor($"納屋は レベル{barn.NextExpansion.RequiredLevel}に なると ひろげられます。");
        // The next size needs a higher level, so the button must not lead to the question whether
        // to expand.
        player.Tap("expandButton");
        Assert.False(player.Sees("はい"));
        player.Tap("やめる");
        player.WaitForEnd("expandButton");

        var silo = Game.User.Facilities.Silo!;
        var crystals = Game.User.Crystal;
        // Taking away one material in memory leaves crystals as the way to enlarge the silo.
        Game.User.Items.FindByMstID(silo.NextExpansion.Ingredients[0].MstItemId).amount = 0;
        UIManager.Instance.CloseAllUI();
        player.WaitForEnd("納屋：");
        var window = UIManager.Instance.PresentUI("SiloWindow");
        // Taps wait until the window has stopped moving.
        player.WaitUntil(() => !window.IsAnimating, "The silo");
        room = silo.Capacity + silo.NextExpansion.SizeIncrease;
        player.Tap("ひろげる");
        player.Tap("expandButton");
        player.Tap("okButton");
        player.WaitFor($"{Game.User.Items.SiloCount()}/{room}");
        // The capacity alone wouldn't show what was paid with; the smaller number of crystals
        // does.
        Assert.True(Game.User.Crystal < crystals);

        // A charm that ends in a distant year doesn't tell its day.
        UIManager.Instance.CloseAllUI();
        player.WaitForEnd("サイロ：");
        // The charm is given in memory, and the window is opened afterwards so that it shows it.
        Game.User.ObtainTalisman(1);
        UIManager.Instance.PresentUI("BarnWindow");
        player.WaitFor("ずっと");
        Assert.Empty(Errors);
    }
}
