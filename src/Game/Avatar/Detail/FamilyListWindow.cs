/*
 * Lists an avatar's relatives as rows to tap. Initialize looks for them among the family already
 * known and hands Add a model, an id or both; Add makes the row, and asks the server when it has
 * only the id. A tap marks its row and passes the model to OnAvatarSelected.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Somebody's parents, spouse, brothers and sisters, and children. Those who live elsewhere come when they are found.</summary>
public class FamilyListWindow : WindowUI
{
    private readonly List<FamilyListItem> itemList = [];

    [Authored("A relative.")]
    private Prefab itemPrefab = null!;

    [Authored("Holds them.")]
    private Grid grid = null!;

    [Authored("Moves the list.")]
    private ScrollView scrollView = null!;

    private AvatarModel baseAvatar = null!;

    public Action<AvatarModel>? OnAvatarSelected { get; set; }

    /// <param name="family">Who is known already; others are asked for one by one.</param>
    public void Initialize(AvatarModel avatar, List<AvatarModel> family)
    {
        baseAvatar = avatar;
        var allFamily = new AvatarCollection(family);
        // Parent ids count only in the player's own family and without the exception flag;
        // otherwise a parent not found in the known family gets no row.
        var parentsAreKnown = avatar.familyId == Game.User.Id && !avatar.IsFamilyRelationExcept;
        Add(allFamily.FindFather(avatar), parentsAreKnown ? avatar.fatherId : null);
        Add(allFamily.FindMother(avatar), parentsAreKnown ? avatar.motherId : null);
        Add(allFamily.FindSpouse(avatar), avatar.spouseId);
        Add(avatar, null);
        allFamily.CollectChildren(avatar).ForEach(child => Add(child, null));
        allFamily.CollectSiblings(avatar).ForEach(sibling => Add(sibling, null));
        grid.Reposition();
        scrollView.ResetPosition();
    }

    private void Add(AvatarModel? relative, int? id)
    {
        if (relative is null && id is null)
        {
            return;
        }

        var item = itemPrefab.InstantiateTo<FamilyListItem>(grid.Object);
        // Numbered by the rows made so far, 0000_ first, so names sort in the order of the Add
        // calls.
        item.Object.Name = $"{itemList.Count:D4}_{item.Object.Name}";
        item.onTap = OnTapItem;
        itemList.Add(item);
        if (relative is not null)
        {
            item.Initialize(relative, baseAvatar);
            item.Selected = relative == baseAvatar;
        }
        else
        {
            // The row takes its place before the answer comes, so the order doesn't hang on which
            // request ends first.
            item.Wait();
            Api.AvatarApi.Show(id!.Value).AddTo(this).Done(found => item.Initialize(found, baseAvatar));
        }
    }

    private void OnTapItem(FamilyListItem listItem, AvatarModel model)
    {
        // Without a listener, or while the window is animating, a tap leaves the selection as it
        // was.
        if (!IsAnimating && OnAvatarSelected is not null)
        {
            itemList.ForEach(item => item.Selected = item == listItem);
            OnAvatarSelected(model);
        }
    }
}
