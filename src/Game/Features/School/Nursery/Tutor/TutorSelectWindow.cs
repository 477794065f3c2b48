/*
 * Makes an item for each tutor in the master data and opens the period window for the one who is
 * asked.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The tutors who can be hired.</summary>
public class TutorSelectWindow : WindowUI
{
    [Authored]
    private Prefab itemPrefab = null!;

    [Authored("Holds them.")]
    private Container grid = null!;

    private TutorSetPeriodWindow? window;

    public void Initialize(NurseryFacility nursery)
    {
        foreach (var mst in Game.Mst.Tutors)
        {
            var item = itemPrefab.InstantiateTo<TutorSelectItem>(grid.Object);
            item.Initialize(mst);
            // A period window that is still alive is kept with the tutor it was opened for; a new
            // one is made only when it has gone.
            item.onAsk = () => window = window.Alive() ?? UIManager.Instance.PresentUI<TutorSetPeriodWindow>(period => period.Initialize(mst, nursery));
        }

        grid.Reposition();
    }

    /// <summary>The pictures of the tutors go with the window.</summary>
    protected override void OnDestroyed()
    {
        // The manager may be gone before the window, so it is checked before Instance is used.
        if (AtlasManager.Exist)
        {
            AtlasManager.Instance.RemoveUnusedCache();
        }

        base.OnDestroyed();
    }
}
