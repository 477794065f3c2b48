using System.Numerics;

namespace Marrowby.Tests;

/// <summary>
/// Plays on through whatever greets the player. It leaves screens by touch and back key only, because a screen that answers
/// neither has trapped the player.
/// </summary>
internal sealed class Guide(Driver player, HeadlessHost host, List<string> complaints)
{
    private static readonly Vector2 anywhere = new(300, 300);

    private readonly List<string> greetings = [];

    /// <summary>What leads on in the screens that greet a player, the most decisive first.</summary>
    private static string[] WaysOn =>
    [
        "closeObject", "maleButton", "adoptButton", Localization.Get("InheritSelectView.ComfirmOk"), "rightPagerButton", "rightPager", "receiveButton",
        "okButton", Localization.Get("Common.ConfirmWindow.Default.OK"), "closeButton", "tapArea",
    ];

    /// <summary>The day or case that a failure names.</summary>
    public string When { get; set; } = "";

    /// <summary>Called with the number and the name of each screen, when it is seen first.</summary>
    public Action<int, string>? Seen { get; set; }

    /// <summary>Reads and closes everything, until the town has been left to the player for some seconds.</summary>
    public void GetFree()
    {
        var calm = 0;
        GoOnUntil(
            () => (calm = IngameController.Instance?.Loaded == true && IngameController.IsNormalState && SequenceManager.Instance.Empty ? calm + 1 : 0) > 5,
            "Freedom",
            static _ => true);
        Assert.True(GestureInput.Current is { Object.IsActive: true } && WidgetEvents.IsEnabled, $"The town doesn't answer: {When}");
        Assert.True(player.Sees(SceneContext.IsHome ? "shopButton" : "homeButton"), $"The HUD is missing: {When}");
        greetings.Clear();
    }

    /// <summary>Looks at some of what there is to see, and no further.</summary>
    public void GoOn(int turns) => GoOnUntil(() => turns-- <= 0, "Anything", static _ => true);

    public void GoOnUntil(Func<bool> isThere, string what, Predicate<BaseUI> isInTheWay)
    {
        for (var turn = 0; ; turn++)
        {
            host.RunFor(0.5);
            Assert.True(complaints.Count == 0, $"{When}: {string.Join("\n", complaints.Take(2))}");
            Assert.True(turn < 300, $"{what} did not come, {When}, after {string.Join(", ", greetings.TakeLast(4))}. On the screen: {Driver.Describe()}");
            if (Scenes.FindFirst<LoginBonusView>() is not null)
            {
                // The maid waits for a tap on the locked screen.
                player.TapAt(anywhere);
            }

            if (!UIManager.Exist || UIManager.Instance.IsLocked)
            {
                continue;
            }

            if (isThere())
            {
                return;
            }

            if (UIManager.Instance.RootNavigationController.TopUI is { IsAnimating: false } top && isInTheWay(top))
            {
                GoOn(top);
            }
        }
    }

    private void GoOn(BaseUI screen)
    {
        if (greetings.LastOrDefault() != screen.Object.Name)
        {
            greetings.Add(screen.Object.Name);
            Seen?.Invoke(greetings.Count, screen.Object.Name);
        }

        var parts = screen.Object.GetComponentsInChildren<Widget>().Select(static widget => widget.Object).ToList();
        if (WaysOn.SelectMany(name => parts.Where(part => part.Name == name || Driver.TextOf(part) == name)).FirstOrDefault(CanBeTouched) is { } way)
        {
            player.Tap(way);
            return;
        }

        player.Press(Key.Escape);
        if (screen.IsAlive() && !screen.IsAnimating)
        {
            player.TapAt(anywhere);
        }

        static bool CanBeTouched(SceneObject part) => WidgetEvents.Pick(Driver.PointOf(part))?.Object is { } hit && (hit.IsWithin(part) || part.IsWithin(hit));
    }
}
