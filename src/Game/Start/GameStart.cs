using Marrowby.Engine;

namespace Marrowby;

/// <summary>Leads from an open host to the title.</summary>
public static class GameStart
{
    private static readonly string[] firstTemplates = ["GameController", .. SharedManagers.Names, "TitleScene", "WhiteScreen", "Attention"];

    private static Lazy<Task> servers = new(Task.CompletedTask);

    /// <summary>
    /// Done when the servers answer; fails with a message for the player if they can't be started. The first read of this
    /// property starts them, so that the title is drawn before.
    /// </summary>
    public static Task Servers => servers.Value;

    /// <summary>
    /// Reads what ships with the program in a folder, up to the templates of the first scene. It needs no window, so it may run
    /// on a worker thread while the window opens; no other thread may ask for content meanwhile.
    /// </summary>
    public static void Read(string shipped)
    {
        GameTemplates.Register();
        ShippedContent.Load(shipped, AppConfig.IsJapanese ? "ja" : "zh-tw");
        Resources.DecodeAhead<Sprite>("Scene/Title", "Scene/Logo", "Ui/panel");
        LocalizeTableSwitcher.SwitchTable(AppConfig.Language);
        foreach (var name in firstTemplates)
        {
            ShippedContent.Templates.Find(name);
        }
    }

    /// <summary>Starts all services and opens the title.</summary>
    public static void Run(Func<Task> startServers)
    {
        servers = new(() => OutsideWork.Track(startServers()));
        ErrorHandler.Showing = false;
        ErrorHandler.Screens = new GameScreens();
        Scenes.Source = new SceneTemplates();
        ShippedContent.Templates.Create("GameController");
        URLSchemeHandler.Initialize();
        Scenes.Load("Title");
    }
}
