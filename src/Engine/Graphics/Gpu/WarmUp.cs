using System.Drawing;
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Draws one small sprite a frame in each way that windows and towns will need, where nobody sees it. A driver compiles its code for a way of
/// drawing when it meets it for the first time, and the first window to open would stand still for that.
/// </summary>
internal sealed class WarmUp(Gpu gpu)
{
    /// <summary>Pixels of the samples. Drivers tell sizes that are powers of two from others.</summary>
    private const int Even = 8, Odd = 12;

    private readonly Painter painter = new();
    private readonly Queue<(Shader Shader, Texture Texture, bool IsShrunk, bool Clips)> ways = [];
    private RenderTarget? target;

    /// <summary>Call once a frame.</summary>
    public void Continue()
    {
        if (target is null)
        {
            // The first picture comes first.
            target = new RenderTarget(Odd, Odd, "Samples");
            Plan();
            return;
        }

        if (ways.TryDequeue(out var way))
        {
            Draw(way.Shader, way.Texture, way.IsShrunk, way.Clips);
        }
    }

    private void Plan()
    {
        var drawn = new RenderTarget(Odd, Odd, "Sample");
        drawn.FrameBuffer(gpu);
        // Pages of small pictures, those of a few or of one, what cameras have drawn, plain colours.
        Texture[] pictures = [Page(Even, Even), Page(Even, Odd), Page(Odd, Odd), drawn.Texture, Texture.White];
        var letters = new Texture(Even, Even, TextureFormat.Mask8, "Sample");
        foreach (var clips in (ReadOnlySpan<bool>)[false, true])
        {
            foreach (var isShrunk in (ReadOnlySpan<bool>)[false, true])
            {
                ways.Enqueue((Shader.Find("Text/Default")!, letters, isShrunk, clips));
                foreach (var picture in pictures)
                {
                    ways.Enqueue((Shader.Default, picture, isShrunk, clips));
                }
            }
        }
    }

    private Texture Page(int width, int height) => new(gpu, "Sample", new Size(width, height), smallerVersions: 2);

    private void Draw(Shader shader, Texture texture, bool isShrunk, bool clips)
    {
        // Three pixels of the texture on one are enough to need its smaller versions.
        var side = (isShrunk ? 1 / 3f : 1) * texture.Width;
        var box = new Box(0, 0, side, side);
        painter.Begin(Matrix3x2.Identity);
        painter.Clip = clips ? ClipRegion.To(box) : ClipRegion.None;
        painter.Use(new Material(shader), texture).AddQuad(Matrix3x2.Identity, box, new Vector4(0, 0, 1, 1), uint.MaxValue);
        painter.End();
        var view = Matrix3x2.CreateScale(2f / Odd) * Matrix3x2.CreateTranslation(-1, -1);
        gpu.Draw(new Pass { Target = target, Width = Odd, Height = Odd, View = view }, painter, [new DrawnArea(new Rectangle(0, 0, Odd, Odd))]);
    }
}
