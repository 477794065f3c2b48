using Marrowby.Engine;

namespace Marrowby;

/// <summary>Draws an effect above everything, or right above the screen in which it stands.</summary>
[LateRank(LateRanks.FiguresInScreens)]
public class ParticleSortingLayer : Component
{
    /// <summary>A screen's own widgets take fewer render queues than this.</summary>
    private const int aboveWidgets = 99;

    [Authored]
    private SortingType sortingType;

    public enum SortingType
    {
        TopOfAll = 0,
        TopOfThisUI = 1,
    }

    /// <summary>By now the screen has its place in this frame.</summary>
    protected override void OnLateUpdate()
    {
        if (sortingType == SortingType.TopOfThisUI)
        {
            SettingTopOfThisUI();
        }
        else
        {
            SettingTopOfAll();
        }
    }

    private void SettingTopOfAll()
    {
        if (Object.GetComponent<Renderer>() is { } renderer)
        {
            renderer.SortingLayer = "Particle";
            renderer.SortingOrder = 1;
        }
    }

    private void SettingTopOfThisUI()
    {
        if (Object.GetComponent<Renderer>() is { } renderer && FindMainPanelInParents() is { } panel)
        {
            renderer.SortingLayer = "Default";
            renderer.SortingOrder = 0;
            renderer.Material.RenderQueue = panel.StartingQueue + aboveWidgets;
        }
    }

    /// <summary>The panel of the screen; without a screen the highest one in the tree.</summary>
    private Panel? FindMainPanelInParents()
    {
        var panel = Object.GetComponentInParent<Panel>();
        while (panel is not null && panel.Object.Name != "MainPanel" && panel.ParentPanel is { } above)
        {
            panel = above;
        }

        return panel;
    }
}
