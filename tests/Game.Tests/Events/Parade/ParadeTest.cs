using Lesson = Marrowby.SupplementalTutorialModel.Categories;

namespace Marrowby.Tests;

/// <summary>The player's town on the first day of the parades.</summary>
public abstract class ParadeTest : SocialTest
{
    protected ParadeTest() => CalendarDay = 7;

    protected static ParadeBundleModel Bundle => Game.User.ParadeBundle;

    protected static ParadeModel Parade => Bundle.Parade!;

    protected static ParadeNobleModel Noble => Parade.CurrentNoble!;

    protected static ParadeManager Manager => IngameController.Parade!;

    /// <summary>Plays up to the menu that the knight opens on arrival.</summary>
    protected void EnterWithKnight(bool isExplained = true)
    {
        Open();
        Player.Tap("startButton");
        Player.WaitUntil(() => IngameController.Instance?.Loaded == true, "The town", 60);
        if (isExplained)
        {
            TutorialManager.Instance.FindSupplementalTutorial(Lesson.Parade)!.Complete();
        }

        Until(() => Player.Sees(isExplained ? "ParadeMenuView" : "SupplementTutorialWindow"), "The knight");
    }

    /// <summary>Whatever else greets the player meanwhile is closed. Frames are few: troops take their time.</summary>
    protected void Until(Func<bool> condition, string what)
    {
        var rate = Host.FrameRate;
        Host.FrameRate = 10;
        Player.WaitUntil(() =>
        {
            TakeGift();
            (UIManager.Instance.RootNavigationController.TopUI as ProgressCutinWindow)?.Close();
            return condition();
        }, what, 120);
        Host.FrameRate = rate;
    }

    protected T Answer<T>(Promise<T> request)
    {
        T answer = default!;
        request.Done(value => answer = value);
        Player.WaitUntil(() => request.IsNotPending, "The server's answer");
        Assert.True(request.IsResolved);
        return answer;
    }

    /// <summary>In the window on top, which may lie over another with a part of the same name.</summary>
    protected void Tap(string name)
    {
        Player.WaitUntil(() => UIManager.Instance is { IsLocked: false, RootNavigationController.TopUI: { IsAnimating: false } top }
            && top.Object.GetComponentsInChildren<Widget>().Any(widget => widget.Object.Name == name), name);
        Host.Step();
        Player.Tap(name);
    }

    protected void CloseAll()
    {
        UIManager.Instance.CloseAllUI();
        Until(static () => IngameController.IsNormalState, "Freedom in the town");
    }

    protected void TapKnight() => Scenes.FindFirst<ParadeKnightControl>()!.OnTap(isHome: true);

    /// <summary>Chooses the first who aren't chosen yet.</summary>
    protected void Choose(int count)
    {
        Player.WaitFor("detailButton");
        Host.RunFor(0.3);
        foreach (var item in Scenes.FindFirst<ParadeAssignView>()!.Object.GetComponentsInChildren<ParadeAssignItem>().Where(item => !item.Selection).Take(count).ToList())
        {
            Player.Tap(item.Object);
        }
    }

    /// <summary>From the menu on, until the troops march.</summary>
    protected void StartParade()
    {
        Tap("alignAudienceButton");
        Tap("0000_ParadeMemberItem");
        Choose(Parade.MaxMandatoryAvatarCount);
        Tap("decideButton");
        Player.WaitUntil(static () => Parade.CanStart, "The members");
        Until(static () => Manager.IsTroopsArrived, "The troops");
        Tap("button");
        Player.WaitFor("ParadeCheerPanel");
    }

    /// <summary>Waits for the result of a visit, and goes on until the next noble stands at the stage or the parade is over.</summary>
    /// <param name="picture">Shows the result.</param>
    /// <param name="mayNewsCome">The news of the day may greet the player then.</param>
    protected void SeeOff(string? picture = null, bool mayNewsCome = true)
    {
        var leaving = Noble;
        Until(() => Player.Sees("ParadeResultWindow"), "The result");
        if (picture is not null)
        {
            Look(picture, 1);
        }

        Tap("resultButton");
        Until(() =>
        {
            Assert.True(mayNewsCome || Scenes.FindFirst<AnnouncementWindow>() is null, "The news fall into the parade.");
            return IngameController.IsNormalState && (Parade.IsFinished || (Noble != leaving && Manager.IsTroopsArrived));
        }, "What comes next");
    }

    protected void TapNoble()
    {
        All<ParadeCar>().Single(car => car.Object.Name.EndsWith($"/{Noble.NobleType}Car", StringComparison.Ordinal)).OnTap(isHome: true);
        Player.WaitFor("abortButton");
    }

    /// <summary>All that is missing, with crystals for what isn't in store.</summary>
    protected void DeliverAll()
    {
        Host.RunFor(0.4);
        while (Scenes.FindFirst<ParadeAmountChooser>()!.Amount < Noble.Demand!.RemainAmount)
        {
            Tap("plusButton");
        }

        Tap("deliverButton");
        Tap("okButton");
        Player.WaitFor("finishButton");
    }

    /// <summary>What the client has counted is what the server gives it after a reload.</summary>
    protected void AssertServerAgrees()
    {
        var before = Belongings();
        Reload();
        Assert.Equal(before, Belongings());
        Assert.Empty(Complaints);

        static object Belongings() => (Game.User.Money, Game.User.Crystal, Game.User.ExpPoint, Game.User.RankPoint, Game.User.Items.Sum(item => item.amount),
            Bundle.Summary.TotalPoint, Bundle.Summary.TotalCount, Bundle.Manneries.Sum(manneri => manneri.Point));
    }

    /// <summary>Gives the player the sample town without a worker who is busy, and with crystals for everything.</summary>
    protected void WithIdleTown() => ChangeTown(static town =>
    {
        town["user"]!["status"]!["crystal"] = 900;
        town["user"]!["supplementalTutorials"]!.AsArray().RemoveAll(static seen => (int)seen!["category"]! == (int)Lesson.Parade);
        FreeEverybody(town);
    });

    protected static IEnumerable<T> All<T>() where T : Component =>
        Scenes.Current.Roots.Concat(Scenes.Lasting.Roots).SelectMany(static root => root.GetComponentsInChildren<T>());
}
