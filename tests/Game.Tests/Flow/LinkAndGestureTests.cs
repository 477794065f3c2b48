/*
 * Feeds links and finger directions straight to the static handlers, without opening a town, and
 * walks the corner states of the gesture by handing one result on to the next call.
 */
using System.Numerics;

namespace Marrowby.Tests;

/// <summary>Links that open the game, and the gesture that opens the choice of the server.</summary>
public sealed class LinkAndGestureTests
{
    [Theory]
    [InlineData("marrowbyfolk://marriage/ABC123/extra?x=1", "ABC123")]
    [InlineData("marrowbyfolk://marriage", "")]
    [InlineData("marrowbyfolk://shop/1", null)]
    public void LinksLeaveTheirCode(string link, string? avatar)
    {
        // The code is static and outlives the test, so it is cleared before and after; null for
        // the shop link then shows that the link set nothing.
        SequenceURLPropose.SetAvatarCode(null);
        URLSchemeHandler.OnOpenURL(new Uri(link));

        Assert.Equal(avatar, SequenceURLPropose.avatarCode);
        SequenceURLPropose.SetAvatarCode(null);
    }

    /// <summary>
    /// Straight up must give about 360, since 0 would miss the tolerance of 2.
    /// </summary>
    [Theory]
    [InlineData(0, 60, 360)]
    [InlineData(60, 0, 90)]
    [InlineData(0, -60, 180)]
    [InlineData(-60, 0, 270)]
    [InlineData(60, 60, 45)]
    public void DirectionsAreThoseOfACompass(float x, float y, float angle) => Assert.Equal(angle, AdminEventHandler.AngleOf(new Vector2(x, y)), 2f);

    [Fact]
    public void BothFingersMustGoTheirWholeWay()
    {
        var first = AdminEventHandler.FindNewStateTop(AdminEventHandler.States.Nil, 45);
        Assert.Equal(AdminEventHandler.States.TR, AdminEventHandler.FindNewStateTop(first, 200));
        Assert.Equal(AdminEventHandler.States.BR, AdminEventHandler.FindNewStateTop(first, 135));
        // The same angle leads on from BL but leaves Nil as it was.
        Assert.Equal(AdminEventHandler.States.Nil, AdminEventHandler.FindNewStateBottom(AdminEventHandler.States.Nil, 300));
        Assert.Equal(AdminEventHandler.States.TL, AdminEventHandler.FindNewStateBottom(AdminEventHandler.States.BL, 300));
    }
}
