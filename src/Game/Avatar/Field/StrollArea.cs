using System.Numerics;

namespace Marrowby;

/// <summary>The part of the field in which a visitor walks about.</summary>
/// <param name="StartPos">Its top corner.</param>
/// <param name="SizeU">How far it reaches along the grid, in units.</param>
/// <param name="SizeV">The same along the other side.</param>
public readonly record struct StrollArea(Vector2 StartPos, float SizeU, float SizeV);
