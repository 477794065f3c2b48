using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The ring that goes with a proposal: a plain one, or one for crystals that can't be refused. The caller sends the proposal.</summary>
public class SelectRingWindowBase : WindowUI
{
    [Authored("What the better ring costs.", Optional = true)]
    private Label? crystalLabel;

    protected int needCrystal;

    public Action? onRing { get; set; }

    /// <summary>The player has enough. Gets what takes the crystals and closes the window once the server has agreed.</summary>
    public Action<Action<int, Vector3>>? onExpensiveRing { get; set; }

    public virtual void Initialize(int crystal)
    {
        needCrystal = crystal;
        crystalLabel?.Text = crystal.ToString();
    }

    public void OnRingButton() => UseRing();

    public void OnExpensiveRingButton() => UseExpensiveRing();

    protected override void OnAppear()
    {
        base.OnAppear();
        this.TakeAnswersWhenRead();
    }

    protected virtual void UseRing()
    {
        onRing?.Invoke();
        Close();
    }

    protected virtual void UseExpensiveRing() => CrystalSpending.TryConsumeCrystal(
        needCrystal,
        apply => onExpensiveRing?.Invoke((amount, position) =>
        {
            apply(amount, position);
            Close();
        }),
        null);
}

/// <summary>For a partner who hesitates. One more question follows, so it closes at once.</summary>
public class ChurchSelectRingWindow : SelectRingWindowBase
{
    protected override void UseExpensiveRing()
    {
        Close();
        CrystalSpending.TryConsumeCrystal(needCrystal, onExpensiveRing, null);
    }
}

/// <summary>Whom the butler brings never says no, so there is only the plain ring.</summary>
public class ButlerBringFriendSelectRingWindow : SelectRingWindowBase;
