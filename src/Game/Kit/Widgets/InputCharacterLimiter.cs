/*
 * Checks the length of a submitted text in the TextInput below it, and clears the field after a
 * message that names the limit.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Warns about a text that is too long, and empties its field. Signs outside the common ones count twice.</summary>
public class InputCharacterLimiter : Component
{
    [Authored]
    private int characterLimit;

    [Authored("Looks at each text that is submitted.")]
    private bool onAwakeSetSubmitEvent = true;

    private TextInput input = null!;

    public int CharacterLimit => characterLimit;

    public void SetSubmitEvent()
    {
        // Drops the handlers already on the event, so others must be added after this call.
        input.Submit.Clear();
        input.Submit.Add(OnSubmit);
    }

    public void OnSubmit()
    {
        // The limit itself is allowed: with 10, a length of 10 passes and 11 warns. Length counts
        // UTF-16 units, so an emoji outside the basic plane counts as 2.
        if (input.Value.Length > characterLimit)
        {
            OpenConfirm().Then(this, () => input.Value = "");
        }
    }

    public ConfirmWindow OpenConfirm() =>
        ConfirmWindow.GenerateOK(string.Format(Localization.Get("InputCharacterLimiter.Message"), characterLimit));

    protected override void OnCreated()
    {
        input = Object.GetComponentInChildren<TextInput>(true)!;
        input.Label.Fit = TextFit.Cut;
        if (onAwakeSetSubmitEvent)
        {
            SetSubmitEvent();
        }
    }
}
