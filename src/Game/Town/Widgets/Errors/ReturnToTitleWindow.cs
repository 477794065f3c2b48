namespace Marrowby;

/// <summary>The server explains why the player has to begin anew.</summary>
public class ReturnToTitleWindow : ErrorWindow
{
    public override void Initialize(string error, string detail, int? code)
    {
        base.Initialize(error, detail, code);
        errorLabel.Text = detail;
    }
}
