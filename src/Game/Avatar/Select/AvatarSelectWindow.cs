using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// Lets the player choose who of the family does something. The first one is chosen already. Whoever is tired of the place says so,
/// and then nobody is sent.
/// </summary>
public class AvatarSelectWindow : WindowUI
{
    private readonly List<AvatarSelectItem> itemList = [];
    private readonly List<AvatarModel> selectAvatars = [];

    [Authored("What they are chosen for.")]
    private Label titleNameLabel = null!;

    [Authored("Somebody who can be chosen.")]
    private Prefab itemPrefab = null!;

    [Authored("Holds them.")]
    private Grid grid = null!;

    [Authored("Shown when there are several places.")]
    private SceneObject maxAvatarRoot = null!;

    [Authored("How many of them are taken.")]
    private Label maxAvatarLabel = null!;

    private MstFacility? facility;
    private int selectCountMax = 1;
    private int maxAvatar;

    public enum DisplayNumType
    {
        None = 0,

        /// <summary>How much they can still take, and how well they work.</summary>
        Vitality = 1,

        Intelligence = 2,
    }

    /// <summary>Gets those who were chosen, when the window has gone. Not called when the player leaves it.</summary>
    public Action<List<AvatarModel>>? onDecide { get; set; }

    public bool IsSelectMax => selectAvatars.Count >= selectCountMax;

    /// <param name="sortedList">In the order in which they are shown; none: everybody who works.</param>
    public void ReceiveSettings(string title, DisplayNumType numType, List<AvatarModel>? sortedList, MstFacility? mstFacility, int selectCount)
    {
        titleNameLabel.Text = title;
        facility = mstFacility;
        selectCountMax = Math.Max(1, selectCount);
        maxAvatarRoot.SetActive(false);
        foreach (var avatar in sortedList ?? AvatarManager.Instance.Workers)
        {
            var item = itemPrefab.InstantiateTo<AvatarSelectItem>(grid.Object);
            item.Initialize(avatar, numType, IsBored(avatar) ? AnimationRequest.Avatar.Tired("") : null);
            item.onTap = OnTapAvatar;
            item.Select(itemList.Count == 0);
            itemList.Add(item);
        }

        if (itemList.Count > 0)
        {
            selectAvatars.Add(itemList[0].Avatar);
        }

        grid.Reposition();
    }

    /// <summary>Shows how many of so many places are taken.</summary>
    public void SetMaxAvatar(int maxAvatar)
    {
        this.maxAvatar = maxAvatar;
        maxAvatarRoot.SetActive(true);
        ShowPlaces();
    }

    /// <summary>With a single place another one takes it; with several each tap chooses or lets go.</summary>
    public void OnTapAvatar(AvatarSelectItem item)
    {
        if (!item.IsSelect)
        {
            if (selectCountMax == 1)
            {
                itemList.ForEach(static other => other.Select(false));
                selectAvatars.Clear();
            }

            if (!IsSelectMax)
            {
                item.Select(true);
                selectAvatars.Add(item.Avatar);
            }
        }
        else if (selectCountMax > 1)
        {
            item.Select(false);
            selectAvatars.Remove(item.Avatar);
        }

        ShowPlaces();
    }

    public void OnDecideButton()
    {
        if (selectAvatars.Count == 0)
        {
            return;
        }

        if (selectAvatars.Find(IsBored) is { } bored)
        {
            OnDisappeared = () => AvatarConfirmWindow.GenerateOK(Localization.Get("AvatarSelectWindow.Mannerism.WindowComment"), bored, AnimationRequest.Avatar.Tired(""));
        }
        else
        {
            OnDisappeared = () => onDecide?.Invoke(selectAvatars);
        }

        Close();
    }

    /// <summary>Whoever works at such a place already goes on without complaint.</summary>
    private bool IsBored(AvatarModel avatar) => facility is not null && avatar.CanBeginWork && avatar.IsStuckInARutAt(facility)
        && AvatarManager.Avatars.FindByID(avatar.id)?.Facility?.MstData?.Id != facility.Id;

    private void ShowPlaces() => maxAvatarLabel.Text =
        string.Format(Localization.Get("AvatarSelectWindow.MaxAvatarText"), maxAvatar + selectAvatars.Count - selectCountMax, maxAvatar);
}
