using Api;
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// Finds anybody by id: at home, in the town on the screen, among those asked for before, or else on the server, which is
/// asked once a frame for all that are wanted. The promise of an avatar that the server doesn't know, or fails to send, stays pending.
/// </summary>
public static class AvatarModelPool
{
    private static readonly Dictionary<int, AvatarModel> cache = [];
    private static readonly HashSet<int> clarified = [];
    private static OrderedDictionary<int, Deferred<AvatarModel>> requests = [];
    private static CompositeDisposable disposables = new();

    /// <summary>Finds an avatar in the town on the screen; null while no town is shown.</summary>
    public static Func<int, AvatarModel?> FindInTown { get; set; } = static _ => null;

    /// <summary>The player has had the avatar's abilities revealed. Other lists may still hold copies from before.</summary>
    public static bool IsClarified(int avatarId) => clarified.Contains(avatarId);

    public static void NoteClarified(int avatarId) => clarified.Add(avatarId);

    /// <summary>Throws before the game is loaded.</summary>
    public static Promise<AvatarModel> Fetch(int avatarId)
    {
        if (!Game.IsReady)
        {
            throw new InvalidOperationException("Game is not ready.");
        }

        var known = Game.User.Avatars.FindByID(avatarId)
            ?? (SceneContext.IsHome ? null : FindInTown(avatarId))
            ?? cache.GetValueOrDefault(avatarId);
        return known is null ? Request(avatarId) : Promises.Resolved(known);
    }

    /// <summary>Resolves in the order of the ids, once all are there. Throws before the game is loaded.</summary>
    public static Promise<List<AvatarModel>> FetchAll(List<int> avatarIds) =>
        Promises.AllDone(avatarIds.ConvertAll(Fetch)).Select(static avatars => avatars.ToList()).AddTo(disposables);

    /// <summary>Forgets all avatars. Promises of those that haven't been sent yet are disposed.</summary>
    public static void Flush()
    {
        // The callbacks may ask anew.
        var (abandoned, ended) = (requests, disposables);
        (requests, disposables) = ([], new CompositeDisposable());
        cache.Clear();
        clarified.Clear();
        ended.Dispose();
        foreach (var request in abandoned.Values)
        {
            request.Dispose();
        }
    }

    private static Deferred<AvatarModel> Request(int avatarId)
    {
        if (requests.Count == 0)
        {
            Observable.EveryUpdate(EngineLoop.EndFrames).Take(1).Subscribe(static _ => Send()).AddTo(disposables);
        }

        if (!requests.TryGetValue(avatarId, out var request))
        {
            requests.Add(avatarId, request = new Deferred<AvatarModel>());
        }

        return request;
    }

    private static void Send()
    {
        var batch = requests;
        requests = [];
        AvatarApi.Batch([.. batch.Keys]).AddTo(disposables).Done(avatars =>
        {
            foreach (var avatar in avatars)
            {
                var id = avatar.id!.Value;
                cache[id] = avatar;
                batch.GetValueOrDefault(id)?.Resolve(avatar);
            }
        });
    }
}
