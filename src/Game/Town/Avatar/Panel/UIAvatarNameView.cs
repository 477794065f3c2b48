/*
 * Writes name, gender and, where the template has a label for it, age from a model kept since
 * Initialize. It doesn't follow the model, so UpdateView has to be called after a change.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>An avatar's name, with gender and age.</summary>
public class UIAvatarNameView : Component
{
    [Authored]
    private UIAvatarGenderIcon genderIcon = null!;

    [Authored]
    private Label nameLabel = null!;

    [Authored(Optional = true)]
    private Label? ageLabel;

    [Authored("The template writes the word for the age itself.")]
    private bool selfAgeTextLabel;

    public AvatarModel? Model { get; private set; }

    public void Initialize(AvatarModel model)
    {
        Model = model;
        UpdateView();
    }

    /// <summary>The model may have got another name.</summary>
    public void UpdateView()
    {
        if (Model is null)
        {
            return;
        }

        genderIcon.Gender = Model.gender;
        nameLabel.Text = Model.name;
        if (ageLabel.IsAlive())
        {
            // The flag is turned round: AgeText gets false where the template already has the
            // word, which would otherwise stand there twice.
            ageLabel.Text = AvatarDecorator.AgeText(Model, !selfAgeTextLabel);
        }
    }

    public void SetActive(bool active)
    {
        genderIcon.Object.SetActive(active);
        nameLabel.Object.SetActive(active);
        ageLabel?.Object.SetActive(active);
    }
}
