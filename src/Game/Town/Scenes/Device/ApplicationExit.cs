using System.Diagnostics;
using Marrowby.Engine;

namespace Marrowby;

public static class ApplicationExit
{
    /// <summary>How long a closed window may wait for its server.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    private static ConfirmWindow? confirm;

    /// <summary>Asks whether the player wants to leave the game. One question at a time.</summary>
    public static void ConfirmExit()
    {
        if (!confirm.IsAlive())
        {
            confirm = ConfirmWindow.Generate(Localization.Get("Exit.Message"), Localization.Get("Exit.OK"), Localization.Get("Exit.Cancel"), "ExitConfirmWindow");
            confirm.onOK = static _ => EngineLoop.Quit();
        }
    }

    /// <summary>Sends the last writes of the session to the server. Called after the last frame.</summary>
    public static void Settle()
    {
        SlotRequestQueue.Flush();
        for (var waited = Stopwatch.StartNew(); ServerApi.HasUnansweredWrites && waited.Elapsed < patience;)
        {
            Thread.Sleep(5);
            EngineLoop.RunFrame();
        }
    }
}
