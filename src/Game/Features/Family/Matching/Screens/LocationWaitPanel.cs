using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Covers a wait for the other player. After half a minute it gives up, as if the player had.</summary>
public class LocationWaitPanel : WindowUI
{
    private static readonly TimeSpan timeout = TimeSpan.FromSeconds(30);
    private static readonly TimeSpan tick = TimeSpan.FromSeconds(0.9);

    [Authored]
    private SceneObject loadingIconPos = null!;

    [Authored]
    private Label remainTimeLabel = null!;

    private IDisposable? countdown;
    private bool didClose;

    /// <summary>The player has given up, or the time is over. The panel has begun to close.</summary>
    public Action? onCancel { get; set; }

    /// <summary>Switching it on counts anew.</summary>
    public bool EnableTimeout
    {
        set
        {
            countdown?.Dispose();
            countdown = value ? CountDown(remainTimeLabel, OnCancelButton).AddTo(this) : null;
            remainTimeLabel.Object.SetActive(value);
        }
    }

    /// <summary>The longest that one player lets the other wait.</summary>
    public static IDisposable CountDown(Label label, Action onOver)
    {
        var timeoutAt = GameTime.Now + timeout;
        Show();
        return Observable.Interval(tick).TakeWhile(_ => GameTime.Now < timeoutAt).Subscribe(_ => Show(), _ => onOver());

        void Show() => label.Text = GameTimeHelper.GetHHMMSSTimeText((timeoutAt - GameTime.Now).Seconds);
    }

    public override void Open(bool animation)
    {
        base.Open(false);
        LoadingIcon.InstantiateTo(loadingIconPos, type: LoadingIcon.Type.Gray);
        EnableTimeout = true;
    }

    public override void Close(bool animation)
    {
        if (didClose)
        {
            return;
        }

        didClose = true;
        countdown?.Dispose();
        base.Close(animation);
    }

    public void OnCancelButton()
    {
        if (!didClose)
        {
            Close();
            onCancel?.Invoke();
        }
    }

    public override bool OnEscapeKeyPress(bool animation)
    {
        OnCancelButton();
        return true;
    }
}
