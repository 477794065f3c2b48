using System.Numerics;
using System.Text.Json;
using System.Text.RegularExpressions;
using Xunit.Abstractions;
using State = Marrowby.IngameController.SceneState.State;

namespace Marrowby.Tests;

/// <summary>
/// Whatever the player touches, and in whatever order, the game logs no error, never stays locked, always leads home, and its
/// figures are the server's. The output of a failed test lists all that the player did.
/// </summary>
public sealed partial class RandomPlayerTests(ITestOutputHelper output) : SeaTest
{
    /// <summary>How often the player acts, from the environment variable STEPS.</summary>
    private static readonly int Steps = int.Parse(Environment.GetEnvironmentVariable("STEPS") ?? "80", System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>Seconds after which a player would take the game for stuck.</summary>
    private const double LongestLock = 60;

    /// <summary>Seconds without a question to the server in which every window has come or gone, with all that belongs to it.</summary>
    private const double LongestMove = 6;

    /// <summary>Turns without anything new after which a player has seen it all.</summary>
    private const int LongestBoredom = 30;

    /// <summary>For how long the player closes the laptop. After half an hour the town is loaded anew.</summary>
    private static readonly TimeSpan[] absences =
        [TimeSpan.FromSeconds(90), TimeSpan.FromMinutes(10), TimeSpan.FromMinutes(25), TimeSpan.FromHours(8), TimeSpan.FromDays(3)];

    private readonly Dictionary<string, int> touched = [];
    private Random dice = new();

    /// <summary>The player has to wait for answers, and often does the same once more meanwhile.</summary>
    private bool isImpatient;

    /// <summary>The player cares for little but the ship.</summary>
    private bool isTrader;

    /// <summary>A few players, or those from the environment variable SEEDS, such as 1-50.</summary>
    public static TheoryData<int> Seeds()
    {
        var range = (Environment.GetEnvironmentVariable("SEEDS") ?? "1-3").Split('-').Select(int.Parse).ToArray();
        return [.. Enumerable.Range(range[0], range[^1] - range[0] + 1)];
    }

    /// <summary>
    /// Every second player is rich and of high rank, every third has read all explanations, and every fifth finds weeds, gifts and
    /// lessons that other tests leave out.
    /// </summary>
    [Theory]
    [MemberData(nameof(Seeds))]
    public void TheTownBearsWhateverThePlayerTouches(int seed)
    {
        dice = new Random(seed);
        CalendarDay = dice.Next(27);
        output.WriteLine($"Day {CalendarDay}");
        if (seed % 2 == 0)
        {
            ChangeTown(static town =>
            {
                var status = town["user"]!["status"]!;
                (status["mstRankId"], status["rankPoint"], status["expPoint"], status["crystal"], status["money"]) = (22, 2200, 6700, 900, 90000);
            });
        }

        if (seed % 3 == 0)
        {
            ChangeTown(static town => town["user"]!["supplementalTutorials"] = JsonSerializer.SerializeToNode(
                Enum.GetValues<SupplementalTutorialModel.Categories>().Select(static lesson => new { category = (int)lesson })));
        }

        if (seed % 5 == 0)
        {
            PausedEvents.Clear();
            (IsNewToTrade, WeedsSprout) = (true, true);
        }

        Open();
        Player.Tap("startButton");
        Player.WaitUntil(static () => IngameController.Instance?.Loaded == true, "The town", 60);
        Play(seed);
        ComeHome();
    }

    /// <summary>Touches every kind of button and thing once, and so opens whatever three years have filled.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(13)]
    public void AnOldTownBearsWhoeverLooksAtEverything(int daysLater)
    {
        IsOld = true;
        PausedEvents.Clear();
        Host.Skip(TimeSpan.FromDays(daysLater));
        Open();
        Player.Tap("startButton");
        Player.WaitUntil(static () => IngameController.Instance?.Loaded == true, "The town", 60);
        var (boredom, seen) = (0, new HashSet<string>());
        Play(() =>
        {
            if (TopWindow is { IsAnimating: false } window && seen.Add(window.Object.Name))
            {
                Look($"old-{daysLater:D2}-{seen.Count:D2}-{window.Object.Name}");
            }

            boredom = LookAround(boredom) ? 0 : boredom + 1;
            return boredom < LongestBoredom;
        });
        ComeHome();
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void TheFirstRunBearsWhateverThePlayerTouches(int seed)
    {
        dice = new Random(seed);
        FirstHousehold = Server.FirstHousehold.New;
        ComparesBooks = false; // The introduction may stand in the middle of a step that the server hears of at its end.
        Open();
        Player.Tap("startButton");
        Play(seed);
    }

    /// <summary>The ship lies in any city or has just left it, with goods of every use on board, and maybe with an order.</summary>
    [Theory]
    [MemberData(nameof(Seeds))]
    public void TheSeaTradeBearsWhateverThePlayerTouches(int seed)
    {
        (dice, isTrader) = (new Random(seed), true);
        int[] goods = [Wheat, Coal, Coal, RefinedCoal, 501, 503, 504, 505, 601, 602, 603, 604, 611, 612, 631, 632, 633];
        var port = dice.Next(Home, 11);
        EnterWithShip(port, dice.Next(6), [.. Enumerable.Range(0, dice.Next(12)).Select(_ => goods[dice.Next(goods.Length)])], ship =>
        {
            var (status, town) = (ship["status"]!, ship.Parent!);
            (status["grade"], status["capacityLevel"], status["durabilityLevel"], status["velocityLevel"], status["fuelLevel"]) = (2, 6, 4, 4, 4);
            (status["money"], status["fuel"], status["durability"]) = (dice.Next(3000), dice.Next(1, 121), dice.Next(20, 25));
            town["user"]!["status"]!["crystal"] = 900;
            foreach (var city in Enumerable.Range(Home, 10).Except([Home, Hilminer, Albatross, port]))
            {
                ship["cities"]!.AsArray().Add(new { mstCityId = city, activated = true });
            }

            // What is locked is asked for twice.
            foreach (var container in ship["cargo"]!.AsArray().Where(_ => dice.Next(3) == 0))
            {
                container!["locked"] = true;
            }

            // Two who may still marry sail in their best clothes.
            foreach (var (place, avatar) in new[] { (0, 5), (1, 6) })
            {
                ship["crew"]![place]!["avatarId"] = avatar;
                var clothes = town["avatars"]![avatar - 1]!["costume"]!;
                (clothes["mstCostumeId"], clothes["mstCostumeColorId"]) = (avatar == 5 ? 108 : 8, 3);
            }
        });
        Await(TradeManager.OrderController.PrepareOrder());
        if (Ship.CurrentCity.SmallMstOrder is { } order && dice.Next(2) == 0)
        {
            Await(TradeManager.OrderController.Receive(order));
        }

        if (dice.Next(2) == 0)
        {
            var goals = Game.Mst.Cities.Where(Ship.IsAvailableCityAsNextDistination).ToList();
            Await(TradeManager.ShipController.SelectDestination(goals[dice.Next(goals.Count)]));
            Await(TradeManager.VoyageController.Voyage());
        }

        Play(seed);
        ComeHome();
    }

    /// <summary>Storms, fair winds and pirates come while the player touches this and that.</summary>
    [Theory]
    [MemberData(nameof(Seeds))]
    public void TheVoyageBearsWhateverThePlayerTouches(int seed)
    {
        (dice, isTrader) = (new Random(seed), true);
        var meets = dice.Next(3) switch { 0 => Storm, 1 => FairWind, _ => Pirates(dice.Next(1, 7)) };
        EnterSeas(meets, cargo: [Wheat, Coal], change: ship => ship["status"]!["fuel"] = dice.Next(2) == 0 ? 60 : 20);
        SetSail(Hilminer);
        Play(seed);
        ComeHome();
    }

    /// <summary>Ends the play in the own town, with the same news at both ends.</summary>
    private void ComeHome()
    {
        GoHome();

        // The client counts the proposals that have come when it hears of them.
        AvatarEventChecker.Instance.ReloadAndCheckProposal();
        Host.RunFor(3);
        GoHome();
    }

    /// <summary>Of seven players two wait for their answers, and another two also lose some of them.</summary>
    private void Play(int seed)
    {
        if (seed % 7 is >= 2 and <= 5)
        {
            Line.Begin(seed, lost: seed % 7 is 3 or 5 ? 0.05 : 0);
            isImpatient = true;
        }

        var step = 0;
        Play(() =>
        {
            Act();
            return ++step < Steps;
        });
    }

    /// <param name="act">Does something. False when that was the last.</param>
    private void Play(Func<bool> act)
    {
        Host.FrameRate = isImpatient ? 30 : 10; // Two taps are quick ones only if they don't take many frames.
        var (lockedFor, littered) = (0.0, 0.0);
        for (var goesOn = true; goesOn;)
        {
            goesOn = act();
            var before = FrameClock.Time;
            Host.RunFor(0.2 + (dice.NextDouble() * 0.8));
            lockedFor = !WidgetEvents.IsEnabled || (UIManager.Exist && UIManager.Instance.IsLocked) ? lockedFor + FrameClock.Time - before : 0;
            AssertWell(lockedFor < LongestLock ? null : "The game stays locked");
            var leftover = Scenes.Current.Name == "Ingame" && IngameController.Instance is { Loaded: true } ? Leftovers.Find() : null;
            littered = leftover is null || HTTPConnectionPool.Count > 0 ? 0 : littered + FrameClock.Time - before;
            AssertWell(littered < LongestMove ? null : leftover);
        }
    }

    private void Act()
    {
        if (isTrader && ActAsTrader())
        {
            return;
        }

        switch (dice.Next(100))
        {
            case < 5:
                LetPass(TimeSpan.FromMinutes(dice.Next(6) == 0 ? dice.Next(900) : dice.Next(40)));
                break;
            case < 7:
                var absence = absences[dice.Next(absences.Length)];
                output.WriteLine($"The laptop is closed for {absence}");
                HearAnswers();
                SleepFor(absence);
                break;
            case < 11:
                GoBack();
                break;
            case < 14:
                Write();
                break;
            case < 40 when TopWindow is null && Scenes.Current.Name == "Ingame" && IngameController.Instance?.Loaded == true && FarmRoot.Exist:
                TouchTown();
                break;
            default:
                TouchScreen();
                break;
        }
    }

    private void LetPass(TimeSpan span)
    {
        HearAnswers();
        Host.Skip(span);
        output.WriteLine($"It is {Host.Time.GetLocalNow()}");
    }

    /// <summary>No answer takes minutes.</summary>
    private void HearAnswers() => Host.RunUntil(static () => HTTPConnectionPool.Count == 0);

    /// <summary>Lets a little time pass at sea, leaves a page, or goes back to the ship. Mostly does nothing.</summary>
    private bool ActAsTrader()
    {
        switch (dice.Next(100))
        {
            case < 12:
                LetPass(TimeSpan.FromMinutes(dice.Next(8)));
                return true;
            case < 27:
                GoBack();
                return true;
            case < 80 when Scenes.Current.Name == "Ingame" && IngameController.Instance?.Loaded == true && SceneContext.IsHome && IngameController.IsNormalState:
                output.WriteLine("Open the ship's pages");
                TradeManager.LaunchTradeMode();
                return true;
            default:
                return false;
        }
    }

    /// <summary>Touches what has been touched least of all that is in front, and leaves a window in which nothing is new.</summary>
    /// <param name="boredom">Turns without anything new.</param>
    /// <returns>Whether it was new.</returns>
    private bool LookAround(int boredom)
    {
        var button = ButtonsInFront().FindAll(static button => !EndsGame(button)).MinBy(button => TimesTouched(button));
        var isNew = button is not null && TimesTouched(button) == 0;
        var isFree = TopWindow is null && IngameController.Instance?.Loaded == true && IngameController.IsNormalState && FarmRoot.Exist;
        if (!isNew && isFree && FarmRoot.Instance.GetComponentsInChildren<FieldObject>()
            .Find(thing => thing.GetComponent<TouchShape>() is { Enabled: true } && TimesTouched(thing.Object) == 0) is { } thing)
        {
            Note(thing.Object);
            Touch(thing);
            return true;
        }

        // Some windows have no way back: they want an answer.
        if (button is not null && (isNew || isFree || boredom % 3 == 2))
        {
            Note(button);
            output.WriteLine($"Tap {button.Path}");
            Player.Tap(button);
        }
        else
        {
            GoBack();
        }

        return isNew;

        int TimesTouched(SceneObject one) => touched.GetValueOrDefault(KindOf(one));
        void Note(SceneObject one) => touched[KindOf(one)] = TimesTouched(one) + 1;
        static string KindOf(SceneObject one) => Digits().Replace(one.Path, "");
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits();

    private static BaseUI? TopWindow => UIManager.Exist ? UIManager.Instance.RootNavigationController.AllTopUI : null;

    /// <summary>Presses the back key, unless that would end the game.</summary>
    private void GoBack()
    {
        if (TopWindow?.Object.Name.Contains("Exit", StringComparison.Ordinal) != true)
        {
            Do("Back", () => Player.Press(Key.Escape));
        }
    }

    private void Do(string what, Action act)
    {
        output.WriteLine(what);
        act();
        if (isImpatient && dice.Next(5) == 0)
        {
            output.WriteLine("And again");
            Host.RunFor(dice.NextDouble() * 0.2);
            act();
        }
    }

    /// <summary>Fills all fields of the screen that want words.</summary>
    private void Write()
    {
        var words = new[] { "りんご", "1234", "  ", "🍎 & <b>\"'%s{0}[ff0000]" }[dice.Next(4)];
        foreach (var field in Scenes.Current.Roots.SelectMany(static root => root.GetComponentsInChildren<TextInput>()))
        {
            output.WriteLine($"Write {words} into {field.Object.Path}");
            field.Value = words;
        }
    }

    /// <summary>Touches something that stands or walks in the town. Every kind is as likely as any other.</summary>
    private void TouchTown()
    {
        var kinds = FarmRoot.Instance.GetComponentsInChildren<FieldObject>()
            .Where(static thing => thing.GetComponent<TouchShape>() is { Enabled: true }).GroupBy(static thing => thing.GetType()).ToList();
        if (kinds.Count == 0)
        {
            return;
        }

        var kind = kinds[dice.Next(kinds.Count)].ToList();
        Touch(kind[dice.Next(kind.Count)]);
    }

    private void Touch(FieldObject thing)
    {
        if (IngameController.CurrentState is State.Normal or State.LayoutEdit)
        {
            IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, thing.GroundPoint, FarmRoot.startCameraZoom, clearDrag: true);
            Host.RunFor(0.3);
        }

        if (thing.IsAlive())
        {
            var point = Driver.PointOf(thing.Object) + Anywhere(6);
            if (dice.Next(4) > 0)
            {
                Do($"Touch {thing.Object.Name}", () => Player.TapAt(point));
            }
            else
            {
                output.WriteLine($"Hold {thing.Object.Name} and draw");
                Player.Drag([point, point, point + Anywhere(150), point + Anywhere(150)], 0.6);
            }
        }
    }

    private Vector2 Anywhere(int reach) => new(dice.Next(-reach, reach + 1), dice.Next(-reach, reach + 1));

    /// <summary>Touches a button, mostly one of the window on top. False if there is none.</summary>
    private bool TouchScreen()
    {
        var choice = ButtonsInFront();
        if (choice.Count == 0 || dice.Next(10) == 0)
        {
            choice = ButtonsInReach();
        }

        if (choice.Count == 0)
        {
            return false;
        }

        // What has been touched least is likelier than the rest, so that no list keeps the player for long.
        var chosen = Enumerable.Range(0, 3).Select(_ => choice[dice.Next(choice.Count)]).MinBy(button => touched.GetValueOrDefault(button.Path))!;
        touched[chosen.Path] = touched.GetValueOrDefault(chosen.Path) + 1;
        if (EndsGame(chosen))
        {
            return false;
        }

        var point = Driver.PointOf(chosen);
        Do($"Tap {chosen.Path} '{chosen.GetComponentsInChildren<Label>().FirstOrDefault()?.Text}'", () => Player.TapAt(point));
        return true;
    }

    private static bool EndsGame(SceneObject button) =>
        button.Path.Contains("Exit", StringComparison.Ordinal) && button.Name.Contains("ok", StringComparison.OrdinalIgnoreCase);

    /// <summary>Those of the window on top, or all if there is none.</summary>
    private static List<SceneObject> ButtonsInFront() =>
        TopWindow is { } top ? ButtonsInReach().FindAll(button => button.IsWithin(top.Object)) : ButtonsInReach();

    private static List<SceneObject> ButtonsInReach() =>
        WidgetEvents.IsEnabled ? [.. new[] { Scenes.Current, Scenes.Lasting }.SelectMany(static scene => scene.Roots).SelectMany(Buttons)] : [];

    /// <summary>What a finger can reach and press, from the node downwards.</summary>
    private static IEnumerable<SceneObject> Buttons(SceneObject node)
    {
        if (!node.IsActive)
        {
            yield break;
        }

        if (node.Layer == Layers.UI && node.GetComponents<IClickHandler>().Any(static part => part is not Button { Enabled: false }) && IsInReach(node))
        {
            yield return node;
        }

        foreach (var child in node.Children)
        {
            foreach (var button in Buttons(child))
            {
                yield return button;
            }
        }
    }

    private static bool IsInReach(SceneObject node)
    {
        var (point, size) = (Driver.PointOf(node), FingerTable.ScreenSize);
        return point.X > 0 && point.Y > 0 && point.X < size.Width && point.Y < size.Height
            && WidgetEvents.Pick(point)?.Object is { } hit && (hit.IsWithin(node) || node.IsWithin(hit));
    }

    /// <summary>Leaves every window and place until the player stands free in the own town.</summary>
    private void GoHome()
    {
        isTrader = false;
        for (var turn = 0; turn < 200; turn++)
        {
            Host.RunFor(0.5);
            AssertWell();
            if (Scenes.Current.Name == "Title" && Player.Sees("startButton"))
            {
                Player.Tap("startButton");
            }
            else if (Scenes.Current.Name != "Ingame")
            {
                if (SceneController.Current.Loaded)
                {
                    SceneController.Current.MoveIngame();
                }
            }
            else if (IngameController.Instance?.Loaded != true || UIManager.Instance.IsLocked)
            {
                // A scene may hold the town until its question is answered.
                if (turn % 20 == 19)
                {
                    TouchScreen();
                }
            }
            else if (!IngameController.IsNormalState)
            {
                // Some windows have no way back: they want an answer, and then whether that is certain.
                if (turn / 10 % 2 == 0 || !TouchScreen())
                {
                    GoBack();
                }
            }
            else if (!SceneContext.IsHome)
            {
                IngameController.Instance.BackToHome();
            }
            else if (SequenceManager.Instance.Empty)
            {
                return;
            }
        }

        AssertWell("No way leads home");
    }

    /// <summary>Fails with the given fault, or because the game has logged or shown an error.</summary>
    private void AssertWell(string? fault = null)
    {
        if (fault is not null || Complaints.Count > 0 || ErrorHandler.Showing)
        {
            ComparesBooks = false;
            Assert.Fail($"{fault}\n{string.Join('\n', Complaints)}\nRefused: {string.Join('\n', Refusals)}\nOn the screen: {Driver.Describe()}");
        }
    }
}
