using Marrowby.Engine;

namespace Marrowby;

/// <summary>A child, and what praise has done for it.</summary>
public class NurseryPraiseRewardListItem : Component
{
    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored]
    private AbilityGainView gainView = null!;

    /// <summary>One who has left the family since is fetched from the server.</summary>
    public void Initialize(Data.NurseryPraiseDetail detail)
    {
        gainView.Show(NurseryPraiseSummaryModel.GainOf(detail));
        if (Game.User.Avatars.FindByID(detail.avatarId) is { } child)
        {
            ShowChild(child);
            return;
        }

        nameView.SetActive(false);
        avatarView.PrepareLoadingIcon();
        Api.AvatarApi.Show(detail.avatarId).WithLock().AddTo(this).Done(ShowChild).ToldIfRefused();
    }

    private void ShowChild(AvatarModel child)
    {
        nameView.SetActive(true);
        nameView.Initialize(child);
        avatarView.Load(child);
    }
}
