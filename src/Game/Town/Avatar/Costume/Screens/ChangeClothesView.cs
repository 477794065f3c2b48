/*
 * Lets the player try clothes on a clone and asks the server to change the real avatar. The field
 * avatar is the real one, preview the clone on show. Choosing a color makes a new preview,
 * OnDecidedButton sends it, and OnChanged applies it to the avatar once the server has agreed.
 * Paging runs through Turn and ChangeAvatar, which throw the trial away. Initialize must come
 * first, since it sets both avatars and fills the costume list.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// Dresses an avatar. What is tried on shows from the front and from behind; only the decision changes what it wears. The player
/// can page through the whole family without leaving.
/// </summary>
public class ChangeClothesView : NavigationUI
{
    [Authored("The avatar that tries clothes on.")]
    private UITwoSidesAvatarView avatarView = null!;

    [Authored]
    private UIAvatarNameView avatarNameView = null!;

    [Authored("Shown while clothes are only tried on.")]
    private SceneObject sichakuIcon = null!;

    [Authored("Sparkles when the clothes change.")]
    private Effect costumeChangeEffect = null!;

    [Authored("The family's clothes.")]
    private CostumeList costumeList = null!;

    [Authored]
    private Button decideButton = null!;

    /// <summary>
    /// Whom the arrows page through, as found at the last UpdateAvatars. While it is empty the
    /// arrows change nobody.
    /// </summary>
    private List<AvatarModel> avatars = [];
    private AvatarModel avatar = null!;
    private AvatarModel preview = null!;
    /// <summary>
    /// True from the request until it succeeds or fails, so that a second decision can't send
    /// another one.
    /// </summary>
    private bool isChanging;
    private Action<AvatarModel>? onChangeAvatar;

    /// <param name="isUpdateAvatars">Whom the player can page through is found anew.</param>
    public void Initialize(AvatarModel avatar, bool isUpdateAvatars)
    {
        this.avatar = avatar;
        if (isUpdateAvatars)
        {
            UpdateAvatars();
        }

        UpdateAvatarView();
        costumeList.OnColorSelected = OnCostumeColorSelected;
        // The list fills only when the reload has succeeded, so the amounts are those of the
        // server.
        Game.User.Costumes.Reload().AddTo(this).Done(_ => UpdateCostumeViewItems());
    }

    /// <summary>The callback gets each avatar that the player pages to.</summary>
    public void InitializeFromMyHouse(AvatarModel avatar, Action<AvatarModel> onChangeAvatar)
    {
        this.onChangeAvatar = onChangeAvatar;
        // Called here for the first avatar, because Initialize doesn't call it; later ones are
        // reported by ChangeAvatar.
        onChangeAvatar(avatar);
        Initialize(avatar, true);
    }

    public void OnAvatarLeftButton() => Turn(avatars.IndexOf(avatar) - 1);

    /// <summary>
    /// An avatar that isn't in the list has index -1, so this button passes 0 and turns to the
    /// first, while the left one passes -2 and turns to the last.
    /// </summary>
    public void OnAvatarRightButton() => Turn(avatars.IndexOf(avatar) + 1);

    public void OnAvatarSelectButton()
    {
        costumeList.ClearSelection();
        // Found anew, because avatars may have come or gone since the view opened.
        UpdateAvatars();
        var window = UIManager.Instance.PresentUI<AvatarSelectWindow>();
        // The window has chosen the first one already: the avatar that the player is looking at.
        window.ReceiveSettingsChangeClothes(Localization.Get("ChangeClothes.AvatarSelect.Title"), AvatarSelectWindow.DisplayNumType.None, [avatar, .. avatars.Where(one => one != avatar)], 1);
        window.onDecide = chosen => ChangeAvatar(chosen[0]);
    }

    public void OnDecidedButton()
    {
        costumeList.ClearSelection();
        // With a change under way or the same costume on both, there is nothing to send, and only
        // the signs of trying are cleared.
        if (isChanging || avatar.costume.IsSameCostume(preview.costume))
        {
            ShowTrying(false);
            return;
        }

        // An avatar that thinks about a proposal may leave at any moment, and would take along what can't leave the family.
        if (Game.User.Proposals.Hesitant(avatar) && preview.costume.IsTop)
        {
            ButlerMessagePopup.Generate(
                Localization.Get("ChangeClothes.TopCostume.Message.ButlerMessage"), null, Localization.Get("ChangeClothes.TopCostume.Message.ButlerMessage.Supplement"));
            // Nothing was sent, so the preview stays on and the player can choose something else.
            return;
        }

        isChanging = true;
        // Keeps hold of the clone that is sent. A color chosen before the answer replaces preview,
        // but OnChanged must apply what was asked for.
        var worn = preview;
        Game.User.Costumes.ChangeCostume(avatar, worn.costume.Mst, worn.costume.Color)
            .WithLock()
            .AddTo(this)
            .Done(_ => OnChanged(worn))
            .Fail(_ => isChanging = false);
    }

    public void OnBackButton() => navigation?.Back(true);

    public void OnCloseButtonClicked() => CloseNavigationUI();

    private void UpdateAvatars() => avatars = new AvatarCollection(AvatarManager.Instance.Collection).CollectForChangeCostume().FindAll(static one => !one.IsVoyaging);

    /// <summary>Those that fit and are there, default clothes last.</summary>
    private void UpdateCostumeViewItems() => costumeList.Show([.. Game.User.Costumes
        .Where(costume => costume.TotalAmount >= 1 && costume.MstCostume.Gender == avatar.gender)
        .OrderBy(static costume => costume.MstCostume.IsDefaultCostume)]);

    private void Turn(int index)
    {
        costumeList.ClearSelection();
        // An empty list would make the remainder below divide by zero.
        if (avatars.Count > 0)
        {
            // Wraps at both ends: with three avatars, -1 becomes 2 and 3 becomes 0.
            ChangeAvatar(avatars[index < 0 ? avatars.Count - 1 : index % avatars.Count]);
        }
    }

    private void ChangeAvatar(AvatarModel newAvatar)
    {
        // Compared before the field is replaced, or both sides would be the same avatar.
        var isOtherGender = newAvatar.gender != avatar.gender;
        avatar = newAvatar;
        onChangeAvatar?.Invoke(newAvatar);
        UpdateAvatarView();
        // The list is filtered by gender, so it stays valid while that stays the same.
        if (isOtherGender)
        {
            UpdateCostumeViewItems();
        }
    }

    private void UpdateAvatarView()
    {
        // A fresh clone drops whatever was being tried on.
        preview = avatar.Clone();
        avatarView.Load(preview);
        avatarNameView.Initialize(avatar);
        ShowTrying(false);
    }

    private void OnCostumeColorSelected(MstCostume costume, MstCostumeColor color)
    {
        // Starts from what the avatar wears, not from the last trial. Clone has to give the copy a
        // costume of its own, because the next line writes into it.
        preview = avatar.Clone();
        (preview.costume.Mst, preview.costume.Color) = (costume, color);
        avatarView.ChangeLooks(preview, PlayCostumeChangeEffect);
        // Choosing what the avatar already wears counts as no trial, and the decide button goes
        // off again.
        ShowTrying(!avatar.costume.IsSameCostume(preview.costume));
    }

    private void PlayCostumeChangeEffect() => costumeChangeEffect.Show();

    private void ShowTrying(bool isTrying)
    {
        sichakuIcon.SetActive(isTrying);
        decideButton.Enabled = isTrying;
    }

    private void OnChanged(AvatarModel worn)
    {
        isChanging = false;
        // Only now does the real avatar change, so a failed request leaves it as it was.
        avatar.ChangeCostume(worn.costume, worn.resource);
        IngameController.PanelMission?.UpdatePanelMission(PanelMissionCategory.ChangeCostume);
        // Comes after the change of the model, so that the figure is rebuilt in the new clothes.
        AvatarManager.Instance.RebuildAvatar(avatar, withEffect: true);
        ShowTrying(false);
        PlayCostumeChangeEffect();
        // The change may alter how many of each costume are left, so the list is filled from the
        // server again.
        Game.User.Costumes.Reload().AddTo(this).Done(_ => UpdateCostumeViewItems());
    }
}
