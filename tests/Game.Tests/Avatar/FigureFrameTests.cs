using System.Drawing;
using Marrowby.Figures;

namespace Marrowby.Tests;

public sealed class FigureFrameTests : SocialTest
{
    /// <summary>
    /// People who walk about show new drawings all the time. Each keeps its corners, 4 KB, more with a tool in hand, and may take little
    /// beside them.
    /// </summary>
    [Theory]
    [InlineData("Walk", 7 << 10)]
    [InlineData("FacilityAction", 9 << 10)]
    public void ANewDrawingTakesLittle(string movement, int most)
    {
        const int drawings = 20;
        EnterTown();
        Player.WaitUntil(static () => AtlasManager.Instance.Caching.Values.Any(static entry => entry.Atlas.IsReady), "A figure");
        var looks = AtlasManager.Instance.Caching.Values.First(static entry => entry.Atlas.IsReady).Atlas.LooksAt(30)!;
        var clip = Animations.Find(movement);
        Draw();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Draw();
        var taken = GC.GetAllocatedBytesForCurrentThread() - before;
        Assert.InRange(taken / drawings, 0, most);

        void Draw()
        {
            for (var i = 0; i < drawings; i++)
            {
                _ = new FigureFrame(looks, clip, i / FigureLooks.DrawingsPerSecond, View.Front, isMirrored: false, hasShadow: true, isSmall: true);
            }
        }
    }

    /// <summary>Seen from behind, a watering can still pours ahead and not over the feet.</summary>
    [Theory]
    [InlineData(View.Front)]
    [InlineData(View.Back)]
    public void WhatIsHeldPointsAhead(View view)
    {
        var things = new BindAsset([new Sprite(new Texture(1, 1), new RectangleF(0, 0, 1, 1), name: "item_WateringCan")]);
        var pose = new Pose { Things = { [Bone.HandR] = "WateringCan" } };
        var slot = Slots.Of(view).First(static slot => slot.Bone == Bone.HandR);
        Assert.NotNull(new FigureLooks([], things, Stature.Of(30)).Picture(slot, pose, isMirrored: false, out var isFlipped));
        Assert.Equal(view == View.Back, isFlipped);
    }
}
