/*
 * Generate puts each new stopwatch into one list; a pause stops those that run and notes them in a
 * second one. The resume starts just the noted ones, so a stopwatch that its owner had stopped
 * before stays stopped.
 */
using System.Diagnostics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Hands out stopwatches that stand still while the application is paused.</summary>
public class StopWatchController : SingletonBehaviour<StopWatchController>
{
    private readonly List<Stopwatch> stopwatchContainer = [];
    private readonly List<Stopwatch> pauseList = [];

    /// <summary>A new stopwatch, not running yet.</summary>
    public Stopwatch Generate()
    {
        var sw = new Stopwatch();
        stopwatchContainer.Add(sw);
        return sw;
    }

    public void Remove(Stopwatch sw) => stopwatchContainer.Remove(sw);

    protected override void OnApplicationPause(bool paused)
    {
        if (paused)
        {
            Pause();
        }
        else
        {
            Resume();
        }
    }

    private void Pause()
    {
        foreach (var sw in stopwatchContainer)
        {
            // Stopwatches already stopped are skipped, so a second pause without a resume notes
            // none twice.
            if (sw.IsRunning)
            {
                Log.Info("<color=yellow>Pause</color>");
                sw.Stop();
                pauseList.Add(sw);
            }
        }
    }

    private void Resume()
    {
        foreach (var sw in pauseList)
        {
            Log.Info("<color=yellow>Resume</color>");
            sw.Start();
        }

        // Otherwise the next resume would start these again, even if their owners had stopped them
        // since.
        pauseList.Clear();
    }
}
