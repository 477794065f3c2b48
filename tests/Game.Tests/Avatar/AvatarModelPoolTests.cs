/*
 * Checks where AvatarModelPool finds people: among the player's own, in the town on the screen, or
 * by a batch request to the server. Answer plays that server, notes the ids of each request in
 * batches and leaves out ids from 90 up. The pool is shared by all tests, so it is flushed before
 * and after each.
 */
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

public sealed class AvatarModelPoolTests : PeopleTest
{
    private readonly List<string> batches = [];

    public AvatarModelPoolTests()
    {
        AvatarModelPool.Flush();
        Belongings["avatars"] = JArray.Parse("""[{"id":1}]""");
        Load();
    }

    public override void Dispose()
    {
        SceneContext.Reset();
        AvatarModelPool.Flush();
        base.Dispose();
    }

    protected override TrialAnswer Answer(TrialRequest request)
    {
        if (request.Path != "/api/avatars/batch")
        {
            return base.Answer(request);
        }

        // A body of "ids[]=7&ids[]=99" is split into "7&" and "99", and the ampersand is trimmed
        // before parsing.
        var ids = Uri.UnescapeDataString(request.Body);
        batches.Add(ids);
        return Json(ids.Split("ids[]=", StringSplitOptions.RemoveEmptyEntries).Select(id => new { id = int.Parse(id.Trim('&')) }).Where(avatar => avatar.id < 90));
    }

    [Fact]
    public void AFrameAsksOnceForAll()
    {
        var (seven, again, own, nobody) = (AvatarModelPool.Fetch(7), AvatarModelPool.Fetch(7), AvatarModelPool.Fetch(1), AvatarModelPool.Fetch(99));
        var all = AvatarModelPool.FetchAll([9, 1, 7]);
        Assert.Same(seven, again);
        Assert.Equal((true, true), (own.IsResolved, seven.IsPending));
        Assert.Equal([9, 1, 7], Result(all).Select(avatar => avatar.id!.Value));
        Assert.Same(Game.User.Avatars[0], Result(own));
        // The second 7 joins the first and 1 is the player's own, so three ids go out, in the
        // order of their first request.
        Assert.Equal("ids[]=7&ids[]=99&ids[]=9", Assert.Single(batches));
        Assert.True(nobody.IsPending && AvatarModelPool.Fetch(9).IsResolved);
        Assert.Empty(Result(AvatarModelPool.FetchAll([])));
    }

    [Fact]
    public void TheTownOnTheScreenIsKnown()
    {
        var guest = Person(7);
        ShownTown.Create().RegistrateAvatar(guest);
        // Being registered in the town isn't enough: the guest is found only once the scene has
        // its user id.
        Assert.True(AvatarModelPool.Fetch(7).IsPending);
        SceneContext.userId = 50;
        Assert.Same(guest, Result(AvatarModelPool.Fetch(7)));
    }

    [Fact]
    public void ALeftTownIsForgotten()
    {
        Result(AvatarModelPool.Fetch(8));
        var (pending, all) = (AvatarModelPool.Fetch(7), AvatarModelPool.FetchAll([7]));
        AvatarModelPool.Flush();
        Host.RunFor(1);
        Assert.True(pending.IsDisposed && all.IsDisposed);
        // The one batch is that for 8; the request for 7 was dropped before it went out.
        Assert.Single(batches);
        Assert.True(AvatarModelPool.Fetch(8).IsPending);
    }
}
