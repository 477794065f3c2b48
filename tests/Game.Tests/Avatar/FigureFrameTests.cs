using System.Numerics;
using Marrowby.Engine;
using Marrowby.Figures;

namespace Marrowby.Tests;

public sealed class FigureFrameTests : SocialTest
{
    /// <summary>People who walk about show new drawings all the time. Each may keep its corners, but hardly more.</summary>
    [Theory]
    [InlineData("Walk")]
    [InlineData("Working")]
    public void ANewDrawingThrowsLittleAway(string movement)
    {
        const int drawings = 20, most = 5 << 10;
        EnterTown();
        Player.WaitUntil(static () => AtlasManager.Instance.Caching.Values.Any(static entry => entry.Atlas.IsReady), "A figure");
        var looks = AtlasManager.Instance.Caching.Values.First(static entry => entry.Atlas.IsReady).Atlas.LooksAt(30)!;
        var clip = Animations.Find(movement);
        var sheet = new Sheet();
        Draw();
        sheet.Shapes.Clear();
        var before = GC.GetAllocatedBytesForCurrentThread();
        var made = Draw();
        var thrownAway = GC.GetAllocatedBytesForCurrentThread() - before;
        Array.ForEach(made, frame => frame.Draw(sheet, Matrix3x2.Identity, uint.MaxValue));
        Assert.InRange((thrownAway / drawings) - (sheet.Shapes.VertexCount * Vertex.Size / drawings), 0, most);

        FigureFrame[] Draw()
        {
            var frames = new FigureFrame[drawings];
            for (var i = 0; i < drawings; i++)
            {
                frames[i] = new FigureFrame(looks, clip, i / FigureLooks.DrawingsPerSecond, View.Front, isMirrored: false, hasShadow: true, isSmall: true);
            }

            return frames;
        }
    }

    private sealed class Sheet : IShapes
    {
        public Engine.Geometry Shapes { get; } = new();

        public Engine.Geometry Use(Engine.Material? material, Texture texture) => Shapes;
    }
}
