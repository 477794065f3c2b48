using Marrowby.Engine;

namespace Marrowby;

/// <summary>How long a proposal still stands. It doesn't count down.</summary>
public class ProposeWaitTimeLabel : Component
{
    [Authored]
    private Label label = null!;

    /// <summary>Less than a minute counts as one.</summary>
    public static string TextOf(TimeSpan span)
    {
        var minutes = Math.Max((int)span.TotalMinutes, span.Seconds >= 1 ? 1 : 0);
        return Text("Remaining", span.Days >= 1 ? Text("Days", span.Days) : (span.Hours >= 1 ? Text("Hours", span.Hours) : "") + Text("Minutes", minutes % 60));

        static string Text(string key, object value) => string.Format(Localization.Get("ProposeWaitTimeLabel." + key), value);
    }

    public void Initialize(GameTime endAt) => label.Text = TextOf(endAt - GameTime.Now);
}
