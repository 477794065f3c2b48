using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowby.Engine;

/// <summary>A corner: its place in the world, its place in the texture (0 to 1, from the upper left), and a colour with straight alpha.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector2 position, Vector2 texture, uint color)
{
    public Vector2 Position = position;
    public Vector2 Texture = texture;
    public uint Color = color;

    public const int Size = 20;
}
