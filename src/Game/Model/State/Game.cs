using Model;
using R3;

namespace Marrowby;

/// <summary>
/// The state of the game for as long as a player is signed in. A new load makes a new one; models of the old one that are
/// kept beyond it are stale.
/// </summary>
public sealed partial class Game : IDisposable
{
    private static Game instance = new();

    private readonly CompositeDisposable disposables = new();
    private ApiSession session;
    private Env? env;
    private Mst? mst;
    private Opr? opr;
    private Evt? evt;
    private Ag? ag;
    private Modernize? modernize;
    private UserModel? user;
    private bool isReady;

    private Game()
    {
    }

    // Each of these is null until its step of the load is done. Nothing but the load itself runs before that, so they
    // claim to be there.

    /// <summary>The player of this device.</summary>
    public static UserModel User => instance.user!;

    /// <summary>All tables.</summary>
    public static Mst Mst => instance.mst!;

    public static Env Env => instance.env!;

    /// <summary>The campaigns of the operators.</summary>
    public static Opr Opr => instance.opr!;

    /// <summary>The events.</summary>
    public static Evt Evt => instance.evt!;

    /// <summary>The weather at sea.</summary>
    public static Ag Ag => instance.ag!;

    /// <summary>What the player owned when the game was loaded.</summary>
    public static Modernize Modernize => instance.modernize!;

    public static ApiSession Session => instance.session;

    /// <summary>The rules that the server may tune.</summary>
    public static GameConfig Config => Mst.Config;

    /// <summary>Everything is there.</summary>
    public static bool IsReady => instance.isReady;

    /// <summary>Throws away the present state and loads it anew. The load can be followed in what it returns.</summary>
    public static IProgressive Load()
    {
        instance.Dispose();
        instance = new Game();
        return instance.Download();
    }

    /// <summary>Resolves when this device may choose its server.</summary>
    public static Promise<bool> CheckAccess() => Api.GameApi.CheckAccess();

    /// <summary>Asks where this version of the game finds its servers.</summary>
    public static Promise<AppEnvironment> UpdateAppEnvironment(bool ignoreError)
    {
        AppConfig.Environment.ResetMemoryOverride();
        return Api.GameApi.CheckVersionEndpoint(ignoreError).Select(static answer =>
        {
            if (answer.endpoint == "review")
            {
                AppConfig.Environment.MemoryOverride(AppEnvironment.Option.Review);
            }

            AppConfig.Environment.Update(answer);
            return AppConfig.Environment;
        });
    }

    /// <summary>Stops a load under way.</summary>
    public void Dispose() => disposables.Dispose();
}
