/*
 * Runs the family screen: two tabs of avatars, the skills on the left, and the ways to an avatar's
 * page, to adoption and to a larger house. Initialize chooses the adult tab and shows the skills
 * at once, while the lists wait in DialogRefresh for the proposals, except in the tutorial. After
 * that UpdateView is the common way to rebuild both sides, also on return from another page.
 * Adults fill reusable cells by index from adultModels; children get a card each in a plain grid.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Those who work and the children on two tabs, beside what the family can do. A tap opens the avatar's page.</summary>
public class AvatarListView : NavigationUI
{
    /// <summary>Cells for those who work: two lines more than there is room for.</summary>
    private const int adultCellCount = 20;

    [Authored("An avatar of the family.")]
    private Prefab avatarListItemPrefab = null!;

    [Authored("An avatar that works, or the place of a child who is still to come.")]
    private Prefab avatarListCellPrefab = null!;

    [Authored("Holds those who work. A large house has many.")]
    private UIMultiColumnRollScrollView adultScrollView = null!;

    [Authored("Holds the children.")]
    private Grid childGrid = null!;

    [Authored("Shown while the tab of those who work is chosen.")]
    private SceneObject adultContents = null!;

    [Authored("Shown while the tab of the children is chosen.")]
    private SceneObject childContents = null!;

    [Authored]
    private AvatarListAdultTab adultTab = null!;

    [Authored]
    private AvatarListTab childTab = null!;

    [Authored("Where the sign of waiting stands until the proposals have come.")]
    private SceneObject loadingIcon = null!;

    [Authored("There are no children.")]
    private SceneObject noChildren = null!;

    [Authored("Makes the house larger.")]
    private SceneObject extendButton = null!;

    [Authored("One for each skill.")]
    private List<AvatarSkillElement> skillElements = [];

    /// <summary>
    /// Kept so that a second tap can't open another page while this one is alive.
    /// </summary>
    private AvatarWidgetView? detailView;
    private AdoptedChildSelectView? adoptedChildSelectView;
    /// <summary>
    /// The scroll view fills its cells from this list by index, so it has to match the count given
    /// in CreateAdultAvatars.
    /// </summary>
    private AvatarCollection adultModels = [];
    /// <summary>
    /// Remembered from Initialize until the lists are first filled, since the effect has to wait
    /// for them.
    /// </summary>
    private bool bonusExpand;

    private static bool IsAddAdoptedChild => SceneContext.IsHome && !AvatarManager.Instance.IsCapacityOver;

    /// <param name="eventSkip">What has come of the proposals can wait.</param>
    /// <param name="bonusExpand">The house has just got more room, which is shown.</param>
    public void Initialize(bool eventSkip, bool bonusExpand)
    {
        this.bonusExpand = bonusExpand;
        (adultTab.onSelect, childTab.onSelect) = (OnAdultTabSelect, OnChildTabSelect);
        adultTab.onBonusExpandFinish = OnBonusExpandFinish;
        // The counts aren't known yet, so the tabs show their text for that until RightContentsSet
        // runs.
        OnAdultTabSelect();
        LeftContentsSet();
        if (TutorialManager.InTutorial)
        {
            UpdateView();
        }
        else
        {
            DialogRefresh(eventSkip);
        }
    }

    /// <summary>The family may have changed while an avatar's page was open.</summary>
    public override void Resume(bool animation)
    {
        base.Resume(animation);
        UpdateView();
    }

    public void UpdateView()
    {
        // Takes away the sign of waiting that DialogRefresh put there; without one there is
        // nothing to delete.
        Util.DeleteAllChildren(loadingIcon);
        RightContentsSet();
        LeftContentsSet();
    }

    public void OnAdultTabSelect() => Choose(adultTab);

    public void OnChildTabSelect() => Choose(childTab);

    /// <summary>Without the spare room there may be no bed for another child.</summary>
    public void OnBonusExpandFinish() => CreateAdultAvatars();

    public void OnExpandButton() => UIManager.Instance.PresentUI<InventoryExtensionWindow>(
        window => window.Initialize(Game.User.Facilities.MyHouse!, OnExpanded, null));

    public void OnCloseButtonClicked() => CloseNavigationUI();

    /// <summary>The head first, then the youngest.</summary>
    private static AvatarCollection Adults()
    {
        var adults = new AvatarCollection(AvatarManager.Instance.Workers);
        adults.SortBirthday(true);
        // This has to follow the sort, which would put the head back in the order of birthdays.
        adults.HeadToFirst();
        return adults;
    }

    private static AvatarCollection Children()
    {
        var children = AvatarManager.Instance.Collection.FindAll(static avatar => !avatar.CanBeginWork);
        children.SortBirthday(true);
        return children;
    }

    /// <summary>Asks how the proposals stand. Weddings that are due are held before the family is shown.</summary>
    private void DialogRefresh(bool eventSkip)
    {
        LoadingIcon.InstantiateTo(loadingIcon);
        AvatarEventChecker.Instance.ReloadProposal(_ =>
        {
            // The answer may come after the screen was closed, when there is nothing left to fill.
            if (IsDestroyed)
            {
                return;
            }

            if (eventSkip || !SceneContext.IsHome)
            {
                UpdateView();
            }
            else
            {
                // The events can take a while, so whether the view is still there is checked once
                // more before it is filled.
                AvatarEventChecker.Instance.CheckAllEvent(false, true, () => this.Alive()?.UpdateView());
            }
        });
    }

    private void RightContentsSet()
    {
        var children = Children();
        // Must be set before CreateAdultAvatars, which takes both the number of cells and their
        // avatars from it.
        adultModels = Adults();
        CreateAdultAvatars();
        ContentsSet(childGrid, children);
        // On a visit the beds are those of the user in the running scene, otherwise the player's
        // own. The tab adds the bonus itself.
        adultTab.SetCount(adultModels.Count, (IngameController.Instance?.User ?? Game.User).Facilities.MyHouse!.Capacity);
        childTab.SetCount(children.Count);
        noChildren.SetActive(children.Count == 0);
        // Cleared on first use, so that later refreshes, such as the one in Resume, don't play the
        // effect again.
        if (bonusExpand)
        {
            bonusExpand = false;
            adultTab.PlayExpandEffect();
        }
    }

    /// <summary>While there is a bed left, the last place leads to children who wait for a family.</summary>
    private void CreateAdultAvatars() => adultScrollView.KeepPlace(() => adultScrollView.Initialize<AvatarListCell>(
        adultModels.Count + (IsAddAdoptedChild ? 1 : 0), avatarListCellPrefab!, adultCellCount, InitializeAdult));

    private void InitializeAdult(int index, AvatarListCell cell)
    {
        // With 5 adults and a free bed there are 6 places: 0 to 4 show avatars, and 5 shows the
        // adoption button.
        if (index < adultModels.Count)
        {
            InitializeAvatarListItem(index, cell.ShowAvatar(), adultModels[index]);
        }
        else
        {
            // Null disables the button, so that the tutorial can't be left this way.
            cell.ShowAdoptedChildButton(TutorialManager.InTutorial ? null : OnAdopt);
        }
    }

    private void LeftContentsSet()
    {
        var skills = new FamilySkillCalculator(AvatarManager.Instance.Collection);
        skillElements.ForEach(element => element.InitializeAsFamily(skills[element.Type], SceneContext.IsHome));
        extendButton.SetActive(SceneContext.IsHome && !TutorialManager.InTutorial);
    }

    private void OnExpanded()
    {
        // The new number of beds is shown first, and then the effect plays over it.
        UpdateView();
        adultTab.PlayExpandEffect();
    }

    /// <summary>
    /// Both tabs and both contents are set in every call, so exactly one pair is on whichever was
    /// chosen before.
    /// </summary>
    private void Choose(AvatarListTab tab)
    {
        adultTab.SetActive(tab == adultTab);
        childTab.SetActive(tab == childTab);
        adultContents.SetActive(tab == adultTab);
        childContents.SetActive(tab == childTab);
    }

    private void ContentsSet(Grid grid, AvatarCollection people)
    {
        Util.DeleteAllChildren(grid.Object);
        for (var i = 0; i < people.Count; i++)
        {
            InitializeAvatarListItem(i, avatarListItemPrefab.InstantiateTo<AvatarListItem>(grid.Object), people[i]);
        }

        grid.Reposition();
    }

    private void InitializeAvatarListItem(int index, AvatarListItem item, AvatarModel avatar)
    {
        // The place in the list is padded to four digits, so names sort like the list: index 3
        // gives 0003_AvatarListItem.
        item.Object.Name = $"{index:D4}_{nameof(AvatarListItem)}";
        item.Initialize(avatar, Game.User.Proposals.Received.FindAll(proposal => proposal.toAvatarId == avatar.id));
        // Set on each filling, because a reused cell may still have the handler, or the lack of
        // one, from its last avatar.
        item.OnSelect = OnSelect;
        if (!TutorialManager.InTutorial)
        {
            return;
        }

        // The first lessons lead to the one who has been proposed to. The hand stays on the card, because the list cuts off what sticks out,
        // and under the face.
        if (Game.User.Proposals.ExistOffered(avatar))
        {
            Tutorial.IndicatorFactory.GenerateForUI(item.Object, new(0, 0), Indicator.Direction.Up, popOnDestroy: true, Indicator.LabelType.Tap);
        }
        else
        {
            item.OnSelect = null;
        }
    }

    /// <summary>
    /// OpenAdoption is handed over as a callback, so it may run later than the tap, and it checks
    /// the state of the screen for itself.
    /// </summary>
    private void OnAdopt() => TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.GetAdoptive, OpenAdoption, true);

    private void OpenAdoption()
    {
        // By now this screen may be gone, or an earlier tap may have opened the selection already.
        if (IsDestroyed || adoptedChildSelectView.IsAlive())
        {
            return;
        }

        adoptedChildSelectView = UIManager.Instance.GenerateUI<AdoptedChildSelectView>();
        navigation!.BaseUI!.AddChild(adoptedChildSelectView, true);
        navigation.PushUI(adoptedChildSelectView, true);
        adoptedChildSelectView.onDecide = Welcome;
        adoptedChildSelectView.onCreateConflicted = () => navigation?.Back(true);
        // Comes last, so that both callbacks are in place before the selection starts its work.
        adoptedChildSelectView.ReceiveSettings(inherit: false, forceRetire: false);
    }

    private void Welcome(AvatarModel child)
    {
        var sequence = SequenceManager.Instance.Generate<SequenceAdoptedChild>();
        sequence.SetParameters(child);
        // This list closes when the sequence ends, not when the child is chosen. The handler is
        // set before the sequence starts, so that its end can't be missed.
        sequence.onSequenceFinish = CloseNavigationUI;
        SequenceManager.Instance.StartSequence();
    }

    private void OnSelect(AvatarModel avatar)
    {
        if (detailView.IsAlive())
        {
            return;
        }

        // The page gets the avatar together with its group, in the same order as on the tab. In
        // the tutorial the group is the avatar alone, so there is nobody else to go to.
        List<AvatarModel> group = TutorialManager.InTutorial ? [avatar] : avatar.CanBeginWork ? Adults() : Children();
        detailView = UIManager.Instance.GenerateUI<AvatarWidgetView>();
        navigation!.BaseUI!.AddChild(detailView, true);
        navigation.PushUI(detailView, true);
        if (SceneContext.IsHome)
        {
            detailView.InitializeForMyHouse(avatar, group);
        }
        else if (IngameController.Instance?.User is NeighborUserModel neighbor)
        {
            // A neighbour's page also needs the visiting avatar and the place of the tapped one in
            // the group, found here with IndexOf.
            detailView.InitializeForNeighbor(neighbor, SceneContext.visitingAvatar, group, group.IndexOf(avatar));
        }
    }
}
