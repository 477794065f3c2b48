using Marrowby.Engine;

namespace Marrowby;

/// <summary>Small assets bound together, most of them pictures, each found by its name.</summary>
public class BindAsset : DataAsset, IDisposable
{
    public BindAsset(params EngineObject[] objects) => this.objects = [.. objects];

    public List<EngineObject> objects { get; }

    public EngineObject? Get(string name) => objects.Find(bound => bound.Name == name);

    /// <summary>Frees everything in it, except templates.</summary>
    public void Dispose()
    {
        foreach (var bound in objects)
        {
            AssetResources.Unload(bound);
        }

        GC.SuppressFinalize(this);
    }
}
