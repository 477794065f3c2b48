/*
 * On enabling, hands the authored clip name, volume, pitch and priority to SoundManager, which
 * plays the winning request of the frame in its late update.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Plays an effect each time its object shows.</summary>
public class EnablePlaySe : Component
{
    [Authored, Names(NamesAttribute.Sound)]
    private string audioClip = "";

    [Authored]
    private float volume = 1;

    [Authored]
    private float pitch = 1;

    [Authored]
    private int priority;

    protected override void OnEnabled() => SoundManager.Instance.PlaySound(audioClip, volume, pitch, priority);
}
