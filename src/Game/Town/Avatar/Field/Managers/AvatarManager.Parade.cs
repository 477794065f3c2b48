using Marrowby.Engine;

namespace Marrowby;

// The figures of the court, for as long as anybody needs them.
public partial class AvatarManager
{
    private CourtManager? paradeControlManager;
    private int paradeControlManagerRefCount;

    /// <summary>Null before <see cref="SetupParade"/>.</summary>
    public static CourtManager? Court => Exist ? Instance.paradeControlManager.Alive() : null;

    public bool IsParadeAvailable => paradeControlManager.IsAlive();

    /// <summary>Each call wants its <see cref="DestroyParade"/>.</summary>
    public void SetupParade()
    {
        if (paradeControlManagerRefCount++ == 0)
        {
            paradeControlManager = SharedPrefab.Find("AvatarManager/ParadeAvatarControlManager")!.InstantiateTo<CourtManager>(Object);
            paradeControlManager.Object.Name = "Parade";
        }
    }

    /// <summary>The last call removes all figures.</summary>
    public void DestroyParade()
    {
        paradeControlManagerRefCount = Math.Max(0, paradeControlManagerRefCount - 1);
        if (paradeControlManagerRefCount == 0)
        {
            paradeControlManager.Alive()?.Object.Destroy();
            paradeControlManager = null;
        }
    }
}
