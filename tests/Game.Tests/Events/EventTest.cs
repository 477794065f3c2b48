using System.Text.Json.Nodes;

namespace Marrowby.Tests;

/// <summary>What the tests of events do alike.</summary>
public abstract class EventTest : FlowTest
{
    /// <summary>Closes what celebrates a new level or rank. True when nothing of the kind is going on.</summary>
    protected static bool Settle()
    {
        if (UIManager.Instance.RootNavigationController.TopUI is ProgressCutinWindow { IsAnimating: false } cutin)
        {
            cutin.Close(false);
        }

        return SequenceManager.Instance.Empty;
    }

    /// <summary>Whatever the time is outside, some hours can pass without the day ending.</summary>
    protected void EnterInTheMorning()
    {
        Host.Skip(TimeSpan.FromHours(24 + 8) - Host.Time.GetLocalNow().TimeOfDay);
        Enter();
    }

    protected void CloseWindows()
    {
        Player.WaitUntil(static () => !UIManager.Instance.IsLocked && UIManager.Instance.RootNavigationController.TopUI is not { IsAnimating: true }, "Windows at rest");
        UIManager.Instance.CloseAllUI();
        Host.RunFor(0.5);
    }

    /// <summary>Plays until the server has refused.</summary>
    protected Exception Refusal<T>(Promise<T> request)
    {
        Exception? failure = null;
        request.Fail(e => failure = e);
        Player.WaitUntil(() => failure is not null, "The server's refusal");
        return failure!;
    }

    /// <summary>Plays until the server has answered.</summary>
    protected T Answer<T>(Promise<T> request)
    {
        var (isDone, answer, refusal) = (false, default(T), default(Exception));
        request.Done(value => (isDone, answer) = (true, value)).Fail(e => refusal = e);
        Player.WaitUntil(() => isDone || refusal is not null, "The server's answer");
        Assert.True(refusal is null, refusal?.Message);
        return answer!;
    }

    /// <summary>The server's own figures are the ones that the player sees.</summary>
    protected void AssertServerAgrees()
    {
        var told = JsonNode.Parse(Answer(ServerApi.Post("/api/user/modernize")).DataAsText!)!;
        var (user, status) = (Game.User, told["user"]!["status"]!);
        Assert.Equal((user.Money, user.Crystal, user.ExpPoint, user.RankPoint), ((int)status["money"]!, (int)status["crystal"]!, (int)status["expPoint"]!, (int)status["rankPoint"]!));
        Assert.Empty(Complaints);
    }

    /// <summary>Turns the pages of an explanation to its end.</summary>
    protected void ReadLesson(string look)
    {
        var window = Player.WaitFor("SupplementTutorialWindow");
        Player.WaitFor("pageNumberLabel");
        Player.WaitUntil(() => !UIManager.Instance.IsLocked && !window.GetComponent<BaseUI>()!.IsAnimating, "The explanation at rest");
        for (var page = 0; window.FindDeep("rightPager")!.IsActive; page++)
        {
            Look($"{look}-{page}");
            Player.Tap("rightPager");
            Host.RunFor(0.8);
        }

        Look($"{look}-end");
        Player.Tap(window.FindDeep("closeButton")!);
        Player.WaitUntil(() => window.IsDestroyed, "The end of the explanation");
    }

    /// <summary>Loads the player's town anew, as after a night.</summary>
    protected void Reload()
    {
        var before = IngameController.Instance;
        before!.RestartAndReload();
        Player.WaitUntil(() => IngameController.Instance is { } now && now != before, "The town anew", 60);
        WaitForTown();
    }
}
