using Marrowby.Engine;

namespace Marrowby;

/// <summary>Plays an effect the first time its object shows.</summary>
public class AwakePlaySe : Component
{
    [Authored, Names(NamesAttribute.Sound)]
    private string audioClip = "";

    [Authored]
    private float volume = 1;

    [Authored]
    private float pitch = 1;

    [Authored]
    private int priority;

    protected override void OnCreated() => SoundManager.Instance.PlaySound(audioClip, volume, pitch, priority);
}
