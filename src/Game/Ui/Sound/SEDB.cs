using Marrowby.Engine;

namespace Marrowby;

/// <summary>Sound effects by name. What isn't in the table is asked of its source, if it has one.</summary>
public class SEDB(Func<string, AudioClip?>? source = null) : DataAsset
{
    private AudioClip[] ses = [];

    /// <summary>None when there is no such effect.</summary>
    public AudioClip? FindByClip(string clipName) =>
        Array.Find(ses, clip => clip.IsAlive() && clip.Name == clipName) ?? source?.Invoke(clipName);

    public void ResetAudioClip(AudioClip[] newSes) => ses = newSes;
}
