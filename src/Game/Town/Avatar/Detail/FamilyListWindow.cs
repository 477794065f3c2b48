using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>An avatar's parents, spouse, brothers and sisters, and children. Those who live elsewhere come when the server has sent them.</summary>
public class FamilyListWindow : WindowUI
{
    private const int relativesInView = 5;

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
        UpdateListView(new AvatarCollection(family));
    }

    private void UpdateListView(AvatarCollection allFamily)
    {
        var parentsAreKnown = baseAvatar.familyId == Game.User.Id && !baseAvatar.IsFamilyRelationExcept;
        Render(allFamily.FindFather(baseAvatar), parentsAreKnown ? baseAvatar.fatherId : null);
        Render(allFamily.FindMother(baseAvatar), parentsAreKnown ? baseAvatar.motherId : null);
        Render(allFamily.FindSpouse(baseAvatar), baseAvatar.spouseId);
        var place = itemList.Count;
        RenderAvatar(baseAvatar);
        allFamily.CollectChildren(baseAvatar).ForEach(RenderAvatar);
        allFamily.CollectSiblings(baseAvatar).ForEach(RenderAvatar);
        grid.Reposition();
        scrollView.ResetPosition();

        // In a long row the avatar stands with relatives on both sides.
        if (itemList.Count > relativesInView && place > 1)
        {
            StartRoutine(ScrollTo(MathF.Min(1, (place - 1f) / (itemList.Count - 3))));
        }
    }

    /// <summary>A new list has no length before it is laid out.</summary>
    private IEnumerator ScrollTo(float part)
    {
        yield return null;
        scrollView.SetDragAmount(part, 0);
    }

    /// <summary>In another town, the parents of a member who has married into it may live in the player's own.</summary>
    private void Render(AvatarModel? relative, int? id)
    {
        if ((relative ?? (id is { } own ? Game.User.Avatars.FindByID(own) : null)) is { } known)
        {
            RenderAvatar(known);
        }
        else if (id is { } avatarId)
        {
            RenderRetiredAvatar(avatarId);
        }
    }

    private void RenderAvatar(AvatarModel relative)
    {
        var item = AddItem();
        item.Initialize(relative, baseAvatar);
        item.Selected = relative == baseAvatar;
    }

    /// <summary>The place is kept until the server has sent the relative.</summary>
    private void RenderRetiredAvatar(int avatarId)
    {
        var item = AddItem();
        item.Wait();
        Api.AvatarApi.Show(avatarId).AddTo(this).Done(found => item.Initialize(found, baseAvatar));
    }

    private FamilyListItem AddItem()
    {
        var item = itemPrefab.InstantiateTo<FamilyListItem>(grid.Object);
        item.Object.Name = $"{itemList.Count:D4}_{item.Object.Name}";
        item.onTap = OnTapItem;
        itemList.Add(item);
        return item;
    }

    private void OnTapItem(FamilyListItem listItem, AvatarModel model)
    {
        if (!IsAnimating && OnAvatarSelected is not null)
        {
            itemList.ForEach(item => item.Selected = item == listItem);
            OnAvatarSelected(model);
        }
    }
}
