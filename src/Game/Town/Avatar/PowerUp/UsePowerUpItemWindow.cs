/*
 * Lists the player's items for skills or abilities on two tabs and uses the chosen one on a single
 * avatar. ShowTab builds the list anew, and Select keeps the cursor and the use button in step
 * with selectItem. After a confirmation the request goes to the server, and only its answer
 * changes the local models: OnUsed applies the rise, reports it, and updates the cells in place. A
 * refusal changes nothing here and closes the window.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Gives an avatar an item that strengthens an ability or a skill. The server decides how much.</summary>
public class UsePowerUpItemWindow : WindowUI
{
    private const string SkillHeader = "skill_";
    private const string AbilityHeader = "ability_";

    /// <summary>
    /// The cells of the open tab in the order of the grid; it has to change together with the
    /// grid's children.
    /// </summary>
    private readonly List<UseAvatarPowerUpItem> itemList = [];

    [Authored("Holds the things.")]
    private Grid grid = null!;

    [Authored("Moves the list.")]
    private ScrollView scrollView = null!;

    [Authored("The chosen look of the tab for skills.")]
    private SceneObject skillTabUp = null!;

    [Authored("Its other look.")]
    private SceneObject skillTabDown = null!;

    [Authored("The chosen look of the tab for abilities.")]
    private SceneObject abilityTabUp = null!;

    [Authored("Its other look.")]
    private SceneObject abilityTabDown = null!;

    [Authored("There is nothing for skills.")]
    private SceneObject emptySkillUpLabel = null!;

    [Authored("There is nothing for abilities.")]
    private SceneObject emptyAbilityUpLabel = null!;

    [Authored]
    private Button useButton = null!;

    [Authored("A thing.")]
    private Prefab itemPrefab = null!;

    [Authored("Who gets it. What it does rises here.")]
    private AvatarSwitchBase switchWidget = null!;

    private AvatarModel avatar = null!;
    /// <summary>
    /// Null when nothing is chosen. It may be an item that isn't available, for which the use
    /// button is disabled.
    /// </summary>
    private UseAvatarPowerUpItem? selectItem;
    private ItemType selectType;

    public enum ItemType
    {
        Skill = 0,
        Ability = 1,
    }

    /// <summary>It has worked; gets who, what, and the rise.</summary>
    public Action<AvatarModel, ItemModel, int>? onPowerUp { get; set; }

    /// <summary>The server refused, and the window has closed.</summary>
    public Action? onConflictDialogClose { get; set; }

    public void Initialize(ItemType type, AvatarModel avatar)
    {
        this.avatar = avatar;
        switchWidget.IconOption = AvatarPanel.IconOption.None;
        // The list holds only this avatar, so there is nobody to switch to.
        switchWidget.Initialize(avatar, [avatar]);
        ShowTab(type);
    }

    public void OnSkillTab() => ShowTab(ItemType.Skill);

    public void OnAbilityTab() => ShowTab(ItemType.Ability);

    public void OnUseButton()
    {
        if (selectItem is not { Model: { } item })
        {
            return;
        }

        var dialog = AttentionConfirmWindow.GenerateYesNo(
            string.Format(Localization.Get("UsePowerUpItemWindow.ConfirmUseItem.Message"), item.Mst!.Name), item.Mst.Description, "AttentionSmallConfirmWindow");
        // The item is held from before the dialog, so the answer is applied to the item that was
        // confirmed. The request is tied to this window.
        dialog.onOK = _ => avatar.PowerUp(item)
            .WithLock()
            .AddTo(this)
            .Done(rise => OnUsed(item, rise))
            .Conflict(message => AvatarConfirmWindow.GenerateOKAsButler(message).Then(this, () =>
            {
                Close();
                onConflictDialogClose?.Invoke();
            }));
    }

    /// <summary>An avatar at school learns there alone.</summary>
    private static bool IsAvailableItem(ItemModel model, AvatarModel avatar)
    {
        // Items for personality can't be used while the avatar takes part in the gifted action.
        var isGiftedMood = model.Mst!.IsPersonality && Game.User.GiftedAction.IsGiftedAvatar(avatar);
        // The facility is read from the town's own avatar with the same id. Without a manager,
        // such an avatar or a facility, the avatar counts as not at school.
        var isAtSchool = model.Mst.IsSkillItem && AvatarManager.Exist
            && AvatarManager.Avatars.FindByID(avatar.id)?.Facility?.MstData?.Category == Model.FacilityCategory.School;
        return !isGiftedMood && !isAtSchool && model.IsAvailable(avatar);
    }

    private void ShowTab(ItemType type)
    {
        selectType = type;
        var isSkill = type == ItemType.Skill;
        skillTabUp.SetActive(isSkill);
        skillTabDown.SetActive(!isSkill);
        abilityTabUp.SetActive(!isSkill);
        abilityTabDown.SetActive(isSkill);
        UpdateView();
    }

    private void UpdateView()
    {
        var isSkill = selectType == ItemType.Skill;
        // Leaves out used-up items and those without master data, which is why the code after this
        // can rely on Mst.
        var items = Game.User.Items.FindAll(item => item.amount >= 1 && item.Mst is { } mst && (isSkill ? mst.IsSkillItem : mst.IsAbilityItem));
        items.Sort(static (one, other) => one.mstItemId.CompareTo(other.mstItemId));
        Util.DeleteAllChildren(grid.Object);
        itemList.Clear();
        foreach (var item in items)
        {
            var cell = itemPrefab.InstantiateTo<UseAvatarPowerUpItem>(grid.Object);
            // The count before adding is the cell's index, padded to three digits: the third
            // ability item is called "ability_item002".
            cell.Object.Name = $"{(isSkill ? SkillHeader : AbilityHeader)}item{itemList.Count:000}";
            cell.Initialize(item, IsAvailableItem(item, avatar));
            cell.onTap = Select;
            itemList.Add(cell);
        }

        SetItemEmpty(items.Count == 0);
        grid.Reposition();
        scrollView.ResetPosition();
        // The old choice was a cell that has just been deleted, so it is dropped and the use
        // button disabled.
        Select(null);
    }

    private void SetItemEmpty(bool isEmpty)
    {
        emptySkillUpLabel.SetActive(isEmpty && selectType == ItemType.Skill);
        emptyAbilityUpLabel.SetActive(isEmpty && selectType == ItemType.Ability);
    }

    private void Select(UseAvatarPowerUpItem? chosen)
    {
        selectItem = chosen;
        // With null no cell matches, and every cursor goes off.
        itemList.ForEach(item => item.SetActiveSelectCursor(item == chosen));
        useButton.Enabled = chosen is { IsAvailable: true };
    }

    private void OnUsed(ItemModel item, int rise)
    {
        // Comes first because it lowers the amount, which the check below reads, and so that
        // onPowerUp finds the avatar already stronger.
        AvatarPowerUp(item, rise);
        switchWidget.ShowItemEffect(item.Mst!, rise);
        onPowerUp?.Invoke(avatar, item, rise);
        // The last piece takes its cell along. With 3 pieces, 2 are left and the item stays chosen
        // for another use, if it is still available.
        if (item.amount < 1)
        {
            RemoveItem(item);
        }

        UpdateItem();
    }

    /// <summary>The others close up; the list stays where the player has moved it.</summary>
    private void RemoveItem(ItemModel spent)
    {
        var cell = itemList.Find(one => one.Model == spent)!;
        itemList.Remove(cell);
        // Destroyed before Reposition, so that the grid leaves no gap for it.
        cell.Object.DestroyNow();
        // Keeps UpdateItem, which runs next, from choosing the destroyed cell again.
        selectItem = null;
        grid.Reposition();
        SetItemEmpty(itemList.Count == 0);
        // As long as the rest is longer than the view, the present position is set again; a list
        // that fits goes back to its start.
        if (scrollView.HasMore(horizontal: false))
        {
            scrollView.SetDragAmount(0, scrollView.DragAmount.Y);
        }
        else
        {
            scrollView.ResetPosition();
        }
    }

    /// <summary>What the avatar has gained may have made some items useless to it.</summary>
    private void UpdateItem()
    {
        // Judged anew before the choice below, which reads the fresh IsAvailable and drops an item
        // that has become useless.
        itemList.ForEach(cell => cell.UpdateView(IsAvailableItem(cell.Model, avatar)));
        Select(selectItem is { IsAvailable: true } ? selectItem : null);
    }

    private void AvatarPowerUp(ItemModel item, int value)
    {
        var mst = item.Mst!;
        // Repeats on the local model what the server has granted, with the server's value, so
        // nothing has to be loaded again.
        if (mst.IsAbilityUp)
        {
            // An ability item that is none of the first three counts as one for personality.
            avatar.ability.AddPoint(
                mst.IsVitality ? AvatarModel.Ability.Type.Vitality
                : mst.IsIntelligence ? AvatarModel.Ability.Type.Intelligence
                : mst.IsCharm ? AvatarModel.Ability.Type.Charm
                : AvatarModel.Ability.Type.Personality,
                value);
            // Points for personality don't count for the gifted event; the other three do, if
            // there is an event.
            if (!mst.IsPersonality)
            {
                IngameController.GiftedEvent?.TryAddPoint(avatar, EvtGifted.Current.PointsPerAbility(value), default);
            }
        }
        else if (mst.IsSkillUp)
        {
            AvatarManager.Instance.AddSkillPoint(avatar, mst.SkillType, value);
        }
        else
        {
            Debug.LogWarning("not power up item.");
        }

        // Runs after the points were added, so that the record is made from the new values.
        avatar.UpdateSkillRecord();
        item.DecreaseAmount(1);
    }
}
