/*
 * Puts an avatar's vitality, intelligence, charm and personality into four labels, with the words
 * chosen by AvatarDecorator.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The four abilities of an avatar, each in a word.</summary>
public class AvatarGiftsView : Component
{
    [Authored]
    private Label vitalityLabel = null!;

    [Authored]
    private Label intelligenceLabel = null!;

    [Authored]
    private Label charmLabel = null!;

    [Authored]
    private Label personalityLabel = null!;

    /// <summary>
    /// The texts are taken once, so a later change of the avatar shows only after another call.
    /// </summary>
    public void Initialize(AvatarModel avatar)
    {
        vitalityLabel.Text = AvatarDecorator.VitalityText(avatar);
        intelligenceLabel.Text = AvatarDecorator.IntelligenceText(avatar);
        charmLabel.Text = AvatarDecorator.CharmText(avatar);
        personalityLabel.Text = AvatarDecorator.PersonalityText(avatar);
    }
}
