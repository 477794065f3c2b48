/*
 * Keeps one chosen text, and on a click builds a list by copying a template item for each text.
 * OpenList makes the copies, raises the list's panel, places it and puts a cover behind it; Close
 * undoes this. The static Open names the one list that is open, so opening another closes it
 * first. A click on a copy closes the list and then sets Value, which updates the label and tells
 * the listeners; the arrow keys set Value through Index without needing the list.
 */
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Shows one of several texts and opens a list of them when it is clicked. The list lies above everything, below its box or
/// above it, wherever there is room; a choice, a press beside it or Escape closes it.
/// </summary>
public sealed class PopupList : Component, IClickHandler, IFocusable
{
    [Authored("Shows the chosen text.")] private Label label = null!;
    [Authored("The opened list: an inactive object with a panel.")] private SceneObject list = null!;
    [Authored("An inactive item in the list, with a label and a button; copied for each text.")] private SceneObject item = null!;
    [Authored("The texts to choose from.")] private List<string> items = [];
    [Authored("The chosen text.")] private string value = "";
    [Authored("Runs when another text was chosen, by the player or by code.")] private EventList change = new();

    /// <summary>
    /// The copies of the open list, without the template; Close destroys them.
    /// </summary>
    private readonly List<SceneObject> shown = [];
    private SceneObject? cover;

    /// <summary>The list that is open, or null.</summary>
    public static PopupList? Open { get; private set; }

    /// <summary>Who hears of another choice.</summary>
    public EventList Change => change;

    public Label Label { get => label; set => label = value; }
    public SceneObject List { get => list; set => list = value; }
    public SceneObject Item { get => item; set => item = value; }
    public IReadOnlyList<string> Items => items;
    public bool IsOpen => Open == this;

    /// <summary>
    /// Null counts as an empty text. The text isn't checked against the items, so Index may become
    /// -1. Listeners run after the label has changed, and not at all when the text is the same.
    /// </summary>
    public string Value
    {
        get => value;
        set
        {
            value ??= "";
            if (this.value == value)
            {
                return;
            }

            this.value = value;
            Show();
            change.Invoke(this, value);
        }
    }

    /// <summary>Place of the chosen text among the items; -1 if it is none of them.</summary>
    public int Index
    {
        // Of equal texts the first counts. Setting a place outside the items throws.
        get => items.IndexOf(value);
        set => Value = items[value];
    }

    /// <summary>
    /// An open list doesn't show the new text until it is opened again, since the copies are made
    /// in OpenList.
    /// </summary>
    public void Add(string text) => items.Add(text);

    /// <summary>
    /// The chosen text stays, so Index is -1 afterwards.
    /// </summary>
    public void Clear()
    {
        Close();
        items.Clear();
    }

    /// <summary>
    /// List and item must be set by now. The item stays inactive for good, as only its copies are
    /// shown.
    /// </summary>
    protected internal override void OnCreated()
    {
        Object.NeedComponent<TouchBox>();
        list.SetActive(false);
        item.SetActive(false);
        Show();
    }

    protected internal override void OnDisabled() => Close();

    private void Show()
    {
        if (label.IsAlive())
        {
            label.Text = value;
        }
    }

    public void OnClick()
    {
        if (IsOpen)
        {
            Close();
        }
        else
        {
            OpenList();
        }
    }

    private void OpenList()
    {
        // Runs before the check for items, so a click on an empty list still closes the one that
        // was open.
        Open?.Close();
        if (items.Count == 0 || !list.IsAlive())
        {
            return;
        }

        Open = this;
        foreach (var text in items)
        {
            var copy = item.Copy(item.Parent);
            copy.Name = text;
            if (copy.GetComponentInChildren<Label>(true) is { } caption)
            {
                caption.Text = text;
            }

            copy.SetActive(true);
            // Closes first, so that listeners of the change find no open list and may open one or
            // alter the items.
            copy.NeedComponent<Button>().Click.Add(() =>
            {
                Close();
                Value = text;
            });
            shown.Add(copy);
        }

        // One above the highest panel: depths 3 and 7 give 8.
        var top = 0;
        foreach (var panel in Panel.All)
        {
            top = Math.Max(top, panel.Depth);
        }

        list.NeedComponent<Panel>().Depth = top + 1;
        list.SetActive(true);
        Place();
        // Comes after Place has measured the item's parent; a cover as large as the root must not
        // count in that size.
        Cover();
        // Brings the arrow keys and Escape to OnKey.
        Keyboard.Focus(Object);
    }

    public void Close()
    {
        if (!IsOpen)
        {
            return;
        }

        // Set first, so that a call from within the closing returns at once.
        Open = null;
        foreach (var shown in this.shown)
        {
            shown.Destroy();
        }

        this.shown.Clear();
        if (cover.IsAlive())
        {
            cover.Destroy();
        }

        if (list.IsAlive())
        {
            list.SetActive(false);
        }
    }

    /// <summary>Takes the presses beside the list, so that they close it and nothing else.</summary>
    private void Cover()
    {
        // Created inactive, so that it is complete before it takes part. Its low depth puts it
        // behind the items, which keep their own clicks.
        cover = new SceneObject("cover", list, active: false);
        var widget = cover.AddComponent<Widget>();
        widget.Depth = -1000;
        widget.AnchorTo(WidgetRoot.Current.Alive()?.Object);
        cover.AddComponent<TouchBox>();
        cover.AddComponent<Button>().Click.Add(Close);
        cover.SetActive(true);
    }

    private void Place()
    {
        if (Object.GetComponent<Widget>() is not { } box || WidgetRoot.Current.Alive() is not { } root)
        {
            return;
        }

        if (Widget.BoundsOf(item.Parent!, root.Object) is not { } size)
        {
            return;
        }

        // All in the root's units. With a screen from -300 to 300, a box from -100 to -60 and a
        // list 250 high, 200 below is too little and 360 above is more, so the list's top goes to
        // -60 + 250 = 190. At 150 high it fits below, with its top at -100.
        var here = box.BoxIn(root.Object);
        var screen = root.LocalBox;
        var below = here.Bottom - screen.Bottom >= size.Height || here.Bottom - screen.Bottom > screen.Top - here.Top;
        var top = below ? here.Bottom : here.Top + size.Height;

        // A long list rather covers its box than leaves the screen.
        top = Math.Min(Math.Max(top, screen.Bottom + size.Height), screen.Top);
        // Moves by the difference from where the list stands now, so opening it repeatedly doesn't
        // add up; the root's scale turns the units into world ones.
        list.Position += new Vector3(here.Left - size.Left, top - size.Top, 0) * root.Object.Scale;
    }

    bool IFocusable.OnKey(in InputEvent input)
    {
        if (input.Kind is not InputKind.KeyDown)
        {
            return false;
        }

        switch (input.Key)
        {
            case Key.Escape when IsOpen:
                Close();
                return true;
            case Key.Up or Key.Down when items.Count > 0:
                // At either end the clamped place is the old one, so nothing changes, yet the key
                // is used up. From -1 both arrows lead to the first item.
                Index = Math.Clamp(Index + (input.Key is Key.Up ? -1 : 1), 0, items.Count - 1);
                return true;
            default:
                return false;
        }
    }
}
