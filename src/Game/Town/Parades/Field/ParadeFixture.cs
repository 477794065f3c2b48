using Marrowby.Engine;

namespace Marrowby;

/// <summary>An object at the road while parades are held. Avatars walk through it.</summary>
public abstract class ParadeFixture : TileObject
{
    [Authored("Where its pictures go.")]
    private SceneObject look = null!;

    protected override bool HidesWhatIsBehind => true;

    protected override void OnCreated()
    {
        // The pictures must stand before the sprites are counted.
        FieldLookView.Create(FieldLook.Find(Object.Name)!, look, "pictures");
        base.OnCreated();
    }

    protected override void OnStarted()
    {
        AdjustGridPosition();
        var first = GetGridPoint();
        walkableLocalTile = GetUVList().ConvertAll(tile => tile - first);
        base.OnStarted();
    }
}
