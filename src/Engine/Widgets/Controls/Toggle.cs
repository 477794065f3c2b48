namespace Marrowby.Engine;

/// <summary>
/// A switch that is on or off. The player's click turns it over, and so does code; in both cases all listeners hear of a real
/// change. Of the toggles of one group at most one is on.
/// </summary>
public class Toggle : Component, IClickHandler, IFocusable
{
    private static readonly List<Toggle> All = [];

    [Authored("On from the start.")] private bool value;
    [Authored("Toggles of the same number exclude each other; 0: stands alone.")] private int group;
    [Authored("A group may have none that is on.")] private bool allowsNone;
    [Authored("Runs when the value has changed.")] private EventList change = new();
    [Authored("Shown while it is on.", Optional = true)] private SceneObject? on;
    [Authored("Shown while it is off.", Optional = true)] private SceneObject? off;

    /// <summary>The toggle whose listeners are being called.</summary>
    public static Toggle? Current { get; private set; }

    /// <summary>Who hears of changes.</summary>
    public EventList Change => change;

    public int Group
    {
        get => group;
        set => group = value;
    }

    public bool AllowsNone
    {
        get => allowsNone;
        set => allowsNone = value;
    }

    /// <summary>
    /// Switching one on first switches off the one of its group that was on. Switching off the only one of a group does
    /// nothing unless the group allows it.
    /// </summary>
    public bool Value
    {
        get => value;
        set => Set(value);
    }

    /// <summary>Sets the value; without <c>notify</c> the listeners aren't told.</summary>
    public void Set(bool newValue, bool notify = true)
    {
        if (value == newValue)
        {
            return;
        }

        if (!newValue && group != 0 && !allowsNone && Object.Scene is not null && !HasOther())
        {
            return;
        }

        value = newValue;
        Show();
        if (newValue && group != 0)
        {
            foreach (var other in All.ToArray())
            {
                if (other == this || other.group != group || !other.value)
                {
                    continue;
                }

                other.value = false;
                other.Show();
                if (notify)
                {
                    other.Notify();
                }
            }
        }

        if (notify && value == newValue)
        {
            Notify();
        }
    }

    /// <summary>The toggle of a group that is on, or null.</summary>
    public static Toggle? Chosen(int group)
    {
        foreach (var toggle in All)
        {
            if (toggle.group == group && toggle.value)
            {
                return toggle;
            }
        }

        return null;
    }

    private bool HasOther()
    {
        foreach (var other in All)
        {
            if (other != this && other.group == group && other.value)
            {
                return true;
            }
        }

        return false;
    }

    private void Notify()
    {
        var before = Current;
        Current = this;
        try { change.Invoke(this, value); }
        finally { Current = before; }
    }

    private void Show()
    {
        if (on.IsAlive())
        {
            on.SetActive(value);
        }

        if (off.IsAlive())
        {
            off.SetActive(!value);
        }
    }

    protected internal override void OnCreated()
    {
        Object.NeedComponent<TouchBox>();
        Show();
    }

    protected internal override void OnEnabled() => All.Add(this);
    protected internal override void OnDisabled() => All.Remove(this);

    public virtual void OnClick()
    {
        // The chosen one of a group stays chosen when it is pressed again.
        Set(!value);
    }
}
