/*
 * Runs the page on which the parts of a face are browsed by tab, with one grid of shapes and one
 * of colours. A tap on a tab goes through OnSelectTabButton, which settles the category and marks
 * the tabs, and then UpdateView rebuilds both grids from that category. The grids need the
 * family's traits, so nothing is listed until the request begun in Initialize has been answered.
 * Derived classes supply the gender, and can change how items are set up and which colours are
 * offered.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// Shapes and colours of the parts of a face, part by part. What runs in the family comes from the server once; until then the
/// lists are empty.
/// </summary>
public abstract class DNACommon : SingletonBehaviour<DNACommon>
{
    /// <summary>
    /// Matched to categories by index, so the order must be the same and there can be no more tabs
    /// than categories.
    /// </summary>
    [Authored("One for each part of the face, in the order of the parts; hair has one for front and back.")]
    private List<DNATabButton> tabs = [];

    /// <summary>
    /// Read by position: 0 is front, 1 is back, 2 is sets.
    /// </summary>
    [Authored("Front hair, back hair, and sets of both.")]
    private List<DNATabButton> hairTabs = [];

    [Authored("Holds the choice of hair.")]
    private SceneObject hairTab = null!;

    [Authored("A shape.")]
    private Prefab dnaTraitPrefab = null!;

    [Authored("A colour.")]
    private Prefab dnaColorPrefab = null!;

    [Authored("Holds the shapes.")]
    private Grid traitGrid = null!;

    [Authored("Holds the colours.")]
    private Grid colorGrid = null!;

    [Authored("Moves the shapes.")]
    private ScrollView traitScroll = null!;

    [Authored("Shown where the family has no colours to choose.")]
    private SceneObject noColors = null!;

    protected readonly List<DNATrait> traitItems = [];
    protected readonly List<DNAColor> colorItems = [];

    /// <summary>What the tabs stand for, in their order.</summary>
    private static readonly MstAvatarTrait.Categories[] categories =
    [
        MstAvatarTrait.Categories.Face, MstAvatarTrait.Categories.Eye, MstAvatarTrait.Categories.EyeBrow,
        MstAvatarTrait.Categories.Mouth, MstAvatarTrait.Categories.FrontHair, MstAvatarTrait.Categories.Beard,
    ];

    /// <summary>
    /// Set only when hair is chosen, and handed to the search for shapes.
    /// </summary>
    private bool isSetHair;

    /// <summary>What runs in the family; null until it has come.</summary>
    protected AvatarTraitsBundle? avatarTraitModel { get; private set; }

    protected MstAvatarTrait.Categories currentSelectCategory { get; private set; }

    /// <summary>
    /// Turns true after avatarTraitModel is set. Code that rebuilds the grids checks it first,
    /// because they read that model without a null check.
    /// </summary>
    public bool IsInitialized { get; private set; }

    /// <summary>
    /// Relies on the beard being last, in the tabs as in categories.
    /// </summary>
    protected DNATabButton BeardTab => tabs[^1];

    /// <summary>Whose pictures are shown.</summary>
    protected abstract AvatarModel.Gender Gender { get; }

    public virtual void Initialize()
    {
        for (var i = 0; i < tabs.Count; i++)
        {
            // A local of its own for each round. Capturing i instead would leave each handler with
            // the final value of the loop counter.
            var category = categories[i];
            tabs[i].onSelect = _ => OnSelectTabButton(category);
        }

        hairTabs.ForEach(tab => tab.onSelect = OnHairTabSelect);
        // One hair tab has to be marked before hair is first opened, since OnSelectTabButton reads
        // the choice from these marks.
        hairTabs.ForEach(tab => tab.Select(tab == hairTabs[0]));
        OnSelectTabButton(MstAvatarTrait.Categories.Face);
        Api.AvatarTraitApi.UniqueTraits().AddTo(this).Done(owned =>
        {
            // The model and the flag come before UpdateView, which needs the model. The view then
            // shows whichever tab is chosen by now, not necessarily the face.
            avatarTraitModel = owned;
            IsInitialized = true;
            UpdateView();
        });
    }

    /// <summary>A part was chosen. For hair the choice between front, back and sets still holds.</summary>
    protected virtual void OnSelectTabButton(MstAvatarTrait.Categories category)
    {
        // Whichever hair category is passed in, the marked hair tab decides: the second gives
        // BackHair, the others FrontHair. Sets are thus FrontHair with isSetHair true.
        var isHair = category is MstAvatarTrait.Categories.FrontHair or MstAvatarTrait.Categories.BackHair;
        if (isHair)
        {
            category = hairTabs[1].IsSelect ? MstAvatarTrait.Categories.BackHair : MstAvatarTrait.Categories.FrontHair;
            isSetHair = hairTabs[2].IsSelect;
        }

        currentSelectCategory = category;
        hairTab.SetActive(isHair);
        for (var i = 0; i < tabs.Count; i++)
        {
            // BackHair has no entry in categories, so the tab of FrontHair is lit for it as well.
            tabs[i].Select(categories[i] == category || (isHair && categories[i] == MstAvatarTrait.Categories.FrontHair));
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
        traitScroll.ResetPosition();
    }

    /// <summary>Colours that can be chosen are those of the family. Nobody chooses the colour of lips.</summary>
    protected void UpdateColorGrid()
    {
        Util.DeleteAllChildren(colorGrid.Object);
        colorItems.Clear();
        // The colours may belong to another category than the shapes, so the filter and the order
        // below use the converted one, not currentSelectCategory.
        var category = MstAvatarTraitColor.ConvertToUsingTraitCategory(currentSelectCategory);
        var colors = avatarTraitModel!.mstAvatarTraitColorIds.Select(static id => MstAvatarTraitColor.FindByID(id)!)
            .Where(color => color.Category == category && category != MstAvatarTrait.Categories.Mouth && IsOffered(color));
        // Colours of the face run from the highest id down, the others from the lowest up.
        foreach (var color in category == MstAvatarTrait.Categories.Face ? colors.OrderByDescending(static color => color.Id) : colors.OrderBy(static color => color.Id))
        {
            var item = dnaColorPrefab.InstantiateTo<DNAColor>(colorGrid.Object);
            item.Object.Name = $"DNAColor_{color.Id}";
            InitializeDNAColor(item, color);
            colorItems.Add(item);
        }

        // Must follow the loop, as it depends on how many colours were added. For the mouth the
        // filter lets none through, so the notice is shown.
        noColors.SetActive(colorItems.Count == 0);
        colorGrid.Reposition();
    }

    protected bool IsOwned(MstAvatarTrait trait) => avatarTraitModel!.mstAvatarTraitIds.Contains(trait.Id);

    protected virtual bool IsOffered(MstAvatarTraitColor color) => true;

    protected virtual void InitializeDNATrait(DNATrait item, MstAvatarTrait trait) => item.Initialize(trait, Gender, false, IsOwned(trait));

    protected virtual void InitializeDNAColor(DNAColor item, MstAvatarTraitColor color) => item.Initialize(color, false);

    private void OnHairTabSelect(DNATabButton chosen)
    {
        hairTabs.ForEach(tab => tab.Select(tab == chosen));
        OnSelectTabButton(MstAvatarTrait.Categories.FrontHair);
    }

    private void UpdateTraitGrid()
    {
        Util.DeleteAllChildren(traitGrid.Object);
        traitItems.Clear();
        // Available shapes are listed whether or not the family has them; IsOwned only tells the
        // item which case it is.
        foreach (var trait in MstAvatarTrait.FindAllByCategory(currentSelectCategory, isSetHair))
        {
            if (trait.IsAvailable)
            {
                var item = dnaTraitPrefab.InstantiateTo<DNATrait>(traitGrid.Object);
                item.Object.Name = $"DNATrait_{trait.Id}";
                InitializeDNATrait(item, trait);
                traitItems.Add(item);
            }
        }

        traitGrid.Reposition();
    }
}
