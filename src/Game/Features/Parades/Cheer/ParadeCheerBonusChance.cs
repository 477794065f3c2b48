/*
 * Offers a short-lived star over an avatar, by lot. DrawLots may start Validate, which shows the
 * star, waits and hides it; Invalidate ends that early, and Cheer does so too before it plays the
 * sparks. Initialize must run first, as it supplies the avatar whose ability sets both the odds
 * and the time.
 */
using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A star that shows over a member now and then. A tap in time brings a hundredfold cheer.</summary>
public class ParadeCheerBonusChance : Component, IRaycasterPriority
{
    [Authored]
    private SceneObject icon = null!;

    [Authored("Sparks after a bonus.")]
    private SceneObject effect = null!;

    private AvatarControl control = null!;
    private TouchShape tapCollider = null!;
    private Routine? chance;

    /// <summary>The star is there.</summary>
    public new bool Enabled => icon.IsActiveSelf;

    public ParadeCheerController? CheerController => control.Object.GetComponent<ParadeCheerController>();

    public void Initialize(AvatarControl control)
    {
        this.control = control;
        tapCollider = Object.GetComponent<TouchShape>()!;
        Show(false);
    }

    public void DrawLots()
    {
        // No lot is drawn while a star is up, so two waits never overlap. At 25 percent about one
        // draw in four wins.
        if (!Enabled && Dice.Range(0f, 100f) <= ParadeMemberModel.PercentOfBonusChance(control.ModelData.ability))
        {
            chance = StartRoutine(Validate());
        }
    }

    public void Invalidate()
    {
        // Without this the old wait would go on and could hide a star that came later.
        StopRoutine(chance);
        Show(false);
    }

    /// <summary>The chance was taken.</summary>
    public void Cheer()
    {
        Invalidate();
        StartRoutine(Sparkle());
    }

    public int RaycastPriority(List<SceneObject> hitObjs) => int.MaxValue;

    private void Show(bool isUp)
    {
        icon.SetActive(isUp);
        // The shape follows the icon, so a hidden star takes no taps.
        tapCollider.Enabled = isUp;
    }

    private IEnumerator Validate()
    {
        Show(true);
        foreach (var sprite in icon.GetComponentsInChildren<SpriteRenderer>(includeInactive: true))
        {
            // Taken from the avatar at each appearance, so the star follows a changed layer order.
            sprite.SortingOrder = control.OrderInLayer;
        }

        yield return new WaitForSeconds(ParadeMemberModel.SecondsOfBonusChance(control.ModelData.ability));
        Show(false);
    }

    private IEnumerator Sparkle()
    {
        effect.SetActive(true);
        var sparks = effect.GetComponentInChildren<ParticleSystem>()!;
        yield return new WaitUntil(() => !sparks.IsAlive);
        effect.SetActive(false);
    }
}
