/*
 * Handles a noble whose anger still runs. Initialize fills the view and starts a countdown; a new
 * level of anger, the end of the countdown, a crystal payment and a sent member all lead to
 * onNobleChanged, which in ParadeDeliverWindow is UpdateView. That initializes this panel again or
 * turns it off for the calm one, and turning it off stops the timer. ParadeAngryNobleRemainingTime
 * turns the seconds left into a level and shows its sign.
 */
using System.Numerics;
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>An angry noble takes nothing. The player waits, pays crystals, or sends a member to calm the noble.</summary>
public class ParadeAngryNoblePanel : ParadeNoblePanel
{
    [Authored("Why the noble is angry.")]
    private Label deliverStatusLabel = null!;

    [Authored("What is left to do when the noble has got everything.")]
    private SceneObject completedSubMessage = null!;

    [Authored("Above what the noble wishes for now.")]
    private Label afeterTitleLabel = null!;

    [Authored]
    private RemainingTime remainingTime = null!;

    [Authored]
    private Prefab successEffect = null!;

    [Authored]
    private Prefab failEffect = null!;

    private RemainingCounter? counter;
    private SceneObject effectPosition = null!;
    private int currentAngryLevel;

    public void Initialize(ParadeNobleModel noble, SceneObject effectPosition, Action onNobleChanged)
    {
        (this.noble, this.effectPosition, this.onNobleChanged) = (noble, effectPosition, onNobleChanged);
        // Kept so that OnProgress can tell when the level changes; the renewed Initialize then
        // stores the new one.
        currentAngryLevel = noble.CurrentAngryLevel;
        remainingTime.OnCrystalUsed = OnChopTime;
        UpdateView();
        UpdateTimer();
    }

    public void OnReceptionButtonTap()
    {
        var window = UIManager.Instance.PresentUI<ParadeReceptionWindow>();
        window.Initialize();
        window.OnDisappeared = () =>
        {
            // Without a decided member the noble stays as before.
            if (window.DecidedMember is { } member)
            {
                OnReceptionAvatarSelected(member);
            }
        };
    }

    protected override void UpdateView()
    {
        base.UpdateView();
        UpdateStatusView();
        afeterTitleLabel.Text = Text($"{noble.Reason}.AfeterTitle");
    }

    protected override void OnDisabled() => StopTimer();

    private static string Text(string key) => Localization.Get("ParadeAngryNoblePanel." + key);

    /// <summary>
    /// Records the reception on the member once the figure is there, and for one of the family also
    /// in the user's own parade data.
    /// </summary>
    private static void IncreaseManneri(ParadeMemberModel member) => member.Figure.Done(avatar =>
    {
        member.AppeaseNoble(avatar);
        if (member.IsOfFamily)
        {
            Game.User.ParadeBundle.FindOrCreateManneri(avatar.id!.Value).AppeaseNoble(avatar);
        }
    });

    private void UpdateStatusView()
    {
        // A completed demand outranks the reason for the anger.
        deliverStatusLabel.Text = Text(Demand.IsCompleted ? "DeliverCompleted.Text" : $"{noble.Reason}.Text");
        completedSubMessage.SetActive(Demand.IsCompleted);
    }

    private void StopTimer()
    {
        RemainingTimeExecuter.StopTimer(counter);
        // Clearing the callbacks keeps a stopped counter from reaching this panel again.
        counter?.OnProgress = null;
        counter?.OnCompleted = null;
    }

    private void UpdateTimer()
    {
        // The old counter goes first, because Initialize runs again when the noble changes and
        // would otherwise leave two running.
        StopTimer();
        counter = new ParadeAngryNobleCounter { OnProgress = OnProgress, OnCompleted = OnCompleted };
        // Both times must be set, so the panel may be initialized only for an angry noble.
        counter.Initialize(noble.AngryStartedAt!.Value, noble.AngryUntil!.Value);
        RemainingTimeExecuter.StartTimer(counter);
        remainingTime.Initialize(counter);
    }

    private void OnProgress()
    {
        if (noble.CurrentAngryLevel != currentAngryLevel)
        {
            onNobleChanged();
        }
    }

    /// <summary>Waits for the noble to calm down, because the countdown ends on whole seconds, a moment earlier.</summary>
    private void OnCompleted()
    {
        noble.RecoverAngry();
        onNobleChanged();
    }

    private void OnChopTime(int crystal, Action<int, Vector3> apply)
    {
        // Stopped before the request, so that the countdown can't renew the view while the answer
        // is pending. Success and refusal both call onNobleChanged, which starts a new timer if
        // the noble is still angry.
        StopTimer();
        noble.ReduceAngryTime().WithLock().Conflict(OnChopRefused).AddTo(this).Done(_ =>
        {
            apply(crystal, Vector3.Zero);
            onNobleChanged();
        });
    }

    private void OnChopRefused(string message)
    {
        remainingTime.CloseDiamondWindow();
        ParadeManager.ShowConflict(message);
        onNobleChanged();
    }

    private void OnReceptionAvatarSelected(ParadeMemberModel member)
    {
        // The noble may have calmed down while the reception window was open.
        if (!noble.IsAngry)
        {
            ConfirmWindow.GenerateOK(Text("AlreadyNormalState"));
            return;
        }

        // The end of the anger is remembered to judge the result: if the reception moved it, the
        // success effect is shown, otherwise the failure effect.
        var before = noble.AngryUntil;
        Send(noble.Appease(member)).Done(_ =>
        {
            IncreaseManneri(member);
            onNobleChanged();
            ShowEffect(success: noble.AngryUntil != before);
        });
    }

    private void ShowEffect(bool success) => (success ? successEffect : failEffect).InstantiateTo(effectPosition);
}

/// <summary>How long the anger lasts, and a sign for each level of it.</summary>
public class ParadeAngryNobleRemainingTime : RemainingTime
{
    [Authored("From the mildest on.")]
    private List<SceneObject> stateLabels = [];

    /// <summary>
    /// Stands for no level yet, so that the first update sets the signs.
    /// </summary>
    private int angryLevel = -1;

    public override void AppplyView()
    {
        base.AppplyView();
        if (counter is not null)
        {
            UpdateAngryState(ParadeNobleModel.AngryLevel(TimeSpan.FromSeconds(counter.RemainSeconds)));
        }
    }

    private void UpdateAngryState(int level)
    {
        if (level == angryLevel)
        {
            return;
        }

        angryLevel = level;
        for (var i = 0; i < stateLabels.Count; i++)
        {
            // Levels count from 1 and the list from 0: level 2 lights the second sign, level 0
            // none.
            stateLabels[i].SetActive(level == i + 1);
        }
    }
}
