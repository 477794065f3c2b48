/*
 * Shows the result of a noble's visit and hands the gains to ParadeGains when the window goes.
 * Initialize stores the result that OnStarted, OnAppear, PlayOpenSound and OnDisappear read later.
 * It fills the labels first and then lets UpdatePenaltyTimeView wrap some of them in the penalty
 * text. The avatar follows in OnStarted, and the sound, pose, stamp and effects go by the grade.
 */
using Marrowby.Engine;
using Grade = Marrowby.ParadeNobleResultModelEnums.Grade;

namespace Marrowby;

/// <summary>How a noble's visit went. What it brought flies to the counters when the window has gone.</summary>
public class ParadeResultWindow : WindowUI
{
    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private Label rankPointLabel = null!;

    [Authored]
    private Label expLabel = null!;

    [Authored]
    private Label moneyLabel = null!;

    [Authored]
    private Label cheerPointLabel = null!;

    [Authored]
    private Label timeBonusPointLabel = null!;

    [Authored]
    private Label trendPointLabel = null!;

    [Authored]
    private Label paradePointLabel = null!;

    [Authored("The unit behind each kind of points.")]
    private Label cheerPointPPLabel = null!, timeBonusPointPPLabel = null!, trendPointPPLabel = null!, paradePointPPLabel = null!;

    [Authored]
    private Label elapsedTimeLabel = null!;

    [Authored]
    private Label totalTimeLabel = null!;

    [Authored]
    private Label averageTimeLabel = null!;

    [Authored("Parades held.")]
    private Label totalCountLabel = null!;

    [Authored("Time was added to it.")]
    private SceneObject elapsedTimePenaltyIcon = null!, totalTimePenaltyIcon = null!;

    [Authored]
    private SceneObject penaltyNotice = null!;

    [Authored]
    private SceneObject confetti = null!;

    [Authored]
    private SceneObject averageTimeGroup = null!;

    [Authored]
    private SceneObject timeArea = null!;

    [Authored]
    private SceneObject eventEndLabel = null!;

    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private ParadeResultStamp resultStamp = null!;

    [Authored]
    private SceneObject failEffectPos = null!;

    [Authored("For a noble who was sent away.")]
    private Prefab failEffect = null!;

    [Authored("Is heard with it, by the grade."), Names(NamesAttribute.Sound)]
    private string veryGoodJingle = "", goodJingle = "", badJingle = "";

    private ParadeNobleResultModel result = null!;

    /// <summary>
    /// Both the number shown and the number gained come from here, so the two agree: 300 + 50 + 20
    /// gives 370.
    /// </summary>
    private int ParadePoint => result.CheerPoint + result.TimeBonusPoint + result.TrendPoint;

    private bool IsRageQuit => result.ParadeGrade == Grade.RageQuit;

    /// <summary>Call it before the window opens: its sound depends on the grade.</summary>
    public void Initialize(ParadeNobleResultModel result)
    {
        this.result = result;
        confetti.SetActive(result.ParadeGrade == Grade.Excellent);
        timeArea.SetActive(!result.IsEventEnd);
        eventEndLabel.SetActive(result.IsEventEnd);
        averageTimeGroup.SetActive(result.IsFinal);
        resultStamp.Initialize(result.ParadeGrade);
        SettingContentsLabel();
        // Comes after the labels are filled, because Mark wraps whatever text a label holds; the
        // other way round, the numbers would overwrite the marks.
        UpdatePenaltyTimeView();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        LoadAvatar();
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        if (IsRageQuit)
        {
            failEffect.InstantiateTo(failEffectPos);
        }
    }

    protected override void PlayOpenSound()
    {
        // Grades are compared by their order in the enum: from Timeup on the usual window sound
        // plays, below it a jingle. Moving a grade in the enum changes what is heard.
        if (result.ParadeGrade >= Grade.Timeup)
        {
            base.PlayOpenSound();
        }
        else
        {
            // Lower values are better grades, so Excellent has to be tested before the wider test
            // up to Normal; what is left below Timeup gets the bad jingle.
            SoundManager.Instance.PlaySoundImmediate(result.ParadeGrade == Grade.Excellent ? veryGoodJingle : result.ParadeGrade <= Grade.Normal ? goodJingle : badJingle);
        }
    }

