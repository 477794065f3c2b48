using System.Collections;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// Hands out the pictures of people. Equal looks share one atlas. Atlases no longer shown are kept for a while, because the
/// player comes back to the same faces all day.
/// </summary>
public sealed class AtlasManager : SingletonBehaviour<AtlasManager>
{
    private static readonly WaitForSeconds timeBetweenCleanups = new(15);
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(4);

    /// <summary>So long are fetched pictures held for the figure that will show them.</summary>
    private static readonly TimeSpan holding = TimeSpan.FromSeconds(20);

    private readonly Dictionary<string, AtlasCache> caching = [];
    private readonly List<AtlasCache> unused = [];
    private AvatarCollection reservePrimary = [];

    /// <summary>So many are kept while new ones come.</summary>
    public static int CacheLimitOnMemory => DeviceMemory.IsLarge ? 100 : 50;

    /// <summary>So many are kept when another town is shown.</summary>
    public static int CacheRetainOnMemory => DeviceMemory.IsLarge ? 60 : 30;

    public IReadOnlyDictionary<string, AtlasCache> Caching => caching;

    /// <summary>
    /// The pictures of a person, perhaps still on their way: retain the atlas, and wait with its
    /// <see cref="AvatarAtlas.PackedCallback"/>. Pictures that can't be loaded are asked for anew the next time.
    /// </summary>
    /// <param name="print">Pictures larger than those of the field are freed as soon as they are no longer shown.</param>
    public AvatarAtlas GetAvatarAtlas(AvatarModel model, AtlasOption? option = null, FigurePrint print = FigurePrint.Field)
    {
        var forceAdult = option?.IsForceAdult ?? false;
        var key = KeyOf(model, forceAdult, print);
        if (caching.TryGetValue(key, out var known))
        {
            return known.Atlas;
        }

        var atlas = new AvatarAtlas(key);
        var level = option?.Level ?? (print == FigurePrint.Field ? DefaultCacheLevel(model) : default);
        CacheAtlasToMemory(atlas, level);
        Load(atlas, model, print, model.IsBaby && !forceAdult, level.depth == AtlasCacheLevel.Depth.MemoryAndDisk);
        return atlas;
    }

    /// <summary>
    /// Resolves when the pictures of a person are there, so that a scene begins with the one whom it is about. Somebody whose pictures
    /// don't come holds nobody up for long.
    /// </summary>
    public Promise<AvatarModel> Fetch(AvatarModel model, FigurePrint print)
    {
        var here = new Deferred<AvatarModel>();
        var atlas = GetAvatarAtlas(model, option: null, print);

        // No figure holds it yet, so it would make room for the next one that is fetched.
        atlas.Retain();
        Observable.Timer(holding).Subscribe(_ => atlas.Release()).AddTo(this);
        atlas.PackedCallback = Resolve;
        Observable.Timer(patience).Subscribe(_ => Resolve()).AddTo(this);
        return here;

        void Resolve()
        {
            if (here.IsPending)
            {
                here.Resolve(model);
            }
        }
    }

    /// <summary>Smaller pictures of a person that are there already, to be shown until the larger ones are. Null when there are none.</summary>
    public AvatarAtlas? FindSmaller(AvatarModel model, FigurePrint print)
    {
        for (var smaller = print - 1; smaller >= FigurePrint.Field; smaller--)
        {
            if (caching.GetValueOrDefault(KeyOf(model, forceAdult: false, smaller)) is { Atlas: { IsReady: true } atlas })
            {
                return atlas;
            }
        }

        return null;
    }

    /// <summary>The people of the town that is shown next: their pictures are kept before those of others.</summary>
    public void Reserve(AvatarCollection collection) => reservePrimary = collection;

    /// <summary>Another town is shown: forgets what it won't need, and what was still on its way to the last one.</summary>
    public void Refresh()
    {
        foreach (var entry in caching.Values.Where(static entry => !entry.Atlas.IsReady).ToList())
        {
            RemoveCacheFromMemory(entry);
        }

        foreach (var entry in caching.Values)
        {
            entry.Level = entry.Level with { priority = AtlasCacheLevel.Priority.Secondary };
        }

        foreach (var model in reservePrimary)
        {
            if (caching.GetValueOrDefault(AvatarAtlas.GenerateHashKey(model, forceAdult: false)) is { } entry)
            {
                entry.Level = DefaultCacheLevel(model);
            }
        }

        ShiftCacheAsPossible(CacheRetainOnMemory);
        cleaner.TryCleanup();
    }

    /// <summary>Forgets pictures that are no longer shown, as far as there are too many.</summary>
    public void RemoveUnusedCache() => ShiftCacheAsPossible(CacheLimitOnMemory);

    /// <summary>Deletes all that is kept on the device. Routines can wait for what it returns.</summary>
    public Routine ClearAllLocalCache() => cleaner.CacheAllClearAsync(this);

    /// <summary>Now and then deletes files that haven't been used for long.</summary>
    private readonly CacheCleaner cleaner = new(AtlasDiskCache.CacheDirectory, AtlasDiskCache.Extension);

    protected override void SingleAwake() => StartRoutine(CleanUp());

