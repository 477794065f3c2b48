using Marrowby.Engine;

namespace Marrowby;

/// <summary>An error with all that is known of it, for those who build the game.</summary>
public class StackTraceWindow : ErrorWindow
{
    [Authored("What is known.")]
    private Label traceLabel = null!;

    public override void Initialize(string error, string detail, int? code)
    {
        base.Initialize(error, detail, code);
        traceLabel.Text = detail;
    }
}
