using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The parades in the town's life.</summary>
public sealed class ParadeFeature : TownFeature
{
    public override EventManager? Manager => IngameController.Parade;

    /// <summary>The rank of the town's owner decides, so that also players of lower ranks see the parades of their friends. The town doesn't wait for the parade.</summary>
    public override Promise<Unit> Load(IngameController town)
    {
        IngameController.Parade ??= town.User.IsEvtParadeAvailable() ? town.Make<ParadeManager>() : null;
        IngameController.Parade?.Initialize();
        return UnitPromise.Resolved;
    }

    /// <summary>
    /// A new rank may bring the parades to the player's town. The knight comes when the player is free: by then the server has heard of
    /// what has brought the rank, too.
    /// </summary>
    public override void OnRankRisen(UserModel user)
    {
        if (IngameController.Instance is { } town && IngameController.Parade is null && town.User.IsEvtParadeAvailable())
        {
            var manager = IngameController.Parade = town.Make<ParadeManager>();
            manager.Initialize();
            manager.ShowPendingEventWhenFree();
        }
    }
}

public static class ParadeOfTown
{
    extension(IngameController)
    {
        /// <summary>Looks after the parade of the town shown; null while there is none.</summary>
        public static ParadeManager? Parade
        {
            get => IngameController.ParadeEvent as ParadeManager;
            set => IngameController.ParadeEvent = value;
        }
    }

    extension(AvatarManager)
    {
        /// <summary>The figures of the court; null unless a parade or a scene has called <see cref="AvatarManager.SetupParade"/>.</summary>
        public static ParadeAvatarControlManager? ParadeAvatars => AvatarManager.Court as ParadeAvatarControlManager;
    }
}
