using Marrowby.Engine;

namespace Marrowby;

/// <summary>A template and the tile on which its copy stands. Written "Prefabs/Event/Train 31,87".</summary>
public readonly record struct PrefabUV(Prefab prefab, GridUV uv)
{
    public static PrefabUV Read(string text, TemplateBuilder context) => text.Split(' ') is [var name, var tile]
        ? new(Prefab.Read(name, context), (GridUV)TemplateValues.Read(tile, typeof(GridUV), context)!)
        : throw new FormatException("A template and a tile are wanted.");
}
