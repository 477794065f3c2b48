using Marrowby.Engine;

namespace Marrowby;

/// <summary>Dims what lies below a window, and hears of taps beside it.</summary>
public class Halftone : BaseUI
{
    public const float visibleAlpha = 100 / 255f;

    // Not nothing at all: what can't be seen is not drawn, and a later fade would begin with a jump.
    private const float invisibleAlpha = 1 / 255f;

    [Authored("Dims what lies below.")]
    private Picture sprite = null!;

    [Authored("Takes the taps.")]
    private Button button = null!;

    [Authored("The sound of a tap.", Optional = true)]
    private UIButtonSe? buttonSe;

    private bool isVisible = true;

    public Action? OnClicked;

    public bool IsVisible
    {
        get => isVisible;
        set
        {
            isVisible = value;
            var alpha = value ? visibleAlpha : invisibleAlpha;
            sprite.Color = ChangeAlpha(sprite.Color, alpha);
            button.HoverColor = ChangeAlpha(button.HoverColor, alpha);
            button.PressedColor = ChangeAlpha(button.PressedColor, alpha);
            button.DisabledColor = ChangeAlpha(button.DisabledColor, alpha);
        }
    }

    /// <summary>Whether taps are told, with their sound.</summary>
    public bool IsEnabled
    {
        get => Enabled;
        set
        {
            Enabled = value;
            if (buttonSe.IsAlive())
            {
                buttonSe.Enabled = value;
            }
        }
    }

    /// <summary>The share of light that comes through now.</summary>
    internal float Light => Object.IsActive && MainPanel is { HasAppeared: true } panel ? 1 - (sprite.Color.A * panel.FinalAlpha) : 1;

    public void OnClick()
    {
        if (Enabled)
        {
            OnClicked?.Invoke();
        }
    }

    /// <summary>The window below which it lies makes its own sounds.</summary>
    public void DisableTapSound()
    {
        if (buttonSe.IsAlive())
        {
            buttonSe.Enabled = false;
        }
    }

    public override void Open(bool animation) => base.Open(isVisible && animation);

    /// <summary>Its way out begins with the whole dim, so what has hardly come goes at once, and the <see cref="Dusk"/> fades.</summary>
    public override void Close(bool animation) => base.Close(isVisible && animation && !IsAnimating);

    /// <summary>Nothing to lock: the lock would lie over the window, which can be used while the backdrop still fades in.</summary>
    public override void LockUI()
    {
    }

    protected override void OnCreated()
    {
        button.Click.Add(OnClick);
        base.OnCreated();
    }

    private static Color ChangeAlpha(Color color, float alpha) => color with { A = alpha };
}
