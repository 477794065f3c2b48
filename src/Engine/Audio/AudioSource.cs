namespace Marrowby.Engine;

/// <summary>
/// A channel: plays one clip, looped or not, and any number of one-shots above it. Volume and mute act at once on
/// everything that sounds, the pitch on the clip alone: a one-shot keeps the pitch that the channel had when it began. It falls silent with its object. Without a sound device everything goes on unheard.
/// </summary>
public sealed class AudioSource : Component
{
    [Authored("What Play plays.", Optional = true)] private AudioClip? clip;
    [Authored("0 to 1.")] private float volume = 1;
    [Authored("1 is as recorded; 2 is an octave up and twice as fast.")] private float pitch = 1;
    [Authored("Silent, while everything keeps running.")] private bool mute;
    [Authored("The clip comes round without a gap.")] private bool loop;

    private double begin = -1;

    /// <summary>Exchanging the clip stops what plays of the old one.</summary>
    public AudioClip? Clip
    {
        get => clip;
        set
        {
            if (clip == value)
            {
                return;
            }

            StopClip();
            clip = value;
        }
    }

    public float Volume
    {
        get => volume;
        set
        {
            if (volume == value)
            {
                return;
            }

            volume = Math.Clamp(value, 0, 1);
            AudioOutput.Tune(this);
        }
    }

    public float Pitch
    {
        get => pitch;
        set
        {
            if (pitch == value)
            {
                return;
            }

            pitch = Math.Clamp(value, 0.01f, 100);
            AudioOutput.Tune(this);
        }
    }

    public bool Mute
    {
        get => mute;
        set
        {
            if (mute == value)
            {
                return;
            }

            mute = value;
            AudioOutput.Tune(this);
        }
    }

    public bool Loop
    {
        get => loop;
        set => loop = value;
    }

    /// <summary>Whether the clip (not a one-shot) still plays, heard or not.</summary>
    public bool IsPlaying => begin >= 0 && clip.IsAlive() && (loop || FrameClock.RealTime - begin < clip.Length / pitch);

    /// <summary>Plays the clip from its beginning.</summary>
    public void Play()
    {
        StopClip();
        if (!clip.IsAlive() || !IsActiveAndEnabled)
        {
            return;
        }

        begin = FrameClock.RealTime;
        AudioOutput.Play(this, clip, 1, loop, isOneShot: false);
    }

    /// <summary>Plays a clip once, above all that sounds already.</summary>
    public void PlayOneShot(AudioClip? sound, float volumeScale = 1)
    {
        if (sound.IsAlive() && IsActiveAndEnabled)
        {
            AudioOutput.Play(this, sound, volumeScale, loops: false, isOneShot: true);
        }
    }

    /// <summary>Ends everything on this channel, one-shots too.</summary>
    public void Stop()
    {
        begin = -1;
        AudioOutput.Stop(this, oneShotsToo: true);
    }

    private void StopClip()
    {
        if (begin < 0)
        {
            return;
        }

        begin = -1;
        AudioOutput.Stop(this, oneShotsToo: false);
    }

    protected internal override void OnDisabled() => Stop();
}
