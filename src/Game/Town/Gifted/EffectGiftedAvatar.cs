using Marrowby.Engine;

namespace Marrowby;

/// <summary>Glitters around the gifted child. It hangs on the figure, and so goes wherever that does.</summary>
public class EffectGiftedAvatar : Component
{
    [Authored("How it looks in the town.")]
    private SceneObject inField = null!;

    [Authored("How it looks in a screen.")]
    private SceneObject inUI = null!;

    /// <summary>Null for all other people.</summary>
    public static EffectGiftedAvatar? PutOn(SceneObject figure, AvatarModel model)
    {
        figure.GetComponentInChildren<EffectGiftedAvatar>(includeInactive: true)?.Object.Destroy();
        return IngameController.IsGiftedAvatar(model) ? SharedPrefab.Find(nameof(EffectGiftedAvatar))!.InstantiateTo<EffectGiftedAvatar>(figure) : null;
    }

    public void InitializeField() => Show(inField, Object.Parent!.Layer);

    public void InitializeUI() => Show(inUI, Layers.UI);

    private void Show(SceneObject root, int layer)
    {
        root.SetActive(true);
        Util.ScanTree(Object, part => part.Layer = layer);
    }
}
