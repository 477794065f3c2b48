/*
 * Shows one task and has the server record it as done after a press. Initialize keeps the mission,
 * whose id and address the press needs later. A press goes through the account link for
 * facebook_link and through a web page for other categories, and both ways end in CallCompleteApi.
 * The button gives way to the mark only when the server has answered.
 */
using System.Globalization;
using Marrowby.Engine;
using Model;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>A small task outside the game, with its reward.</summary>
public class SocialMissionScrollItem : Component
{
    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private Label descriptionLabel = null!;

    [Authored]
    private Label rewardAmountLabel = null!;

    [Authored]
    private Label buttonLabel = null!;

    [Authored("Leads to the task.")]
    private SceneObject missionButton = null!;

    [Authored("Marks the task as done.")]
    private SceneObject completedView = null!;

    private SocialMissionModel mission = null!;

    public void Initialize(SocialMissionModel mission, bool isCompleted)
    {
        this.mission = mission;
        titleLabel.Text = mission.Title;
        descriptionLabel.Text = mission.Description;
        buttonLabel.Text = mission.ButtonText;
        rewardAmountLabel.Text = mission.RewardAmount.ToString(CultureInfo.InvariantCulture);
        SetCompletedState(isCompleted);
    }

    public void SetCompletedState(bool isCompleted)
    {
        // Just one of the two is shown, so a task that is done offers no button.
        missionButton.SetActive(!isCompleted);
        completedView.SetActive(isCompleted);
    }

    public void OnPushedMissionButton()
    {
        if (mission.Category == SocialMissionModelEnums.MissionCategory.facebook_link)
        {
            // Completion is handed over as a callback of the link, and no page is opened on this
            // way.
            SocialNetworkHelper.SocialLink(() => CallCompleteApi(() => SetCompletedState(true)), canLinkDevice: false);
            return;
        }

        // The page opens when the server knows of it: the reward isn't lost then.
        WebPage.Ask(() => CallCompleteApi(() =>
        {
            SetCompletedState(true);
            Platform.Browser.Open(mission.Url);
        }));
    }

    public void CallCompleteApi(Action onComplete) => Api.SocialMissionsApi.Complete(mission.Id).AddTo(this).Done(_ => onComplete());
}
