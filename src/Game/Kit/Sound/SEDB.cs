using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Sound effects by name. What isn't in the table is asked of its source, if it has one.</summary>
public class SEDB(Func<string, AudioClip?>? source = null) : DataAsset
{
    private static readonly TimeSpan firstPictures = TimeSpan.FromSeconds(1);

    private AudioClip[] ses = [];

    /// <summary>
    /// What ships with the program. All effects are prepared in the background, after the first pictures have been drawn; one
    /// that is wanted before that is loaded at once.
    /// </summary>
    public static SEDB LoadShipped()
    {
        AssetLoaders.Register("SEDB", new DataAssetLoader<SEDB, AudioClip>("ses", static clips => new SEDB { ses = clips }));
        var shipped = new SEDB(static name => Resources.Load<AudioClip>(name));
        _ = Fill(shipped);
        return shipped;

        static async Task Fill(SEDB table)
        {
            try
            {
                await Observable.Timer(firstPictures).LastAsync();
                table.ResetAudioClip((await Resources.LoadAsync<SEDB>("SEDB"))?.ses ?? []);
            }
            catch (Exception e)
            {
                Debug.LogException(e);
            }
        }
    }

    /// <summary>None when there is no such effect.</summary>
    public AudioClip? FindByClip(string clipName)
    {
        foreach (var clip in ses)
        {
            if (clip.Name == clipName && clip.IsAlive())
            {
                return clip;
            }
        }

        return source?.Invoke(clipName);
    }

    public void ResetAudioClip(AudioClip[] newSes) => ses = newSes;
}
