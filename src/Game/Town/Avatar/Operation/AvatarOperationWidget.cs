/*
 * Shows one button with the words and the action given to Initialize; UpdateWidget does nothing,
 * so setting another avatar leaves the button as it is.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>One button, or none.</summary>
public class AvatarOperationWidget : AvatarOperationBase
{
    [Authored]
    private Button button = null!;

    [Authored("Its words.")]
    private Label label = null!;

    public AvatarOperationWidget Initialize(string buttonText, Action onButtonClick)
    {
        button.Object.SetActive(true);
        label.Text = buttonText;
        button.Click.Add(onButtonClick);
        return this;
    }

    public override void UpdateWidget()
    {
    }
}
