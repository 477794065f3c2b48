using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>When a cell tells about its thing.</summary>
public enum PressEventType
{
    Press = 0,
    LongPress = 1,
}

/// <summary>
/// A cell that tells about its thing while a finger rests on it. The words stand where the screen has more room, above or
/// below; letting go or dragging ends them.
/// </summary>
public abstract class DetailCell : Component, IPressHandler, IDragHandler
{
    private readonly float restBeforeDetail = 0.3f;

    [Authored("Where the words stand above the cell; on it, if there is no such place.", Optional = true)]
    private SceneObject? top;

    [Authored("Where they stand below it.", Optional = true)]
    private SceneObject? bottom;

    [Authored("The cell tells nothing.")]
    private bool dontOpenDetailOnPress;

    [Authored("At once, or after a moment's rest.")]
    private PressEventType pressEventType;

    private bool dragging;
    private BaseUI? detailUI;
    private BaseUI? detailRootUI;

    protected DetailCell()
    {
    }

    /// <summary>A cell that always waits a moment before it tells.</summary>
    protected DetailCell(float restSeconds) => (pressEventType, restBeforeDetail) = (PressEventType.LongPress, restSeconds);

    /// <summary>Moves the words away from their place.</summary>
    public Vector3 Offset { get; set; }

    /// <summary>Where the words stand whatever room there is.</summary>
    public SceneObject? TipsTarget { get; set; }

    public bool DontOpenDetailOnPress
    {
        get => dontOpenDetailOnPress;
        set => dontOpenDetailOnPress = value;
    }

    protected bool IsInLowerHalf => UIManager.WorldToScreenPoint(Object.Position).Y < UIManager.Instance.Camera.PixelHeight / 2;

    public void OnPress(bool isPress)
    {
        if (!isPress)
        {
            dragging = false;
            CloseDetailUI();
        }
        else if (pressEventType == PressEventType.Press)
        {
            OpenDetailUI();
        }
    }

    public void OnDrag(Vector2 delta)
    {
        dragging = true;
        CloseDetailUI();
    }

    public void OnLongPressInterval(float pressedTime)
    {
        if (pressEventType == PressEventType.LongPress && !dragging)
        {
            OpenDetailUI();
            if (detailUI.IsAlive())
            {
                WidgetEvents.SpendClick(Object);
            }
        }
    }

    public void OpenDetailUI()
    {
        if (dontOpenDetailOnPress || detailUI.IsAlive() || !Enabled)
        {
            return;
        }

        detailRootUI ??= Object.GetComponentInParent<BaseUI>();
        detailUI = GenerateDetailUI(TipsTarget ?? (IsInLowerHalf ? top : bottom) ?? Object);
        if (detailUI is not null && detailRootUI is not null)
        {
            Util.Reparent(detailRootUI.Object, detailUI.Object);
            detailUI.BaseDepth = detailRootUI.MaxDepth + 1;
            detailUI.Open();
        }
    }

    public void CloseDetailUI()
    {
        if (detailUI.IsAlive())
        {
            detailUI.Close();
        }

        detailUI = null;
    }

    /// <summary>Null when there is nothing to tell.</summary>
    protected abstract BaseUI? GenerateDetailUI(SceneObject target);

    protected BaseUI? GenerateDetailUI<T>(string name, T mst, SceneObject target)
    {
        var detail = UIManager.Instance.GenerateUI<DetailUI<T>>(name);
        detail?.Initialize(mst, target, Offset);
        return detail;
    }

    /// <summary>What is hidden under the finger never hears of its release.</summary>
    protected override void OnDisabled() => CloseDetailUI();

    protected override void OnCreated()
    {
        if (pressEventType == PressEventType.LongPress && Object.GetComponent<UILongPress>() is null)
        {
            var longPress = Object.AddComponent<UILongPress>();
            longPress.sendEventOnPress = false;
            longPress.duration = restBeforeDetail;
            longPress.interval = float.MaxValue;
        }
    }
}