    /// <summary>The large pictures of a closed screen are the largest there are.</summary>
    private IEnumerator CleanUp()
    {
        while (true)
        {
            yield return timeBetweenCleanups;
            RemoveUnusedCache();
        }
    }

    private static string KeyOf(AvatarModel model, bool forceAdult, FigurePrint print) =>
        AvatarAtlas.GenerateHashKey(model, forceAdult) + (print == FigurePrint.Field ? "" : $"-{print}");

    private void Load(AvatarAtlas atlas, AvatarModel model, FigurePrint print, bool isBaby, bool isKept)
    {
        var pictures = new CompositeDisposable();
        var looks = model is DummyAvatarModel dummy
            ? FigureLooks.OfCast(dummy.atlasName, dummy.fixedAge ?? 0, pictures, print)
            : FigureLooks.Of(LoadParts(atlas.HashKey, model, print, isBaby, isKept), Figures.Stature.Of(model.Age), MotionOf(model, isBaby), pictures, print)
                .Select(static found => (FigureLooks?)found);
        looks.Done(found =>
        {
            if (found is null)
            {
                GiveUp(atlas, pictures);
                return;
            }

            atlas.Pack(found, pictures);
        }).Fail(_ => GiveUp(atlas, pictures)).Disposed(() => GiveUp(atlas, pictures));
    }

    private static Figures.Clip? MotionOf(AvatarModel model, bool isBaby) => !isBaby && model.costume.Mst.IsMotion ? Figures.Costumes.Hover : null;

    private static Promise<PackedParts> LoadParts(string hash, AvatarModel model, FigurePrint print, bool isBaby, bool isKept)
    {
        isKept &= AvatarAtlas.CanBeKept(model);
        return isKept && AtlasDiskCache.Exists(hash)
            ? AtlasDiskCache.LoadAtlasFromDisk(hash).Then(Promises.Resolved, _ => Compose())
            : Compose();

        Promise<PackedParts> Compose() => FamilyLooks.Compose(model, print, isBaby, isKept ? Save : null);

        void Save(byte[] picture, PackedParts parts) => MainThread.Post(() => AtlasDiskCache.SaveAtlasToDisk(hash, picture, parts.Rects));
    }

    private void GiveUp(AvatarAtlas atlas, CompositeDisposable pictures)
    {
        pictures.Dispose();
        if (caching.GetValueOrDefault(atlas.HashKey) is { } entry && entry.Atlas == atlas)
        {
            RemoveCacheFromMemory(entry);
        }
    }

    /// <summary>Own people and heads of families are met again and again.</summary>
    private AtlasCacheLevel DefaultCacheLevel(AvatarModel model)
    {
        if (model.IsNew || model is DummyAvatarModel || !Game.IsReady)
        {
            return default;
        }

        var isKnown = model.userId == Game.User.Id || model.IsHead || model.familyId == Game.User.Id;
        var isReserved = reservePrimary.Exists(avatar => avatar.id == model.id);
        return new AtlasCacheLevel(
            isKnown ? AtlasCacheLevel.Depth.MemoryAndDisk : AtlasCacheLevel.Depth.Memory,
            isReserved ? AtlasCacheLevel.Priority.Primary : AtlasCacheLevel.Priority.Secondary);
    }

    private void CacheAtlasToMemory(AvatarAtlas atlas, AtlasCacheLevel level)
    {
        ShiftCacheAsPossible(CacheLimitOnMemory);
        caching.Add(atlas.HashKey, new AtlasCache(atlas, level));
    }

    private void RemoveCacheFromMemory(AtlasCache entry)
    {
        caching.Remove(entry.Atlas.HashKey);
        entry.Dispose();
    }

    /// <summary>First what was only tried on, then the least wanted, until there are fewer than the limit. What is shown stays.</summary>
    private void ShiftCacheAsPossible(int limit)
    {
        unused.Clear();
        foreach (var entry in caching.Values)
        {
            if (entry.CanRelease)
            {
                unused.Add(entry);
            }
        }

        foreach (var entry in unused)
        {
            if (entry.Level.depth == AtlasCacheLevel.Depth.NoCache)
            {
                RemoveCacheFromMemory(entry);
            }
        }

        foreach (var priority in (ReadOnlySpan<AtlasCacheLevel.Priority>)[AtlasCacheLevel.Priority.Secondary, AtlasCacheLevel.Priority.Primary])
        {
            foreach (var entry in unused)
            {
                if (caching.Count < limit)
                {
                    return;
                }

                if (entry.Level.depth != AtlasCacheLevel.Depth.NoCache && entry.Level.priority == priority)
                {
                    RemoveCacheFromMemory(entry);
                }
            }
        }
    }
}

/// <summary>An atlas that is kept.</summary>
public sealed class AtlasCache : IDisposable
{
    public AtlasCache(AvatarAtlas atlas, AtlasCacheLevel level)
    {
        (Atlas, Level) = (atlas, level);
        atlas.Retain();
    }

    public AvatarAtlas Atlas { get; }

    public AtlasCacheLevel Level { get; set; }

    /// <summary>Whether the atlas is no longer shown, so that it may be released.</summary>
    public bool CanRelease => Atlas.Reference < 2;

    public void Dispose() => Atlas.Release();
}
