using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Texts to choose from, unfolded over the screen. A tap beside them closes them.</summary>
public class DropDownList : BaseUI, IDisposable
{
    [Authored("One text.")]
    private Prefab dropDownListItem = null!;

    [Authored]
    private Container grid = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored]
    private Picture backGround = null!;

    private Halftone? halftone;

    public DropDownList() => disableBackButton = false;

    /// <summary>The list that lies open above all windows: the back key closes it first.</summary>
    public static DropDownList? Unfolded { get => field.Alive(); private set; }

    /// <summary>Gets the index of the chosen text. Without it a choice does nothing.</summary>
    public Action<int>? onSelectValue;

    /// <summary>A height of 0 or less leaves the template's own.</summary>
    public void Initialize(Vector3 position, int windowHeight = -1)
    {
        BaseDepth = UIManager.NextUnusedPanelDepth();
        Object.Position = position;
        halftone = UIManager.Instance.InstantiateHalftoneTo(this, true);
        halftone.OnClicked = Close;
        if (windowHeight > 0)
        {
            backGround.Height = windowHeight;
        }
    }

    public void AddItem(int index, string text) =>
        dropDownListItem.InstantiateTo<DropDownListItem>(grid.Object).Initialize(index, text, OnSelectValue);

    public void ResetPosition()
    {
        grid.Reposition();
        scrollView.ResetPosition();
    }

    public void OnSelectValue(int value)
    {
        if (onSelectValue is null)
        {
            return;
        }

        onSelectValue(value);
        Close();
    }

    public override void Close(bool animation)
    {
        if (Unfolded == this)
        {
            Unfolded = null;
        }

        base.Close(animation);
        halftone.Alive()?.Close(false);
    }

    public virtual void Dispose()
    {
        if (!AlreadyDestroyed())
        {
            Close();
        }

        GC.SuppressFinalize(this);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        Unfolded = this;
        halftone.Alive()?.Open();
    }
}
