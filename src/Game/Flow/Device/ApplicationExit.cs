using Marrowby.Engine;

namespace Marrowby;

public static class ApplicationExit
{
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
}
