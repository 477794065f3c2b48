/*
 * Shows one university as an entry of the list that creates it. The list calls Initialize with the
 * counts and then sets the tap action.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A university, how many of the town have been its best, and the latest of them.</summary>
public class UniversityTopGraduateItem : Component
{
    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored("Stands there while no avatar does.")]
    private SceneObject blankAvatarObject = null!;

    [Authored]
    private UniversityNameView universityName = null!;

    [Authored]
    private Label graduateCount = null!;

    [Authored]
    private SceneObject lockedUniversity = null!;

    /// <summary>
    /// Until it is set, a tap does nothing.
    /// </summary>
    public Action? onTapItem { get; set; }

    public void Initialize(MstUniversity mst, UniversityModel.UserUniversity userUniversity)
    {
        universityName.Show(mst);
        // This only shows the lock. Taps are still passed on, and the list decides whether to open
        // the university.
        lockedUniversity.SetActive(mst.IsLocked());
        graduateCount.Text = userUniversity.topCount.ToString();
        // The blank figure shows just when there is no avatar to load.
        blankAvatarObject.SetActive(userUniversity.lastAvatar is null);
        if (userUniversity.lastAvatar is not null)
        {
            avatarView.Load(userUniversity.lastAvatar);
        }
    }

    public void OnTapItem() => onTapItem?.Invoke();
}
