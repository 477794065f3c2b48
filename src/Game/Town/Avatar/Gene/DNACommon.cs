using System.Collections;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// Shapes and colours of the parts of a face, part by part. What runs in the family comes from the server once; until then the
/// lists are empty.
/// </summary>
public abstract class DNACommon : SingletonBehaviour<DNACommon>
{
    [Authored("One for each part of the face; hair has one for front and back.")]
    private DNATabButton faceButton = null!, eyeButton = null!, eybrowButton = null!, mouthButton = null!, hairButton = null!;

    [Authored("Only men have it.")]
    protected DNATabButton beardButton = null!;

    [Authored("Which hair is listed.")]
    private DNAHairTab hairTab = null!;

    [Authored("A shape.")]
    private Prefab dnaTraitPrefab = null!;

    [Authored("A colour.")]
    private Prefab dnaColorPrefab = null!;

    [Authored("Holds the colours.")]
    private Grid colorGrid = null!;

    [Authored("Holds the shapes. There are hundreds, so a few cells show them all.")]
    private UIMultiColumnRollScrollView traitGridParent = null!;

    [Authored("Shown where the family has no colours to choose.")]
    private SceneObject noColors = null!;

    protected readonly List<DNAColor> colorItems = [];

    private (DNATabButton Button, MstAvatarTrait.Categories Category)[] tabs = [];
    private List<MstAvatarTrait> mstAvatarTraits = [];
    private bool isSetHair;

    /// <summary>What runs in the family; null until it has come.</summary>
    protected AvatarTraitsBundle? avatarTraitModel { get; private set; }

    protected MstAvatarTrait.Categories currentSelectCategory { get; private set; }

    public bool IsInitialized { get; private set; }

    /// <summary>Whose pictures are shown.</summary>
    protected abstract AvatarModel.Gender Gender { get; }

    /// <summary>Cells for shapes: some lines more than there is room for.</summary>
    protected abstract int DisplayItemCount { get; }

    /// <summary>The shapes that are in view, or about to be.</summary>
    protected List<DNATrait> TraitItems => traitGridParent.Objects.ConvertAll(static cell => cell.GetComponent<DNATrait>()!);

    public virtual void Initialize()
    {
        tabs =
        [
            (faceButton, MstAvatarTrait.Categories.Face), (eyeButton, MstAvatarTrait.Categories.Eye), (eybrowButton, MstAvatarTrait.Categories.EyeBrow),
            (mouthButton, MstAvatarTrait.Categories.Mouth), (hairButton, MstAvatarTrait.Categories.FrontHair), (beardButton, MstAvatarTrait.Categories.Beard),
        ];
        foreach (var (button, category) in tabs)
        {
            button.onSelect = _ => OnSelectTabButton(category);
        }

        hairTab.Initialize();
        hairTab.onTabChanged = OnHairTabSelect;
        OnSelectTabButton(MstAvatarTrait.Categories.Face);
        LoadDNA();
    }

    /// <summary>A part was chosen. For hair the choice between front, back and sets still holds.</summary>
    protected virtual void OnSelectTabButton(MstAvatarTrait.Categories category)
    {
        var isHair = category is MstAvatarTrait.Categories.FrontHair or MstAvatarTrait.Categories.BackHair;
        if (isHair)
        {
            category = hairTab.CurrentHairTabType == DNAHairTab.DNAHairTabType.BackHair ? MstAvatarTrait.Categories.BackHair : MstAvatarTrait.Categories.FrontHair;
            isSetHair = hairTab.CurrentHairTabType == DNAHairTab.DNAHairTabType.SpecialHair;
        }

        currentSelectCategory = category;
        hairTab.Object.SetActive(isHair);
        foreach (var tab in tabs)
        {
            tab.Button.Select(isHair ? tab.Button == hairButton : tab.Category == category);
        }

        if (IsInitialized)
        {
            UpdateView();
        }
    }

    protected virtual void UpdateView()
    {
        UpdateTraitGrid();
        UpdateColorGrid();
        StartRoutine(ScrollVewReset());
    }

    /// <summary>Colours that can be chosen are those of the family. The colour of lips can't be chosen.</summary>
    protected void UpdateColorGrid()
    {
        Util.DeleteAllChildren(colorGrid.Object);
        colorItems.Clear();
        var category = MstAvatarTraitColor.ConvertToUsingTraitCategory(currentSelectCategory);
        var colors = SortColorIds(avatarTraitModel!.mstAvatarTraitColorIds, category).Select(static id => MstAvatarTraitColor.FindByID(id)!)
            .Where(color => color.Category == category && category != MstAvatarTrait.Categories.Mouth && IsOffered(color));
        foreach (var color in colors)
        {
            var item = dnaColorPrefab.InstantiateTo<DNAColor>(colorGrid.Object);
            item.Object.Name = $"DNAColor_{color.Id}";
            InitializeDNAColor(item, color);
            colorItems.Add(item);
        }

        noColors.SetActive(colorItems.Count == 0);
        colorGrid.Reposition();
    }

    protected virtual bool IsOffered(MstAvatarTraitColor color) => true;

    protected abstract void InitializeDNATrait(DNATrait item, MstAvatarTrait trait);

    protected abstract void InitializeDNAColor(DNAColor item, MstAvatarTraitColor color);

    /// <summary>Skins are listed from the last to the first.</summary>
    private static IEnumerable<int> SortColorIds(IEnumerable<int> ids, MstAvatarTrait.Categories category) =>
        category == MstAvatarTrait.Categories.Face ? ids.OrderDescending() : ids.Order();

    private void LoadDNA() => Api.AvatarTraitApi.UniqueTraits().AddTo(this).Done(owned =>
    {
        avatarTraitModel = owned;
        IsInitialized = true;
        UpdateView();
    });

    private void OnHairTabSelect(DNAHairTab.DNAHairTabType type) => OnSelectTabButton(currentSelectCategory);

    /// <summary>The list has its height only when the tabs above it have come or gone.</summary>
    private IEnumerator ScrollVewReset()
    {
        traitGridParent.ResetPosition();
        yield return null;
        traitGridParent.ResetPosition();
    }

    private void UpdateTraitGrid()
    {
        mstAvatarTraits = MstAvatarTrait.FindAllByCategory(currentSelectCategory, isSetHair).FindAll(static trait => trait.IsAvailable);
        traitGridParent.Initialize<DNATrait>(mstAvatarTraits.Count, dnaTraitPrefab!, DisplayItemCount, InitForItemAtIndex);
    }

    private void InitForItemAtIndex(int index, DNATrait item)
    {
        var trait = mstAvatarTraits[index];
        InitializeDNATrait(item, trait);
        if (!avatarTraitModel!.mstAvatarTraitIds.Contains(trait.Id))
        {
            item.NotAbvailable();
        }
    }
}
