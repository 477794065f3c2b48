/*
 * Shows the sign that fits the gender it is given. Setting Gender switches both signs each time,
 * so a reused icon never keeps the one from before.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The sign of men or that of women.</summary>
public class UIAvatarGenderIcon : Component
{
    [Authored("The sign of men.")]
    private SceneObject maleIcon = null!;

    [Authored("The sign of women.")]
    private SceneObject femaleIcon = null!;

    private AvatarModel.Gender gender;

    public AvatarModel.Gender Gender
    {
        get => gender;
        set
        {
            gender = value;
            maleIcon.SetActive(value == AvatarModel.Gender.Male);
            femaleIcon.SetActive(value == AvatarModel.Gender.Female);
        }
    }
}
