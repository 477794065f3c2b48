/*
 * Shows one university's record of top graduates and passes taps on through onTapItem. Initialize
 * takes the lock from the master data, and the count and latest avatar from the player's record.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A university, how many of the town have been its best, and the latest of them.</summary>
public class UniversityTopGraduateItem : Component
{
    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored("Stands there while nobody does.")]
    private SceneObject blankAvatarObject = null!;

    [Authored]
    private UniversityNameView universityName = null!;

    [Authored]
    private Label graduateCount = null!;

    [Authored]
    private SceneObject lockedUniversity = null!;

    public Action? onTapItem { get; set; }

    public void Initialize(MstUniversity mst, UniversityModel.UserUniversity tops)
    {
        universityName.Show(mst);
        lockedUniversity.SetActive(mst.IsLocked());
        graduateCount.Text = tops.topCount.ToString();
        // Without a latest avatar the blank figure stands in, and nothing is loaded into the
        // avatar view.
        blankAvatarObject.SetActive(tops.lastAvatar is null);
        if (tops.lastAvatar is not null)
        {
            avatarView.Load(tops.lastAvatar);
        }
    }

    public void OnTapItem() => onTapItem?.Invoke();
}
