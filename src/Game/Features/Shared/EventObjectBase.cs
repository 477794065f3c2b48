using Marrowby.Engine;

namespace Marrowby;

/// <summary>Something that stands in the town for an event, as the look of its template's name. What a tap does depends on the time.</summary>
public class EventObjectBase : TileObject
{
    [Authored("Tiles that it covers.")]
    private GridUV size = new(2, 2);

    [Authored("The path of its look; empty: the template's name.")]
    private string look = "";

    protected override bool HidesWhatIsBehind => true;

    /// <summary>Null when nothing is painted for it.</summary>
    protected FieldLookView? Look { get; private set; }

    public override GridUV GetGridSize() => size;

    /// <summary>Chooses among the three ways of taking a tap. Before the event begins there is none.</summary>
    public void CallOnSituation(bool isHome, GameTime startAt, GameTime endAt, GameTime displayUntil)
    {
        var now = GameTime.Now;
        if (startAt <= now && now < endAt)
        {
            OnTapAfterStartAt(isHome);
        }
        else if (endAt <= now && now < displayUntil)
        {
            OnTapInAfterEndAt(isHome);
        }
        else if (displayUntil <= now)
        {
            OnTapInAfterDisplayUntil(isHome);
        }
    }

    /// <summary>The event runs.</summary>
    protected virtual void OnTapAfterStartAt(bool isHome)
    {
    }

    /// <summary>It is over, and its results are shown.</summary>
    protected virtual void OnTapInAfterEndAt(bool isHome)
    {
    }

    /// <summary>Nothing is left of it.</summary>
    protected virtual void OnTapInAfterDisplayUntil(bool isHome)
    {
    }

    protected override void OnCreated()
    {
        // The pictures must stand before the sprites are counted.
        if (FieldLook.Find(look.Length > 0 ? look : Object.Name) is { } painted)
        {
            Look = FieldLookView.Create(painted, Object, "look");
            bgSprites.AddRange(Look.GroundSprites);
        }

        base.OnCreated();
    }

    protected override void OnStarted()
    {
        AdjustGridPosition();
        base.OnStarted();
    }
}
