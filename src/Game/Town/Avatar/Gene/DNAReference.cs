/*
 * Lists shapes and colours for one sex at a time, with every item disabled. DNAReferenceController
 * starts it through Initialize and waits for IsInitialized. The two gender tabs lead to Choose,
 * which changes currentGender, the value that the base class reads through Gender, and then
 * refreshes the list.
 */
using Marrowby.Engine;
using Model;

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

    protected override int DisplayItemCount => 49;

    public override void Initialize()
    {
        base.Initialize();
        maleButton.onSelect = _ => OnMaleClicked();
        femaleButton.onSelect = _ => OnFemaleClicked();
        UpdateGender();
    }

    public void OnMaleClicked() => Choose(AvatarModel.Gender.Male);

    public void OnFemaleClicked() => Choose(AvatarModel.Gender.Female);

    public void OnBackButtonClick() => (SceneController.Current as DNAReferenceController)?.Leave();

    /// <summary>Women have no beards: while those are listed, there is no way to them.</summary>
    protected override void UpdateView()
    {
        base.UpdateView();
        // The other half of this rule is in UpdateGender, which hides the beard tab for women.
        // Together they keep the pair of women and beards out of reach.
        femaleButton.GetComponent<Button>()!.Enabled = !beardButton.IsSelect;
    }

    protected override void InitializeDNATrait(DNATrait item, MstAvatarTrait trait)
    {
        item.Initialize(trait, Gender, false);
        // This must follow Initialize, which enables the item again.
        item.IsEnable = false;
    }

    protected override void InitializeDNAColor(DNAColor item, MstAvatarTraitColor color)
    {
        item.Initialize(color, false);
        item.IsEnable = false;
    }

    private void Choose(AvatarModel.Gender gender)
    {
        currentGender = gender;
        UpdateGender();
        // Until then only the tabs change; the list isn't touched.
        if (IsInitialized)
        {
            UpdateView();
        }
    }

    private void UpdateGender()
    {
        // Select doesn't raise onSelect, so this can't lead back into Choose.
        maleButton.Select(currentGender == AvatarModel.Gender.Male);
        femaleButton.Select(currentGender == AvatarModel.Gender.Female);
        beardButton.Object.SetActive(currentGender == AvatarModel.Gender.Male);
    }
}
