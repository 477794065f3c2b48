using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A child that plays at the nursery.</summary>
public interface INurseryChild
{
    AvatarModel Avatar { get; }

    /// <summary>Until it comes home by itself; null before that is known.</summary>
    RemainingCounter? Counter { get; }

    SceneObject Figure { get; }

    AvatarControl Control { get; }

    /// <summary>The player looks after it just now, so it stays where it is.</summary>
    bool IsOpenUI { get; }

    /// <summary>Where words about it stand, from its feet.</summary>
    Vector3 ToolTipPosition { get; }

    /// <summary>Shows how the child takes praise; nothing is counted.</summary>
    void PraiseAvatar();
}

/// <summary>How long a child stays at the nursery, and a way to bring it home: for crystals, or for nothing when its time is over.</summary>
public class NurseryRemainTimeView : ToolTipUI
{
    [Authored]
    private Bar remainTimeSlider = null!;

    [Authored("The price.")]
    private Label amountLabel = null!;

    private readonly RemainingTimeTexts texts = new();
    private INurseryChild? child;
    private Action<int, Action<int, Vector3>?>? onCallback;
    private UseDiamondWindow? useDiamondWindow;
    private ConfirmWindow? confirmWindow;

    /// <summary>The callback gets the number of crystals, and what takes them when the server has agreed; none when nothing is to pay.</summary>
    public void Initialize(INurseryChild nurseryChild, Action<int, Action<int, Vector3>?>? callback)
    {
        child = nurseryChild;
        onCallback = callback;
        Initialize(nurseryChild.Figure, nurseryChild.ToolTipPosition);
        AppplyView();
    }

    public void AppplyView()
    {
        if (child?.Counter is { } counter)
        {
            texts.Show(counter, null, remainTimeSlider, amountLabel);
        }
    }

    /// <summary>Asks once at a time.</summary>
    public void OnButtonTap()
    {
        if (useDiamondWindow.IsAlive() || confirmWindow.IsAlive() || child?.Counter is not { } counter)
        {
            return;
        }

        if (counter.IsCompleted())
        {
            OpenConfirmWindow();
        }
        else
        {
            OpenUseDiamondWindow();
        }
    }

    public void OpenUseDiamondWindow()
    {
        var counter = child!.Counter!;
        useDiamondWindow = UseDiamondWindow.GenerateYesNo(Text("NurseryRemainTimeView.Return.UseCrystal"), counter);
        useDiamondWindow.onUseCrystal = apply => ExecuteForceReturn(counter.CalculateAmountOfCrystal(), apply);
    }

    public void OpenConfirmWindow()
    {
        confirmWindow = ConfirmWindow.GenerateYesNo(Text("NurseryRemainTimeView.Return"));
        confirmWindow.onOK = _ => ExecuteForceReturn(0, null);
    }

    public void ExecuteForceReturn(int needCrystal, Action<int, Vector3>? applyMethod)
    {
        if (child?.Counter is { } counter)
        {
            onCallback?.Invoke(needCrystal, applyMethod);
            counter.ExecuteShortenTime();
        }
    }

    /// <summary>The child goes home in another way. A question outlives this bubble, which closes when the question opens.</summary>
    public void CloseQuestion()
    {
        useDiamondWindow.Alive()?.CloseWhenShown();
        confirmWindow.Alive()?.CloseWhenShown();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        AppplyView();
    }

    private string Text(string key) => string.Format(Localization.Get(key), child!.Avatar.name);
}
