/*
 * Collects the thanks that wait for the player as soon as the window is initialized, then shows
 * their number, the sum of their points and the players who sent them. The labels stay hidden
 * until the answer arrives. The sum is kept in a field because it is needed again on closing, when
 * it decides between flying point icons and a message from the butler.
 */
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The bouquet is unwrapped: who thanks the player, and with how many points.</summary>
public class BusinessThankRewardWindow : WindowUI
{
    [Authored("How many thank.")]
    private SceneObject titleLabelArea = null!;

    [Authored]
    private Label titleAmountLabel = null!;

    [Authored("All their points.")]
    private Label rewardAmountLabel = null!;

    [Authored]
    private Container grid = null!;

    [Authored("One of them.")]
    private Prefab listItemPrefab = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored]
    private SceneObject loadingIconPosition = null!;

    /// <summary>
    /// Stays 0 until UpdateLabels has run, and WillDisappear treats 0 as nothing received.
    /// </summary>
    private int totalAssistPoint;

    public void Initialize()
    {
        titleLabelArea.SetActive(false);
        rewardAmountLabel.Object.SetActive(false);
        var loadingIcon = LoadingIcon.InstantiateTo(loadingIconPosition);
        // The icon goes whether the request fails or succeeds. UpdateLabels and GenerateItems then
        // receive the same list, one after the other.
        IngameController.Business!.ModelAction.ReceiveThankRewards().WithLock().AddTo(this)
            .Fail(_ => loadingIcon.Destroy()).Conflict(BusinessScreens.TellRefusal)
            .Done(_ => loadingIcon.Destroy()).Done(UpdateLabels).Done(GenerateItems);
    }

    public void OnOKButtonClicked() => Close();

    /// <summary>The points are the player's in whatever way it is closed.</summary>
    protected override void WillDisappear()
    {
        base.WillDisappear();
        // A sum of 0 gets the message; from 1 upwards the icons show the whole sum.
        if (totalAssistPoint < 1)
        {
            BusinessScreens.LetButlerTell(Localization.Get("BusinessThankRewardWindow.UnreceivableAssistPoint.Message"));
        }
        else
        {
            IconLauncher.Instance.CreateHomingBestFriendPointIcon(default, totalAssistPoint);
        }
    }

    private void UpdateLabels(List<IBusinessThankRewardModel> rewards)
    {
        // Rewards of 10, 0 and 5 points give 15, and the title counts 3, the one without points
        // included.
        totalAssistPoint = rewards.Sum(static reward => reward.AssistPoint);
        titleLabelArea.SetActive(true);
        titleAmountLabel.Text = $"{rewards.Count}";
        rewardAmountLabel.Object.SetActive(true);
        rewardAmountLabel.Text = BusinessTexts.Of("Common.Plus.Text", totalAssistPoint);
    }

    /// <summary>Shows the players who say thank you. Points of players who have left the game count, though they aren't shown.</summary>
    private void GenerateItems(List<IBusinessThankRewardModel> rewards)
    {
        // OfType drops rewards whose User is null, so the list can be shorter than the number in
        // the title: three rewards, one of them without a user, give a title of 3 and two rows.
        grid.Fill(rewards.Select(static reward => reward.User).OfType<UserProfileModel>(), _ => listItemPrefab,
            static (BusinessThankRewardListItem item, UserProfileModel user, int _) => item.Initialize(user));
        scrollView.ResetPosition();
    }
}

/// <summary>The head of a family that says thank you.</summary>
public class BusinessThankRewardListItem : Component
{
    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private Label userName = null!;

    public void Initialize(UserProfileModel user)
    {
        avatarPanel.Option = AvatarPanel.IconOption.None;
        // A user without a head avatar gets a substitute, so the row still has a face to show.
        avatarPanel.Initialize(user.HeadAvatar ?? BusinessRequestModel.Substitute(), null, flip: false, AnimationRequest.Avatar.Happy(""));
        userName.Text = UserDecorator.FamilyName(user);
    }
}
