using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Plays an effect when something happens to a button, unless what happens has asked for a sound of its own. One that was disabled when
/// it was pressed is silent.
/// </summary>
public class UIButtonSe : Component, IClickHandler, IHoverHandler, IPressHandler
{
    [Authored, Names(NamesAttribute.Sound)]
    public string audioClip = "";

    [Authored("What it answers to.")]
    public Trigger trigger;

    [Authored]
    public float volume = 1;

    [Authored]
    public float pitch = 1;

    [Authored]
    public int priority;

    /// <summary>Noted at the press, because a click that does something may disable the button.</summary>
    private bool isDisabled;

    public enum Trigger
    {
        OnClick = 0,
        OnMouseOver = 1,
        OnMouseOut = 2,
        OnPress = 3,
        OnRelease = 4,

        /// <summary>Never plays.</summary>
        OnClickOff = 5,

        /// <summary>The first click only.</summary>
        OnOneShot = 6,

        /// <summary>Never plays.</summary>
        OnSilence = 7,

        /// <summary>Each repeat while the button is held.</summary>
        OnLongPress = 8,
    }

    public void OnClick()
    {
        if (trigger is Trigger.OnClick or Trigger.OnOneShot)
        {
            Play();
        }

        if (trigger == Trigger.OnOneShot)
        {
            trigger = Trigger.OnSilence;
        }
    }

    public void OnHover(bool isOver) => PlayOn(isOver ? Trigger.OnMouseOver : Trigger.OnMouseOut);

    public void OnPress(bool isPressed)
    {
        if (isPressed)
        {
            isDisabled = Object.GetComponent<Button>() is { Enabled: false };
        }

        PlayOn(isPressed ? Trigger.OnPress : Trigger.OnRelease);
    }

    public void OnLongPressInterval(float pressedTime) => PlayOn(Trigger.OnLongPress);

    private void PlayOn(Trigger happened)
    {
        if (trigger == happened)
        {
            Play();
        }
    }

    private void Play()
    {
        if (Enabled && !isDisabled && SoundManager.Exist && !SoundManager.Instance.IsAskedFor(priority))
        {
            SoundManager.Instance.PlaySound(audioClip, volume, pitch, priority);
        }
    }
}
