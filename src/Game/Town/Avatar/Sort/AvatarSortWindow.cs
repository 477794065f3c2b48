/*
 * Hosts an AvatarSortView, sorts the given list when the view sends a SortConfig, and hands the
 * result to its own subscribers before closing.
 */
using R3;

namespace Marrowby;

/// <summary>Orders a list of people as the player wishes, and closes.</summary>
public class AvatarSortWindow : WindowUI
{
    /// <summary>
    /// Keeps no value for latecomers: whoever wants the list must subscribe before the player
    /// sorts.
    /// </summary>
    private readonly Subject<List<AvatarModel>> onSortSubject = new();
    private List<AvatarModel> avatarList = [];

    /// <summary>Brings the ordered list, once.</summary>
    public Observable<List<AvatarModel>> OnSortObservable => onSortSubject;

    /// <param name="sortViewName">The template of the screen that asks.</param>
    public void Initialize(List<AvatarModel> avatarList, string sortViewName)
    {
        this.avatarList = avatarList;
        var view = UIManager.Instance.GenerateUI<AvatarSortView>(sortViewName);
        SetRootUI(view);
        view.Initialize();
        view.OnSortObservable.Subscribe(Sort);
    }

    public void Sort(SortConfig sortConfig)
    {
        // None would count as ascending here, but the view keeps its sort button disabled while
        // the order is None.
        var isAscend = sortConfig.orderType != SortConfig.OrderType.Descend;
        avatarList = sortConfig.sortTarget switch
        {
            SortConfig.SortTarget.DressCode => AvatarSortHelper.SortDressCode(avatarList, isAscend),
            SortConfig.SortTarget.Ability => AvatarSortHelper.AbilitySort(avatarList, sortConfig.abilityType, isAscend),
            SortConfig.SortTarget.Skill => AvatarSortHelper.SkillSort(avatarList, sortConfig.skillType, isAscend),
            _ => throw new ArgumentOutOfRangeException(nameof(sortConfig), "SortConfigに実装されていない項目です"),
        };
        // Sent before Close, since the subject is disposed of when the window is destroyed. For a
        // target without a case the switch has thrown already, so no list is sent and Close isn't
        // reached.
        onSortSubject.OnNext(avatarList);
        Close();
    }

    protected override void OnDestroyed()
    {
        onSortSubject.Dispose();
        base.OnDestroyed();
    }
}
