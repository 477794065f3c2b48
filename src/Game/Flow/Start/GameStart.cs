using Marrowby.Engine;

namespace Marrowby;

/// <summary>From an open host to the title.</summary>
public static class GameStart
{
    /// <summary>Done when the servers can be asked. Fails with words for the player when there will be none.</summary>
    public static Task Servers { get; private set; } = Task.CompletedTask;

    /// <summary>
    /// Reads what ships with the program in a folder, starts all services and opens the title, which shows itself while the
    /// servers are still starting.
    /// </summary>
    public static void Run(string shipped, Task servers)
    {
        Servers = OutsideWork.Track(servers);
        ShippedContent.Load(shipped, AppConfig.IsJapanese ? "ja" : "zh-tw");
        ErrorHandler.Showing = false;
        ErrorHandler.Screens = new GameScreens();
        Scenes.Source = new SceneTemplates();
        ShippedContent.Templates.Create("GameController");
        Scenes.Load("Title");
    }
}
