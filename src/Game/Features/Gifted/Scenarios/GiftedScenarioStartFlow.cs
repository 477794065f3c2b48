/*
 * Stages the knight's arrival in rain and darkness. The base's PrepareScenario calls Prepare,
 * which sets up the rain, the two actors, the screen filter and the looped sound; ShowScenario
 * plays the sequence with those actors, and CleanupScenario takes it all down. In between,
 * OnLateUpdate hands the filter the actors' places on the screen.
 */
using System.Numerics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>On a stormy night the knight brings the child. Only the knight and the butler stand in the light.</summary>
public class GiftedScenarioStartFlow : GiftedScenarioFlow
{
    [Authored]
    private Prefab effectRainPrefab = null!;

    private SceneObject? effectRain;
    private AvatarControl butler = null!;
    private NpcAvatarControl knight = null!;
    private CharactorLightingColorCorrectionFilter? filter;

    /// <summary>
    /// Play resolves however the sequence ends, so IsEntered is read only then: a family that
    /// hasn't entered leaves the flag false.
    /// </summary>
    public override Promise<Unit> ShowScenario() => Play<SequenceGiftedEntryKnight>(sequence => sequence.Initialize(butler, knight))
        .Done(static _ => GiftedManager.ShowedStartScenario = Game.User.Gifted.IsEntered);

    public override void CleanupScenario()
    {
        effectRain.Alive()?.Destroy();
        FarmRoot.Landscape.SetFloatingEffectActive(true);
        // Stops OnLateUpdate from reading the actors, which the base destroys below.
        filter = null;
        IngameCamera.ScreenEffect.ClearFilter();
        IngameCamera.ScreenEffect.Enabled = false;
        SoundManager.Instance.Stop(loopOnly: false);
        base.CleanupScenario();
    }

    protected override void Prepare()
    {
        HideHud();
        BgmManager.Instance.Stop();
        effectRain = effectRainPrefab.InstantiateTo(Object);
        effectRain.Position = Guide.CameraPos with { Z = 0 };
        FarmRoot.Landscape.SetFloatingEffectActive(false);
        butler = PutButler(Guide.MyHouseFrontLeftPos);
        knight = PutVisitor(DummyType.Knight);

        var effect = IngameCamera.ScreenEffect;
        filter = effect.Generate<CharactorLightingColorCorrectionFilter>();
        // Without a filter the scene still plays, only unlit.
        if (filter is not null)
        {
            // OnLateUpdate writes by index, the butler at 0 and the knight at 1, so both places
            // must exist.
            filter.Positions = [default, default];
            effect.ChangeFilter(filter);
            effect.Enabled = true;
        }

        SoundManager.Instance.PlaySoundLoop("se_gifted_start_env");
    }

    /// <summary>The light follows the two.</summary>
    protected override void OnLateUpdate()
    {
        // Also false before Prepare, when butler and knight aren't set yet.
        if (filter.IsAlive())
        {
            // Size and places are taken anew each frame, as the actors walk and the view may
            // change.
            var camera = IngameCamera.Instance.Camera;
            (filter.Width, filter.Height) = (camera.PixelWidth, camera.PixelHeight);
            filter.Positions[0] = new Vector4(camera.WorldToScreen(butler.Object.Position) with { Z = 0 }, 0);
            filter.Positions[1] = new Vector4(camera.WorldToScreen(knight.Object.Position) with { Z = 0 }, 0);
        }
    }
}
