/*
 * Collects a sort target and an order in one SortConfig and publishes it when the sort button is
 * pressed. Initialize starts a fresh config and ties each category button to its place in the
 * list. Choose and Order then fill in one half each, in either order, and both end in
 * ActivateSortButton, which opens the sort button once neither half is None.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// Asks by what people shall be ordered. The first buttons stand for the nine skills, the next for vitality, wisdom, charm and
/// mood, the last for clothes. What is chosen can't be pressed again.
/// </summary>
public class AvatarSortView : NavigationUI
{
    /// <summary>
    /// Their order must match the buttons that follow the skills, since Choose finds them by
    /// position.
    /// </summary>
    private static readonly AvatarModel.Ability.Type[] abilities =
        [AvatarModel.Ability.Type.Vitality, AvatarModel.Ability.Type.Intelligence, AvatarModel.Ability.Type.Charm, AvatarModel.Ability.Type.Personality];

    [Authored("From the least.")]
    private Button ascendButton = null!;

    [Authored("From the most.")]
    private Button descendButton = null!;

    [Authored("What can be chosen.")]
    private List<Button> categoryButtons = [];

    [Authored]
    private Button sortButton = null!;

    private readonly Subject<SortConfig> onSortSubject = new();
    private SortConfig sortConfig = new();

    public Observable<SortConfig> OnSortObservable => onSortSubject;

    public void Initialize()
    {
        sortConfig = new SortConfig();
        for (var i = 0; i < categoryButtons.Count; i++)
        {
            // A for loop has one variable for all its rounds, so without this copy each button
            // would pass the final count to Choose.
            var place = i;
            categoryButtons[i].Click.Add(() => Choose(place));
        }

        ActivateSortButton();
    }

    public void OnAscend() => Order(SortConfig.OrderType.Ascend);

    public void OnDescend() => Order(SortConfig.OrderType.Descend);

    public void OnSort() => onSortSubject.OnNext(sortConfig);

    public void OnCloseButtonClicked() => CloseNavigationUI();

    protected override void OnDestroyed() => onSortSubject.Dispose();

    private void Order(SortConfig.OrderType order)
    {
        sortConfig.orderType = order;
        ascendButton.Enabled = order != SortConfig.OrderType.Ascend;
        descendButton.Enabled = order != SortConfig.OrderType.Descend;
        ActivateSortButton();
    }

    private void Choose(int place)
    {
        // Places run through skills, then abilities, then clothes. If LastType is 9, place 9 gives
        // abilities[0], Vitality, place 12 gives Personality, and 13 or more gives clothes. All
        // three fields are set together, so nothing of an earlier choice remains.
        const int skills = (int)Skill.Type.LastType;
        (sortConfig.sortTarget, sortConfig.skillType, sortConfig.abilityType) =
            place < skills ? (SortConfig.SortTarget.Skill, Skill.Type.BeginType + place, AvatarModel.Ability.Type.None)
            : place < skills + abilities.Length ? (SortConfig.SortTarget.Ability, Skill.Type.None, abilities[place - skills])
            : (SortConfig.SortTarget.DressCode, Skill.Type.None, AvatarModel.Ability.Type.None);
        for (var i = 0; i < categoryButtons.Count; i++)
        {
            categoryButtons[i].Enabled = i != place;
        }

        ActivateSortButton();
    }

    private void ActivateSortButton() =>
        sortButton.Enabled = sortConfig.sortTarget != SortConfig.SortTarget.None && sortConfig.orderType != SortConfig.OrderType.None;
}
