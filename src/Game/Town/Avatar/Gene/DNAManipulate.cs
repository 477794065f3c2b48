/*
 * Lets the player try shapes and colours on a copy of the child and pay for the difference.
 * Initialize makes two copies: one takes every tap, the other stays as it was and serves for the
 * price and the marks of origin. A tap changes the first copy, then the view, the marks and the
 * price follow. The decision button opens a window, and only its callback saves. The lists
 * themselves are built by DNACommon, which calls back into the overrides here.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// Gives a child other looks, for crystals. It is shown as it will be when it has grown up, and changes with every tap; the
/// server stores it when the player agrees to the price.
/// </summary>
public class DNAManipulate : DNACommon
{
    /// <summary>At this age all shows that a child has in it, wrinkles too.</summary>
    public const int GrownUpAge = Figures.Stature.WrinkleAge;

    private const string crystalUseSE = "se_common_pay_use";

    [Authored("What all changes cost.")]
    private Label diamondLabel = null!;

    [Authored("Whose looks they are.")]
    private UIAvatarNameView nameView = null!;

    [Authored("Chooses between the eyes.")]
    private DNAEyeTab eyeTab = null!;

    [Authored]
    private UITwoSidesAvatarView viewer = null!;

    /// <summary>
    /// The child is the user's own avatar and isn't edited here; avatarModel takes the changes, and
    /// beforeAvatarModel is what they are measured against.
    /// </summary>
    private AvatarModel child = null!;
    private AvatarModel avatarModel = null!;
    private AvatarModel beforeAvatarModel = null!;

    protected override AvatarModel.Gender Gender => beforeAvatarModel.gender;

    protected override int DisplayItemCount => 25;

    /// <summary>
    /// Worked out anew at each reading from the two copies, so it follows every tap.
    /// </summary>
    private int Price => avatarModel.traits.DNAChangeSumCrystal(beforeAvatarModel);

    public override void Initialize()
    {
        child = Game.User.Avatars.Find(static avatar => avatar.id == AvatarManager.DNAManipulateAvatarId)
            ?? throw new InvalidOperationException("There is no child whose looks could change.");
        avatarModel = child.Clone();
        (avatarModel.fixedAge, avatarModel.costume) = (GrownUpAge, child.CloneWithDefaultCostume().costume);
        // Copied after age and costume are set, so that at first the two copies are alike in these
        // too.
        beforeAvatarModel = avatarModel.Clone();
        nameView.Initialize(child);
        viewer.Load(Shown());
        beardButton.Object.SetActive(child.IsMale);
        eyeTab.Initialize();
        eyeTab.OnTabChanged = OnEyeTabSelect;
        // Must come last: it selects the first tab, which uses eyeTab, and starts the loading that
        // fills the lists from both copies.
        base.Initialize();
    }

    public void OnBackButtonClick() => (SceneController.Current as DNAManipulateController)?.Leave();

    public void OnDecidedButton()
    {
        // With a price of 0 the player only gets a message, unless the event flag is set; then the
        // window opens all the same.
        if (Price < 1 && !Game.Evt.IsManipulateTrait)
        {
            ConfirmWindow.GenerateOK(Localization.Get("DNAManipulate.NotChange"));
            return;
        }

        // Held in a local so that the price shown in the window is also the one that is sent.
        var price = Price;
        var dialog = DNAManipulateConfirmWindow.GenerateYesNo(price, beforeAvatarModel, avatarModel);
        dialog.onUseCrystal = apply => OnUseDiamondButton(price, apply);
    }

    protected override void OnSelectTabButton(MstAvatarTrait.Categories category)
    {
        base.OnSelectTabButton(category);
        // Comes after the base call, which sets currentSelectCategory.
        eyeTab.Object.SetActive(currentSelectCategory == MstAvatarTrait.Categories.Eye);
    }

    protected override void UpdateView()
    {
        base.UpdateView();
        // The base call has just rebuilt the colours, and new ones start unmarked.
        ShowMarks();
    }

    protected override void InitializeDNATrait(DNATrait item, MstAvatarTrait trait)
    {
        // Cells are filled as they are needed, so each gets its marks here from the two copies and
        // not only when something is tapped.
        var isOrigin = beforeAvatarModel.traits.VisualizeTrait(trait.Category)?.Id == trait.Id;
        item.Initialize(trait, Gender, isOrigin);
        item.Select(avatarModel.traits.VisualizeTrait(trait.Category)?.Id == trait.Id);
        item.onClick = OnDNATraitClicked;
    }

    protected override void InitializeDNAColor(DNAColor item, MstAvatarTraitColor color)
    {
        item.Initialize(color, ColorOf(beforeAvatarModel).Id == color.Id);
        item.onClick = OnDNAColorClicked;
    }

    /// <summary>Some shapes come in one colour only.</summary>
    protected override bool IsOffered(MstAvatarTraitColor color) => GetSpecifiedTraitColor(color.Category) is not { } only || only == color.Id;

    /// <summary>Only the eyes have two genes of one kind that can be told apart.</summary>
    private AvatarModel.Traits.Option traitOption(MstAvatarTrait.Categories category) =>
        category != MstAvatarTrait.Categories.Eye ? AvatarModel.Traits.Option.None
        : eyeTab.CurrentDNAEyeTabType == DNAEyeTab.DNAEyeTabType.LeftEye ? AvatarModel.Traits.Option.LeftEye
        : AvatarModel.Traits.Option.RightEye;

    /// <summary>
    /// Needs a gene for the chosen category. For eyes the answer also depends on the eye tab.
    /// </summary>
    private MstAvatarTraitColor ColorOf(AvatarModel avatar) =>
        avatar.traits.FindByMstAvatarTraitCategory(currentSelectCategory, traitOption(currentSelectCategory))!.MstAvatarTraitColor;

    /// <summary>
    /// Goes by the shape in avatarModel, so the answer can change with each tap on a shape. Null
    /// sets no limit; if it is 12, IsOffered lets only colour 12 into the list.
    /// </summary>
    private int? GetSpecifiedTraitColor(MstAvatarTrait.Categories category)
    {
        var trait = avatarModel.traits.VisualizeTrait(MstAvatarTraitColor.ConvertToUsingTraitCategory(category));
        return avatarModel.IsFemale ? trait?.SpecifiedFemaleMstAvatarTraitColorId : trait?.SpecifiedMaleMstAvatarTraitColorId;
    }

    private void OnDNATraitClicked(DNATrait item)
    {
        avatarModel.traits.UpdateTrait(beforeAvatarModel, item.MstData, avatarTraitModel!.mstAvatarTraitIds);
        OnDNATraitClickedColorChange(item);
        UpdateOutsideView();
    }

    /// <summary>A shape that comes in one colour only brings it along.</summary>
    private void OnDNATraitClickedColorChange(DNATrait item)
    {
        if (MstAvatarTraitColor.FindByID(GetSpecifiedTraitColor(item.MstData.Category)) is { } only)
        {
            // Both eyes get the colour, whichever eye the tab has chosen.
            AvatarModel.Traits.Option[] options = only.IsEyeCategory
                ? [AvatarModel.Traits.Option.RightEye, AvatarModel.Traits.Option.LeftEye]
                : [AvatarModel.Traits.Option.None];
            Array.ForEach(options, option => avatarModel.traits.UpdateColorTrait(only, option));
        }

        // Another shape may allow other colours, so the list is built again even if no colour was
        // forced. Its marks come with UpdateOutsideView, which must follow.
        UpdateColorGrid();
    }

    private void OnDNAColorClicked(DNAColor item)
    {
        avatarModel.traits.UpdateColorTrait(item.MstData, traitOption(item.MstData.Category));
        UpdateOutsideView();
    }

    private void OnEyeTabSelect(DNAEyeTab.DNAEyeTabType eye)
    {
        // The list is the same for both eyes, so only the marks move. If the left eye began with
        // colour 3 and the right with 7, choosing the right eye moves the mark of origin from 3 to
        // 7.
        colorItems.ForEach(item => item.UpdateOrigin(item.MstData.Id == ColorOf(beforeAvatarModel).Id));
        ShowMarks();
    }

    private void UpdateOutsideView()
    {
        viewer.ChangeLooks(Shown());
        ShowMarks();
    }

    /// <summary>What is shown must not change while its pictures are still on their way.</summary>
    private AvatarModel Shown()
    {
        // Each call hands the viewer a copy of its own, so later taps on avatarModel don't reach
        // it.
        var shown = avatarModel.Clone();
        shown.fixedAge = GrownUpAge;
        return shown;
    }

    private void ShowMarks()
    {
        TraitSelectedObjChange(avatarModel.traits.VisualizeTrait(currentSelectCategory));
        ColorSelectedObjChange(ColorOf(avatarModel));
        diamondLabel.Text = Price.ToString();
    }

    /// <summary>
    /// Reaches only the cells that exist now; others are marked in InitializeDNATrait when they are
    /// filled.
    /// </summary>
    private void TraitSelectedObjChange(MstAvatarTrait? trait) => TraitItems.ForEach(item => item.Select(item.MstData.Id == trait?.Id));

    private void ColorSelectedObjChange(MstAvatarTraitColor color) => colorItems.ForEach(item => item.Select(item.MstData.Id == color.Id));

    private void OnUseDiamondButton(int price, Action<int, Vector3> apply)
    {
        avatarModel.id = child.id;
        // On success the window's callback gets the price before the scene changes. On a conflict
        // nothing is applied, and the scene changes once the message has gone.
        avatarModel.SaveManipulatedTrait(price)
            .WithLock()
            .AddTo(this)
            .Done(_ =>
            {
                apply(price, Vector3.Zero);
                SoundManager.Instance.PlaySound(crystalUseSE);
                PanelMissionManager.CountElsewhere(PanelMissionCategory.ManipulateDNA);
                SceneController.Current.MoveIngame();
            })
            .Conflict(static message => ConfirmWindow.GenerateOK(message).OnDisappeared = static () => SceneController.Current.MoveIngame());
    }
}
