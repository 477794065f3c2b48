/*
 * Adds a standing-out line to the usual confirm window. The factories let the base class build the
 * window from message, buttons and template name, and then pass it through Attend, which fills the
 * extra line. Where the template has no such label, text and colour are dropped without an error
 * and the window works as a plain question.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A question with a second line that must not be overlooked.</summary>
public class AttentionConfirmWindow : ConfirmWindow
{
    [Authored("The line that stands out.", Optional = true)]
    private Label? attentionLabel;

    /// <summary>
    /// Can be set on the window that a factory returns; the text doesn't depend on it.
    /// </summary>
    public Color AttentionColor
    {
        set
        {
            if (attentionLabel.IsAlive())
            {
                attentionLabel.Color = value;
            }
        }
    }

    public static AttentionConfirmWindow GenerateOKCancel(string message, string attentionMessage, string? prefabName = null) =>
        GenerateOKCancel<AttentionConfirmWindow>(message, prefabName).Attend(attentionMessage);

    public static AttentionConfirmWindow GenerateYesNo(string message, string attentionMessage, string? prefabName = null) =>
        GenerateYesNo<AttentionConfirmWindow>(message, prefabName).Attend(attentionMessage);

    public static AttentionConfirmWindow Generate(
        string message, string attentionMessage, string? okString, string? cancelString = null, string? prefabName = null) =>
        Generate<AttentionConfirmWindow>(message, okString, cancelString, prefabName).Attend(attentionMessage);

    /// <summary>
    /// Returns the window itself, so that a factory can build and fill it in one expression.
    /// </summary>
    private AttentionConfirmWindow Attend(string message)
    {
        if (attentionLabel.IsAlive())
        {
            attentionLabel.Text = message;
        }

        return this;
    }
}
