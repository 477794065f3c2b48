/*
 * Holds the candidates for a request and keeps the list, the status panel and the assign button in
 * step with the selected one. A subclass calls Initialize first, then SetUpScrollView, which needs
 * Request for sorting. Both end in UpdateView, as does a tap on a cell, so subclasses override it
 * to adjust their own controls.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Those who could take a request on, beside what it asks for and what the selected one can do.</summary>
public abstract class BusinessCandidatesView : BaseUI
{
    /// <summary>Cells that exist at a time.</summary>
    private const int displayCount = 20;

    [Authored]
    protected Button assignButton = null!;

    [Authored]
    protected Button cancelButton = null!;

    [Authored("A candidate.")]
    private Prefab itemPrefab = null!;

    [Authored]
    private UIMultiColumnRollScrollView scrollView = null!;

    [Authored("Tells that there are no candidates.")]
    private SceneObject notFoundLabel = null!;

    [Authored]
    private BusinessDetail detail = null!;

    [Authored]
    private AvatarStatusView avatarStatusView = null!;

    /// <summary>
    /// Empty rather than null, since Initialize runs UpdateView before there is a list.
    /// </summary>
    protected BusinessAssignableAvatars assignableAvatars = new([]);

    public IBusinessRequestModel Request { get; private set; } = null!;

    public bool IsAssignedAvatar(AvatarModel avatar) => Request.IsAssignedAvatar(avatar) || Request.IsAssignedAssistAvatar(avatar);

    public void Initialize(IBusinessRequestModel request)
    {
        Request = request;
        detail.Initialize(request);
        notFoundLabel.SetActive(false);
        UpdateView();
    }

    /// <summary>Lists the candidates: the avatar on the request first if that is wished for, then the fittest, and last those who refuse.</summary>
    protected void SetUpScrollView(IEnumerable<AvatarModel> avatars, int[] bored, bool isRiderFirst)
    {
        // False sorts before true, so the bored come last: fits of 80 (bored), 40 and 60 give 60,
        // 40, 80. Equal fits go by id. Avatars without an id are dropped by the collection.
        assignableAvatars = new(avatars
            .Select(avatar => new BusinessAssignableAvatar(avatar, IsAssignedAvatar(avatar), isSelected: false, bored.Contains(avatar.id ?? 0)))
            .OrderByDescending(entry => isRiderFirst && entry.IsAssigned).ThenBy(static entry => entry.IsManneri)
            .ThenByDescending(entry => entry.SuitabilityFor(Request)).ThenBy(static entry => entry.Avatar.id));
        notFoundLabel.SetActive(assignableAvatars.Count == 0);
        scrollView.Initialize<BusinessAssignListItem>(assignableAvatars.Count, itemPrefab.gameObject!, displayCount, (index, item) =>
        {
            item.Initialize(assignableAvatars[index], Request);
            // Assigned, not added, so a cell that is filled again still calls back once.
            item.onTap = OnTapAvatarItem;
        });
        UpdateView();
    }

    protected virtual void UpdateView()
    {
        var selected = assignableAvatars.SelectedEntry;
        assignButton.Enabled = selected is not null;
        avatarStatusView.Object.SetActive(selected is not null);
        if (selected is not null)
        {
            avatarStatusView.Initialize(selected.Avatar, selected.IsOb);
        }
    }

    private void OnTapAvatarItem(BusinessAssignListItem tappedItem)
    {
        assignableAvatars.UpdateSelectedByAvatarId(tappedItem.Avatar.id!.Value);
        // Only existing cells need their cursor moved; one filled later reads IsSelected from its
        // entry.
        foreach (var item in scrollView.Objects.Select(static cell => cell.GetComponent<BusinessAssignListItem>()!))
        {
            item.SetActiveCursor(item == tappedItem);
        }

        UpdateView();
    }
}
