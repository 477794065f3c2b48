using Marrowby.Engine;

namespace Marrowby;

/// <summary>A catalogue of all shapes, which tells what runs in the family. Nothing can be chosen.</summary>
public class DNAReference : DNACommon
{
    [Authored]
    private DNATabButton maleButton = null!;

    [Authored]
    private DNATabButton femaleButton = null!;

    private AvatarModel.Gender currentGender = AvatarModel.Gender.Male;

    protected override AvatarModel.Gender Gender => currentGender;

    public override void Initialize()
    {
        base.Initialize();
        maleButton.onSelect = _ => Choose(AvatarModel.Gender.Male);
        femaleButton.onSelect = _ => Choose(AvatarModel.Gender.Female);
        UpdateGender();
    }

    public void OnBackButtonClick() => (SceneController.Current as DNAReferenceController)?.Leave();

    /// <summary>Women have no beards: while those are listed, there is no way to them.</summary>
    protected override void UpdateView()
    {
        base.UpdateView();
        femaleButton.GetComponent<Button>()!.Enabled = !BeardTab.IsSelect;
    }

    private void Choose(AvatarModel.Gender gender)
    {
        currentGender = gender;
        UpdateGender();
        if (IsInitialized)
        {
            UpdateView();
        }
    }

    private void UpdateGender()
    {
        maleButton.Select(currentGender == AvatarModel.Gender.Male);
        femaleButton.Select(currentGender == AvatarModel.Gender.Female);
        BeardTab.Object.SetActive(currentGender == AvatarModel.Gender.Male);
    }
}
