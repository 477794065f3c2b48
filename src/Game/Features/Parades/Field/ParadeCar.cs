/*
 * Carries a noble along the road: it builds its look on creation, seats the rider, plays its own
 * animations and sound, and hands taps on. Initialize has to run before a tap can reach anyone.
 * ParadeTroops switches animation, sound and taps as the troops march and halt.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The float on which a noble rides.</summary>
public class ParadeCar : FieldObject
{
    private const string stopStateName = "front@stop_idle_01";
    private const string moveStateName = "front@move_idle_01";

    private static readonly int stopState = AnimatorController.HashOf(stopStateName);
    private static readonly int moveState = AnimatorController.HashOf(moveStateName);

    [Authored("Holds the pictures and the rider, and rocks.")]
    private SceneObject body = null!;

    [Authored("Where the rider sits.")]
    private SceneObject ridePoint = null!;

    [Authored(Optional = true)]
    private Animator? animator;

    [Authored("Is heard while it rolls in."), Names(NamesAttribute.Sound)]
    private string moveSeName = "";

    private ParadeAvatarControl? control;
    /// <summary>
    /// Remembers that the sound was asked for, so that OnDestroyed ends it only if StopMoveSe
    /// hasn't run yet.
    /// </summary>
    private bool playSe;

    public float Alpha
    {
        set
        {
            foreach (var renderer in renderers)
            {
                // Only the opacity is replaced, so each picture keeps its tint.
                renderer.Color = renderer.Color with { A = value };
            }
        }
    }

    public void Initialize(ParadeAvatarControl control)
    {
        this.control = control;
        AddChild(control);
        Util.Reparent(ridePoint, control.Object);
    }

    public void PlayAnimationStop() => animator?.Play(stopState);

    public void PlayAnimationMove() => animator?.Play(moveState);

    public void PlayMoveSe()
    {
        playSe = true;
        if (moveSeName.Length > 0)
        {
            SoundManager.Instance.PlaySoundLoop(moveSeName);
        }
    }

    public void StopMoveSe()
    {
        playSe = false;
        // Stop is given no sound name, so a car without a sound must not call it, or it could cut
        // off a loop that it never began.
        if (moveSeName.Length > 0 && SoundManager.Exist)
        {
            SoundManager.Instance.Stop(loopOnly: true);
        }
    }

    public void ValidateTap() => SetTap(true);

    public void InvalidateTap() => SetTap(false);

    public override void OnTap(bool isHome) => control.Alive()?.OnTap(isHome);

    /// <summary>The seat decides what covers the rider.</summary>
    public override float CalculateZ(FieldObject child) => 0;

    protected override void OnCreated()
    {
        // The pictures must stand before the sprites are counted.
        FieldLookView.Create(FieldLook.Find(Object.Name)!, body, "look");
        base.OnCreated();
    }

    protected override void OnLateUpdate() => UpdateOrders();

    protected override void OnDestroyed()
    {
        if (playSe)
        {
            StopMoveSe();
        }

        base.OnDestroyed();
    }

    private void SetTap(bool isOn)
    {
        // The car and its rider have touch areas of their own. Both are switched together, or one
        // would still take taps on the move.
        Object.GetComponent<TouchShape>()!.Enabled = isOn;
        control.Alive()?.SetColliderActive(isOn);
    }
}
