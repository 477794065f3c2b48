/*
 * Fills the family page: grids of workers and children, their counts, the skills of the family,
 * and the buttons for adoption and a larger house. Initialize connects the tabs, picks the adults
 * and draws everything, then may check proposals and events. UpdateView rebuilds both halves from
 * the current data, and runs again after a return to the page, an expansion or those events. Taps
 * on people and on adoption push further views onto the same navigation.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Those who work and the children on two tabs, beside what the family can do. A tap opens the page about somebody.</summary>
public class AvatarListView : NavigationUI
{
    [Authored("Somebody.")]
    private Prefab avatarListItemPrefab = null!;

    [Authored("Holds those who work.")]
    private Grid adultGrid = null!;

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

    [Authored("Leads to children who wait for a family.")]
    private AdoptedChildButton adoptedChildButton = null!;

    [Authored("There are no children.")]
    private SceneObject noChildren = null!;

    [Authored("Makes the house larger.")]
    private SceneObject extendButton = null!;

    [Authored("One for each skill.")]
    private List<AvatarSkillElement> skillElements = [];

    /// <summary>
    /// Kept so that a second tap while the view is still alive does not open another one.
    /// </summary>
    private AvatarWidgetView? detailView;
    private AdoptedChildSelectView? adoptedChildSelectView;

    /// <summary>
    /// The bonus beds count here: with room for 8 in all, the button is offered up to 7 workers.
    /// Children take no part in the count.
    /// </summary>
    private static bool IsAddAdoptedChild => SceneContext.IsHome && AvatarManager.Instance.Workers.Count < Game.User.HouseCapacityWithBonus;

    /// <param name="eventSkip">What has come of the proposals can wait.</param>
    /// <param name="bonusExpand">The house has just got more room, which is shown.</param>
    public void Initialize(bool eventSkip, bool bonusExpand)
    {
        adoptedChildButton.onAdopted = OnAdopt;
        (adultTab.onSelect, childTab.onSelect) = (OnAdultTabSelect, OnChildTabSelect);
        adultTab.onBonusExpandFinish = OnBonusExpandFinish;
        OnAdultTabSelect();
        UpdateView();
        if (bonusExpand)
        {
            adultTab.PlayExpandEffect();
        }

        // Comes after the first drawing, so the list is already there while the proposals are
        // being fetched.
        if (!eventSkip && SceneContext.IsHome && !TutorialManager.InTutorial)
        {
            DialogRefresh();
        }
    }

    /// <summary>Something may have changed while the page about somebody was open.</summary>
    public override void Resume(bool animation)
    {
        base.Resume(animation);
        UpdateView();
    }

    public void UpdateView()
    {
        RightContentsSet();
        LeftContentsSet();
    }

    public void OnAdultTabSelect() => Choose(adultTab);

    public void OnChildTabSelect() => Choose(childTab);

    /// <summary>Without the spare room there may be no bed for another child.</summary>
    public void OnBonusExpandFinish() => UpdateAdoptedButton();

    public void OnExpandButton() => UIManager.Instance.PresentUI<InventoryExtensionWindow>(
        window => window.Initialize(Game.User.Facilities.MyHouse!, OnExpanded, null));

    public void OnCloseButtonClicked() => CloseNavigationUI();

    /// <summary>The head first, then the youngest.</summary>
    private static AvatarCollection Adults()
    {
        // Sorts a copy, so the manager's own list of workers keeps its order. The head is moved
        // last, because sorting afterwards would undo it.
        var adults = new AvatarCollection(AvatarManager.Instance.Workers);
        adults.SortBirthday(true);
        adults.HeadToFirst();
        return adults;
    }

    private static AvatarCollection Children()
    {
        var children = AvatarManager.Instance.Collection.FindAll(static avatar => !avatar.CanBeginWork);
        children.SortBirthday(true);
        return children;
    }

    /// <summary>Weddings that are due are held first. The list stays as it is for a family without proposals.</summary>
    private void DialogRefresh()
    {
        // Read before the reload, so that a family whose last proposal has just gone still has its
        // events checked.
        var hadAny = Game.User.Proposals.Any();
        AvatarEventChecker.Instance.ReloadProposal(proposals =>
        {
            // The answer can come after the page was closed, so the view is tested here and once
            // more when the events are done.
            if (!IsDestroyed && (hadAny || proposals.Any()))
            {
                AvatarEventChecker.Instance.CheckAllEvent(false, true, () => this.Alive()?.UpdateView());
            }
        });
    }

    private void RightContentsSet()
    {
        var (adults, children) = (Adults(), Children());
        ContentsSet(adultGrid, adults);
        ContentsSet(childGrid, children);
        // Away from home the beds are those of the house being visited. The bonus is left out,
        // since the tab adds it itself.
        adultTab.SetCount(adults.Count, (IngameController.Instance?.User ?? Game.User).Facilities.MyHouse!.Capacity);
        childTab.SetCount(children.Count);
        noChildren.SetActive(children.Count == 0);
        UpdateAdoptedButton();
    }

    private void LeftContentsSet()
    {
        var skills = new FamilySkillCalculator(AvatarManager.Instance.Collection);
        skillElements.ForEach(element => element.InitializeAsFamily(skills[element.Type], SceneContext.IsHome));
        // Hidden away from home, in the tutorial, and when the house has no further expansion.
        extendButton.SetActive(SceneContext.IsHome && !TutorialManager.InTutorial && Game.User.Facilities.MyHouse?.NextExpansion is not null);
    }

    /// <summary>
    /// Called on its own when the bonus runs out, as the lists of people do not change then.
    /// </summary>
    private void UpdateAdoptedButton()
    {
        adoptedChildButton.Object.SetActive(IsAddAdoptedChild && !TutorialManager.InTutorial);
        adoptedChildButton.UpdateView();
    }

    private void OnExpanded()
    {
        UpdateView();
        adultTab.PlayExpandEffect();
    }

    /// <summary>
    /// Only switches what is visible. Both grids are filled by UpdateView whichever tab is chosen,
    /// so changing tabs needs no rebuilding.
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
            var avatar = people[i];
            var item = avatarListItemPrefab.InstantiateTo<AvatarListItem>(grid.Object);
            // The index in four digits, such as 0003, makes the order by name match the order of
            // the people.
            item.Object.Name = $"{i:D4}_{item.Object.Name}";
            item.Initialize(avatar, Game.User.Proposals.Received.FindAll(proposal => proposal.toAvatarId == avatar.id));
            // During the tutorial only somebody with an offered proposal gets a handler; the
            // others are left without one.
            if (!TutorialManager.InTutorial)
            {
                item.OnSelect = OnSelect;
            }
            else if (Game.User.Proposals.ExistOffered(avatar))
            {
                // The first lessons lead to the one who has been proposed to.
                item.OnSelect = OnSelect;
                Tutorial.IndicatorFactory.GenerateForUI(item.Object, new(0, 55), Indicator.Direction.Down, popOnDestroy: true, Indicator.LabelType.Tap);
            }
        }

        grid.Reposition();
    }

    private void OnAdopt() => TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.GetAdoptive, OpenAdoption, true);

    private void OpenAdoption()
    {
        // Handed over as a callback, so by the time it runs the page may be gone or the view
        // already open.
        if (IsDestroyed || adoptedChildSelectView.IsAlive())
        {
            return;
        }

        adoptedChildSelectView = UIManager.Instance.GenerateUI<AdoptedChildSelectView>();
        navigation!.BaseUI!.AddChild(adoptedChildSelectView, true);
        navigation.PushUI(adoptedChildSelectView, true);
        // The handlers are attached before ReceiveSettings, so they are in place for whatever that
        // call sets off.
        adoptedChildSelectView.onDecide = Welcome;
        adoptedChildSelectView.onCreateConflicted = () => navigation?.Back(true);
        adoptedChildSelectView.ReceiveSettings(inherit: false, forceRetire: false);
    }

    private void Welcome(AvatarModel child)
    {
        var sequence = SequenceManager.Instance.Generate<SequenceAdoptedChild>();
        sequence.SetParameters(child);
        // The child and the ending are set before the sequence starts. Once it finishes, this page
        // closes rather than being shown again.
        sequence.onSequenceFinish = CloseNavigationUI;
        SequenceManager.Instance.StartSequence();
    }

    private void OnSelect(AvatarModel avatar)
    {
        if (detailView.IsAlive())
        {
            return;
        }

        // The group is built by the same methods as the grids, so it has the order seen in the
        // list. In the tutorial it holds only the one tapped, which leaves nobody else to turn to.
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
            detailView.InitializeForNeighbor(neighbor, SceneContext.visitingAvatar, group, group.IndexOf(avatar));
        }
    }
}
