using System.Text;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// The pictures of one look, packed together and shared by all figures that look so. Each figure must retain the atlas while
/// it shows it; after the last release the pictures are freed.
/// </summary>
public sealed class AvatarAtlas(string hashKey)
{
    private readonly List<Action> onPacked = [];
    private readonly Dictionary<Figures.Stature, FigureLooks> grown = [];
    private CompositeDisposable pictures = new();
    private FigureLooks? looks;

    public string HashKey { get; } = hashKey;

    /// <summary>How many hold it.</summary>
    public int Reference { get; private set; }

    public bool IsReferenced => Reference > 0;

    /// <summary>The pictures are there.</summary>
    public bool IsReady => looks is not null;

    /// <summary>Called once when the pictures are there, at once if they are already.</summary>
    public Action PackedCallback
    {
        set
        {
            onPacked.Add(value);
            if (IsReady)
            {
                CallPacked();
            }
        }
    }

    /// <summary>
    /// Tells looks apart: everything that changes a picture is in it, so that new content makes new pictures. A figure drawn
    /// from pictures of its own goes by their name.
    /// </summary>
    public static string GenerateHashKey(AvatarModel model, bool forceAdult, AnimationRequest? request = null)
    {
        if (model is DummyAvatarModel dummy)
        {
            return "npc_icon_" + dummy.atlasName;
        }

        var text = new StringBuilder(model.IsBaby && !forceAdult ? "baby" : "adult");
        foreach (var path in PartsOf(model))
        {
            // Two parts may share a version while their content isn't known yet, so the path counts as well.
            text.Append(path).Append(GetVersion(path));
        }

        return MD5.Generate(text.Append(request?.ToString()).ToString());
    }

    /// <summary>
    /// Whether a picture of the model may be kept on the device. While a part is still being painted its version is unknown, and
    /// the key would lead to the picture with the former part.
    /// </summary>
    public static bool CanBeKept(AvatarModel model) =>
        model is DummyAvatarModel || !PartsOf(model).Exists(static path => path.Length > 0 && AssetBundleLoader.Instance.AssetVersion(path) == Hash128.Unfinished);

    /// <summary>The pictures at the size of an age; none before they are there.</summary>
    public FigureLooks? LooksAt(int age)
    {
        if (looks is null || looks.IsOfFixedStature)
        {
            return looks;
        }

        var stature = Figures.Stature.Of(age);
        if (!grown.TryGetValue(stature, out var found))
        {
            grown[stature] = found = looks.Stature == stature ? looks : looks.WithStature(stature);
        }

        return found;
    }

    /// <summary>Withdraws a callback that hasn't been called yet.</summary>
    public void RemovePackedCallback(Action callback) => onPacked.Remove(callback);

    public void Retain() => Reference++;

    public void Release()
    {
        if (--Reference > 0)
        {
            if (Reference == 1)
            {
                // Only the cache holds it now, for the next one who looks so.
                ForgetMovements();
            }

            return;
        }

        pictures.Dispose();
        grown.Clear();
        looks = null;
    }

    private static List<string> PartsOf(AvatarModel model)
    {
        var at = model.resource;
        return
        [
            at.BaseAssetPath(), at.HeadAssetPath(), at.FrontHairAssetPath(), at.BackHairAssetPath(), at.EyeLAssetPath(), at.EyeRAssetPath(),
            at.EyebrowAssetPath(), at.MouthAssetPath(), model.IsMale ? at.BeardAssetPath() : "", at.CostumeAssetPath(),
        ];
    }

    private static string GetVersion(string assetPath) => assetPath.Length == 0 ? "" : AssetBundleLoader.Instance.AssetVersion(assetPath).ToString();

    private void ForgetMovements()
    {
        looks?.ForgetMovements();
        foreach (var one in grown.Values)
        {
            one.ForgetMovements();
        }
    }

    /// <summary>Takes in the loaded pictures. If the last figure has released the atlas meanwhile, they are freed at once.</summary>
    public void Pack(FigureLooks found, CompositeDisposable theirPictures)
    {
        if (pictures.IsDisposed)
        {
            theirPictures.Dispose();
            return;
        }

        (looks, pictures) = (found, theirPictures);
        CallPacked();
    }

    private void CallPacked()
    {
        for (var left = onPacked.Count; left > 0 && onPacked.Count > 0; left--)
        {
            var callback = onPacked[0];
            onPacked.RemoveAt(0);
            callback();
        }
    }
}
