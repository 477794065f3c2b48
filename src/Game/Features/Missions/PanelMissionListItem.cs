/*
 * Shows one mission of a board in one of three stages: to do, reward waiting, reward received.
 * UpdateCurrentMissionProgress looks up the player's record, derives the stage from it, compares
 * it with the stage before and redraws everything through UpdateView. PanelMissionView creates the
 * rows, passes on counted deeds through FollowProgress, and decides in its own handler what a tap
 * on the button means. MissionItems switches the paper and foot of one stage on or off.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>A mission with its reward and what the player can do about it now.</summary>
public class PanelMissionListItem : Component
{
    private const string ClearedSoundClip = "se_etc_shed";

    /// <summary>Seconds until the stamp meets the paper.</summary>
    private const float IntervalPlaySound = 0.9f;

    [Authored("Shown while there is something to do.")]
    private MissionItems normalMissionItems = null!;

    [Authored("Shown while the reward waits.")]
    private MissionItems clearedMissionItems = null!;

    [Authored("Shown when all is done.")]
    private MissionItems receivedMissionItems = null!;

    [Authored]
    private SceneObject clearedIcon = null!;

    [Authored("The stamp.")]
    private SceneObject receivedIcon = null!;

    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private Label rewardLabel = null!;

    [Authored]
    private SceneObject crystalIcon = null!;

    [Authored]
    private SceneObject moneyIcon = null!;

    [Authored]
    private Label gaugeLabel = null!;

    [Authored]
    private Bar gauge = null!;

    [Authored]
    private Button normalButton = null!;

    [Authored]
    private Label normalButtonLabel = null!;

    [Authored]
    private Button clearedButton = null!;

    [Authored]
    private Label receivedLabel = null!;

    [Authored("Presses the stamp on the paper.")]
    private Animator receivedIconAnimator = null!;

    [Authored("Makes what is done pale.")]
    private SceneObject receivedBackgroundShadow = null!;

    private OprPanelMissionDetail detail = null!;
    private PanelMissionModel? userPanelMission;
    private MissionProgress currentMissionProgress;
    /// <summary>
    /// Starts as Normal. A mission that was already received when the list is built therefore goes
    /// from Normal to Received, and no stamp falls.
    /// </summary>
    private MissionProgress prevMissionProgress;
    private bool canPlayReceivedIconAnimation;

    private enum MissionProgress
    {
        Normal = 0,
        Cleared = 1,
        Received = 2,
    }

    public Action<PanelMissionListItem, OprPanelMissionDetail, PanelMissionModel?>? onButtonclicked { get; set; }

    /// <summary>
    /// Without a record nothing counts as cleared. With a maxCount of 3, a count of 3 or more is
    /// cleared and 2 is not.
    /// </summary>
    private bool IsCleared => userPanelMission is not null && userPanelMission.ClearedCount >= detail.maxCount;

    public void Initialize(OprPanelMissionDetail detail)
    {
        // Must be set first, because the lookup and IsCleared read it.
        this.detail = detail;
        receivedIconAnimator.Enabled = false;
        UpdateCurrentMissionProgress();
    }

    /// <summary>The stamp falls only on a mission whose reward has just been received.</summary>
    public void UpdateCurrentMissionProgress()
    {
        userPanelMission = Game.User.panelMissions?.Find(mission => mission.OprPanelMissionDetailId == detail.id);
        // A received reward matters only once the count is full: until then the stage is Normal.
        currentMissionProgress = !IsCleared ? MissionProgress.Normal
            : userPanelMission!.RewardReceived ? MissionProgress.Received
            : MissionProgress.Cleared;
        // Compared before prevMissionProgress is overwritten. Only the step from Cleared to
        // Received gives true; the next call finds Received twice and gives false, which would
        // switch the animator off again.
        canPlayReceivedIconAnimation = currentMissionProgress == MissionProgress.Received && prevMissionProgress == MissionProgress.Cleared;
        prevMissionProgress = currentMissionProgress;
        UpdateView();
    }

    /// <summary>Shows a deed that was counted while the missions are open. A stamp that is falling isn't disturbed.</summary>
    public void FollowProgress()
    {
        // A received mission has no further stage to reach, so leaving it out loses nothing.
        if (currentMissionProgress != MissionProgress.Received)
        {
            UpdateCurrentMissionProgress();
        }
    }

    public void OnButtonClicked() => onButtonclicked?.Invoke(this, detail, userPanelMission);

    private void UpdateView()
    {
        // The stages exclude each other, so one of the three sets is shown and the other two are
        // hidden.
        normalMissionItems.Show(currentMissionProgress == MissionProgress.Normal);
        clearedMissionItems.Show(currentMissionProgress == MissionProgress.Cleared);
        receivedMissionItems.Show(currentMissionProgress == MissionProgress.Received);
        receivedBackgroundShadow.SetActive(currentMissionProgress == MissionProgress.Received);
        UpdateIcons();
        UpdateGauge();
        titleLabel.Text = detail.title;
        UpdateReward();
        normalButton.Object.SetActive(currentMissionProgress == MissionProgress.Normal);
        normalButtonLabel.Text = detail.buttonLabel;
        clearedButton.Object.SetActive(currentMissionProgress == MissionProgress.Cleared);
        receivedLabel.Object.SetActive(currentMissionProgress == MissionProgress.Received);
    }

    private void UpdateIcons()
    {
        clearedIcon.SetActive(IsCleared && !userPanelMission!.RewardReceived);
        receivedIcon.SetActive(userPanelMission is { RewardReceived: true });
        // The icon is switched on before its animator. Without a fresh reward the animator stays
        // off and the stamp simply lies there.
        receivedIconAnimator.Enabled = canPlayReceivedIconAnimation;
        if (canPlayReceivedIconAnimation)
        {
            // Tied to the row, so that the sound doesn't come after the row is gone.
            Observable.Timer(TimeSpan.FromSeconds(IntervalPlaySound)).Subscribe(static _ => SoundManager.Instance.PlaySound(ClearedSoundClip)).AddTo(this);
        }
    }

    private void UpdateGauge()
    {
        // A mission without a count to reach has no gauge, which also keeps zero out of the
        // division below.
        gauge.Object.SetActive(detail.maxCount > 0);
        if (detail.maxCount > 0)
        {
            var count = userPanelMission?.ClearedCount ?? 0;
            gaugeLabel.Text = string.Format(Localization.Get("PanelMissionListItem.Gauge.Text"), count, detail.maxCount);
            // A count of 2 of 5 gives 0.4; a player without a record starts at 0.
            gauge.Value = count / (float)detail.maxCount;
        }
    }

    private void UpdateReward()
    {
        crystalIcon.SetActive(detail.crystal != 0);
        moneyIcon.SetActive(detail.money != 0);
        // Crystals are named first, money only when there are no crystals, and without either the
        // label is empty.
        rewardLabel.Text = detail.crystal != 0 ? string.Format(Localization.Get("PanelMissionListItem.Crystal.Text"), detail.crystal)
            : detail.money != 0 ? string.Format(Localization.Get("PanelMissionListItem.Money.Text"), detail.money)
            : "";
    }
}

/// <summary>Paper and foot of a mission, as they look at one stage of it.</summary>
public class MissionItems : Component
{
    [Authored]
    private SceneObject background = null!;

    [Authored]
    private SceneObject footer = null!;

    public void Show(bool isShown)
    {
        background.SetActive(isShown);
        footer.SetActive(isShown);
    }
}
