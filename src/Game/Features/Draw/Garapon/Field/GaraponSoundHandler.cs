/*
 * Loops the drum's sound until told to stop or destroyed.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The balls tumble in the drum. Its clips say when.</summary>
public class GaraponSoundHandler : Component
{
    private const string seGaraponGacha = "se_inst_garapon_loop";

    private bool isPlaying;

    public void PlayGaraponGachaSound()
    {
        SoundManager.Instance.PlaySoundLoop(seGaraponGacha);
        isPlaying = true;
    }

    public void StopGaraponSound()
    {
        // Stop names no clip, so the flag keeps an idle handler from ending another's loop. The
        // manager may be gone before this component.
        if (isPlaying && SoundManager.Exist)
        {
            SoundManager.Instance.Stop(loopOnly: true);
        }

        isPlaying = false;
    }

    protected override void OnDestroyed() => StopGaraponSound();
}
