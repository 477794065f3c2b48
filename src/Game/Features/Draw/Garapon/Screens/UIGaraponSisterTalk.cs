/*
 * Shows a line in the bubble if it belongs to this hostess, and has her avatar act to it.
 * Initialize sets whose bubble it is and which avatar goes with it, and switches the object on;
 * UpdateTalk relies on that and may then be called with one line after another, or with null.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The speech bubble of one hostess.</summary>
public class UIGaraponSisterTalk : Component
{
    private const float fadeSeconds = 0.2f;

    [Authored("The bubble.")]
    private Panel talkBackground = null!;

    [Authored]
    private Label talkLabel = null!;

    private GaraponSisterWordCharacterType characterType;
    private WidgetAvatarBase? avatarControl;

    public void Initialize(GaraponSisterWordCharacterType characterType, WidgetAvatarBase? avatarControl)
    {
        (this.characterType, this.avatarControl) = (characterType, avatarControl);
        Object.SetActive(true);
    }

    /// <summary>She says the line if it is hers; otherwise, and without a line, she is quiet.</summary>
    public void UpdateTalk(IOprGaraponSisterWord? word)
    {
        // For a null word the left side is null and equals no type, so a missing line counts as
        // not hers.
        var isHers = word?.CharacterType == characterType;
        talkBackground.Object.SetActive(isHers);
        talkLabel.Text = word?.Word ?? "";
        if (isHers)
        {
            // Set to clear first, so that a new line fades in even when the bubble was already in
            // sight.
            talkBackground.Alpha = 0;
            TweenAlpha.Begin(talkBackground.Object, fadeSeconds, 1);
            if (GaraponDecorator.SisterWordAnimation(word!.ActionType) is { } gesture)
            {
                avatarControl?.Act(gesture);
            }
        }
        else if (avatarControl is { AnimationRequest.name: not AnimationRequest.idleTag })
        {
            // Sends her back to idle when she falls silent; an avatar that is idle already is not
            // started anew.
            avatarControl.Act(AnimationRequest.idleTag);
        }
    }
}
