using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

// The panels of a screen: their place above the others, and the one that keeps touches away while the screen moves.
public partial class BaseUI
{
    /// <summary>Moves all panels of the screen, sleeping ones too, by the difference to the value before.</summary>
    public int BaseDepth
    {
        get => baseDepth;
        set
        {
            foreach (var panel in Util.GetAllComponents<Panel>(Object))
            {
                panel.Depth += value - baseDepth;
            }

            baseDepth = value;
        }
    }

    /// <summary>The highest panel of the screen; never less than 0.</summary>
    public int MaxDepth
    {
        get
        {
            var highest = 0;
            foreach (var panel in Util.GetAllComponents<Panel>(Object))
            {
                if (panel.Object.Tag != lockTag)
                {
                    highest = Math.Max(highest, panel.Depth);
                }
            }

            return highest;
        }
    }

    /// <summary>Where the main panel begins to draw. Setting it takes the panel out of the automatic order.</summary>
    public int BaseRenderQueue
    {
        get => MainPanel?.StartingQueue ?? Panel.DefaultQueue;
        set
        {
            if (MainPanel is { } panel)
            {
                panel.Queues = QueueMode.StartAt;
                panel.StartingQueue = value;
            }
        }
    }

    /// <summary>Keeps all touches from the screen.</summary>
    public virtual void LockUI()
    {
        if (!Object.IsActive || LockPanel() is not { } panel)
        {
            return;
        }

        FitLock(panel);
        panel.Object.SetActive(true);
        RaiseLock(panel);
        StartRoutine(RaiseLockAgain(panel));
    }

    public void UnlockUI()
    {
        if (LockPanel() is not { } panel)
        {
            return;
        }

        panel.Depth = 0;
        panel.Object.SetActive(false);
    }

    public void LockButtons() => ButtonEnableControl(false);

    public void UnlockButtons() => ButtonEnableControl(true);

    private void ButtonEnableControl(bool enable)
    {
        foreach (var button in lockButtons)
        {
            if (button.IsAlive())
            {
                button.Enabled = enable;
            }
        }
    }

    private Panel? LockPanel()
    {
        if (lockPanel.IsAlive() || MainPanel is not { } main)
        {
            return lockPanel.Alive();
        }

        var node = new SceneObject("Lock", main.Object) { Tag = lockTag, Layer = Layers.UI };
        lockPanel = node.AddComponent<Panel>();
        var collider = new SceneObject("Collider", node) { Layer = Layers.UI };
        collider.AddComponent<Widget>();
        collider.AddComponent<TouchBox>();
        return lockPanel;
    }

    /// <summary>What the screen holds may have changed since it was locked last.</summary>
    private void FitLock(Panel panel)
    {
        var area = panel.Object.GetChild(0).GetComponent<Widget>()!;
        area.Size = Vector2.Zero;
        if (Widget.BoundsOf(MainPanel!.Object, MainPanel.Object) is { } box)
        {
            area.Object.LocalPosition = new Vector3(box.Center, 0);
            area.Size = new Vector2(box.Width, box.Height);
        }
    }

    /// <summary>Panels may still be added to the screen in this frame.</summary>
    private IEnumerator RaiseLockAgain(Panel panel)
    {
        yield return WaitForEndOfFrame.Instance;
        if (panel.IsAlive() && panel.Object.IsActive)
        {
            RaiseLock(panel);
        }
    }

    private void RaiseLock(Panel panel)
    {
        var highest = int.MinValue;
        foreach (var one in MainPanel!.Object.GetComponentsInChildren<Panel>())
        {
            highest = one == panel ? highest : Math.Max(highest, one.Depth);
        }

        panel.Depth = highest + 1;
    }
}