    protected override void OnDisappear()
    {
        // Passes the full amounts, not the share of one member that the labels show beside them.
        ParadeGains.Gain(result.RankPoint, result.Exp, result.Money, ParadePoint);
        base.OnDisappear();
    }

    private static string Text(string key, params object[] values) => string.Format(Localization.Get("ParadeResultWindow." + key), values);

    /// <summary>
    /// Wraps the current text, so a second call on the same label would add a second layer. Mark a
    /// label once, after its text is set.
    /// </summary>
    private static void Mark(params Label[] labels) => Array.ForEach(labels, static label => label.Text = Text("Penalty.Text", label.Text));

    private void LoadAvatar()
    {
        var nobleAvatar = ParadeNobleModel.ToAvatarModel(result.NobleType)!;
        titleLabel.Text = Text("Title.Text", nobleAvatar.name);
        avatarView.Load(nobleAvatar);
        // Normal and EventEnd fall through to the idle pose.
        avatarView.AnimationRequest = result.ParadeGrade switch
        {
            Grade.Excellent or Grade.Good => AnimationRequest.Parade.Happy(0, 1, 0),
            Grade.Poor or Grade.Timeup => AnimationRequest.Parade.Hate(0, 1, 0),
            Grade.RageQuit => AnimationRequest.Parade.Hate(2, 1, 0),
            _ => AnimationRequest.Parade.Idle(0, 1, 0),
        };
    }

    private void SettingContentsLabel()
    {
        (rankPointLabel.Text, expLabel.Text, moneyLabel.Text) = (Shared(result.RankPoint), Shared(result.Exp), Shared(result.Money));
        cheerPointLabel.Text = $"{result.CheerPoint:N0}";
        timeBonusPointLabel.Text = $"{result.TimeBonusPoint:N0}";
        trendPointLabel.Text = $"{result.TrendPoint:N0}";
        paradePointLabel.Text = $"{ParadePoint:N0}";
        elapsedTimeLabel.Text = ParadeDecorator.Time(result.ElapsedTime);
        totalTimeLabel.Text = ParadeDecorator.Time(result.TotalTime);
        averageTimeLabel.Text = ParadeDecorator.Time(result.AverageTime);
        totalCountLabel.Text = ParadeDecorator.OwnTotalCount();

        // Gives the text one member's share, the number of members and the total. The division
        // drops the remainder: 100 for 3 members gives 33, 3 and 100. With no members the divisor
        // is 1, which avoids a division by zero.
        string Shared(int value) => Text("Reward.Text", value / Math.Max(1, result.MembersCount), result.MembersCount, value);
    }

    private void UpdatePenaltyTimeView()
    {
        if (IsRageQuit)
        {
            Mark(rankPointLabel, expLabel, moneyLabel, cheerPointLabel, timeBonusPointLabel, trendPointLabel, paradePointLabel, elapsedTimeLabel);
            Mark(cheerPointPPLabel, timeBonusPointPPLabel, trendPointPPLabel, paradePointPPLabel);
        }

        // Rage counts as a penalty by itself, and the parade is then not asked; otherwise the
        // parade must not be null.
        var isPenalty = IsRageQuit || Game.User.ParadeBundle.Parade!.IsPenalty;
        // The noble's own time is marked for rage only, the total time for either kind of penalty.
        elapsedTimePenaltyIcon.SetActive(IsRageQuit);
        totalTimePenaltyIcon.SetActive(isPenalty);
        penaltyNotice.SetActive(isPenalty);
        if (isPenalty)
        {
            Mark(totalTimeLabel);
        }
    }
}

/// <summary>The grade, stamped on the result.</summary>
public class ParadeResultStamp : Component
{
    [Authored("One for each grade, from excellent to the noble's rage.")]
    private List<SceneObject> stamps = [];

    public void Initialize(ParadeNobleResultModel.Grade grade)
    {
        // Two grades have no stamp of their own: EventEnd borrows the one for Normal, and Timeup
        // the one for RageQuit. The number of the grade is the index in the list, so the list must
        // follow the order of the enum.
        var shown = grade == Grade.EventEnd ? Grade.Normal : grade == Grade.Timeup ? Grade.RageQuit : grade;
        for (var i = 0; i < stamps.Count; i++)
        {
            stamps[i].SetActive(i == (int)shown);
        }
    }
}
