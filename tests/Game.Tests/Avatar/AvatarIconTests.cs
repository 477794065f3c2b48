/*
 * Follows the face of one person from the first picture to its file and back, with the count of
 * PNG files in the cache directory as the measure. The same face is asked for three times: with no
 * file, with a good file and with a spoilt one. Take holds each icon, because no picture is taken
 * for one that nobody retains.
 */
namespace Marrowby.Tests;

/// <summary>Faces for lists: taken once, and then kept on the device.</summary>
public sealed class AvatarIconTests : TownFacilityTest
{
    private static AvatarIconManager Icons => AvatarIconManager.Instance;

    /// <summary>
    /// The directory may not exist yet, and GetFiles would throw then.
    /// </summary>
    private static string[] Kept => Directory.Exists(AvatarIconManager.CacheDirectory) ? Directory.GetFiles(AvatarIconManager.CacheDirectory, "*.png") : [];

    [Fact]
    public void AFaceIsTakenOnceAndAgainWhenItsFileIsBad()
    {
        EnterTown();
        // The child's file has to be there before the files are listed, or it could be mistaken
        // for the one of the head.
        Player.WaitUntil(static () => Kept.Length > 0, "The face of the child that was born meanwhile");
        var (before, head, lists) = (Kept, AvatarManager.Instance.FamilyHead!, 0);
        var icon = Take(head);
        icon.OnReady = () => lists++;
        Player.WaitUntil(() => icon.IsReady, "The face");
        Assert.Equal((AvatarIcon.Width, AvatarIcon.Height, 1), (icon.Texture!.Width, icon.Texture.Height, lists));
        Player.WaitUntil(() => Kept.Length == before.Length + 1, "Its file");
        var file = Assert.Single(Kept.Except(before));
        var written = File.GetLastWriteTimeUtc(file);

        // The next list finds the file; a bad one is taken anew.
        var second = Take(head);
        Player.WaitUntil(() => second.IsReady, "The same face");
        // An unchanged time shows that the second icon was read from the file and not taken again.
        Assert.Equal(written, File.GetLastWriteTimeUtc(file));
        File.WriteAllText(file, "no picture");
        var third = Take(head);
        // The spoilt file holds 10 bytes, so more than 20 means that it has been written anew.
        Player.WaitUntil(() => third.IsReady && File.Exists(file) && new FileInfo(file).Length > 20, "The face, taken anew");

        // Another mood is another picture, but no picture is taken for icons that have been released.
        var sad = Icons.Generate(head, AnimationRequest.Avatar.Hate(""));
        sad.Retain();
        sad.Release();
        var gone = third.Texture!;
        third.Release();
        Host.RunFor(2);
        Assert.False(sad.IsReady || third.IsReady);
        Assert.True(gone.IsDestroyed);
        Assert.Equal(before.Length + 1, Kept.Length);
        Assert.Empty(Complaints);
    }

    private static AvatarIcon Take(AvatarModel person)
    {
        var icon = Icons.Generate(person);
        icon.Retain();
        return icon;
    }
}
