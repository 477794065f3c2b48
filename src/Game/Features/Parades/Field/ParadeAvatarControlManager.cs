using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The knight, the nobles and their train on the field. It is there while a parade or a scene with the knight needs it.</summary>
public class ParadeAvatarControlManager : CourtManager
{
    [Authored]
    private Prefab fieldKnightPrefab = null!;

    [Authored("A noble, or a member of the train.")]
    private Prefab fieldNoblePrefab = null!;

    private readonly List<ParadeAvatarControl> controllers = [];

    /// <inheritdoc cref="CourtManager.GetAnimations"/>
    public ParadeAvatarControl GenerateControl(DummyAvatarModel model, Vector3 startPosition)
    {
        var animations = GetAnimations(model);
        var control = GetPrefab(model).gameObject!.Copy(Object).GetComponent<ParadeAvatarControl>()!;
        control.Initialize(model, animations);
        control.Object.Name = $"{model.type}";
        control.Position = new Vector2(startPosition.X, startPosition.Y);
        controllers.Add(control);
        FarmRoot.Instance.Put(control);
        return control;
    }

    /// <summary>Puts a figure on the field, as a control of the kind asked for. Null when the template makes another kind.</summary>
    public T? GenerateControl<T>(DummyAvatarModel model, Vector3 startPosition)
        where T : ParadeAvatarControl => GenerateControl(model, startPosition) as T;

    /// <summary>The whole cast shares one id, so the model itself tells who is meant.</summary>
    public override ParadeAvatarControl? FindControl(DummyAvatarModel model) => controllers.Find(control => control.IsAlive() && control.ModelData == model);

    public void DestroyControl(ParadeAvatarControl? control)
    {
        if (control is not null && controllers.Remove(control))
        {
            control.Alive()?.Object.Destroy();
        }
    }

    public void DestroyAllControls()
    {
        foreach (var control in controllers.ToArray())
        {
            DestroyControl(control);
        }
    }

    /// <summary>Silences all figures while a screen is open.</summary>
    public override void SuspendTalkControllers() => controllers.ForEach(static control => control.TalkController.Alive()?.Suspend());

    public override void ResumeTalkControllers() => controllers.ForEach(static control => control.TalkController.Alive()?.Resume());

    protected override void OnDestroyed() => DestroyAllControls();

    private Prefab GetPrefab(DummyAvatarModel model) => model.type == DummyType.Knight ? fieldKnightPrefab : fieldNoblePrefab;
}
