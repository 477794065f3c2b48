/*
 * Checks which effect of a frame is heard, when lists and buttons make a sound, how the volume
 * settings are kept, and how music gives way to jingles. The constructor runs before each test and
 * registers a table of silent clips built in memory. Effects are told apart by the pitch of the
 * source below "mAudio", music by the volume of the BgmManager's source.
 */
using System.Numerics;
using R3;

namespace Marrowby.Tests;

public class SoundTests : UiTest
{
    private readonly SEDB table = new();

    public SoundTests()
        : base("""
            <Template name="Bell" use="Widget" width="200" height="200"><TouchBox/><Button/><UIButtonSe audioClip="soft" pitch="1.3"/></Template>
            <Template name="TallList" use="ScrollList" width="200" height="200"><Widget width="100" height="2000"/></Template>
            """)
    {
        // The music tests count on the lengths given here, three seconds for the fanfare and two
        // for the jingle; the others last one.
        table.ResetAudioClip([Clip("soft"), Clip("loud"), Clip("fanfare", 3), Clip("jingle_short", 2), Clip("se_common_scroll")]);
        Sounds.AddSEDB(table);
    }

    private static SoundManager Sounds => SoundManager.Instance;

    [Theory]
    [InlineData(1.2f, 0, 5, 5)]
    [InlineData(1.0f, 0, -1, -1)]
    [InlineData(1.2f, -1, -1, 0)]
    [InlineData(1.1f, 0, 99, 1)]
    public void OfAllEffectsOfAFrameOneIsHeard(float pitch, params int[] priorities)
    {
        for (var i = 0; i < priorities.Length; i++)
        {
            // The pitch tells which request won: 1.0 is the first, 1.1 the second, 1.2 the third.
            // The highest priority wins, and among equals the later one, so 0, 5, 5 gives 1.2.
            Sounds.PlaySound("soft", 1, 1 + i * 0.1f, priorities[i]);
        }

        // A name missing from the table must not push out the winner, even with the highest
        // priority; its pitch of 2 would show.
        Sounds.PlaySound("unknown", 1, 2, 100);
        Host.Step();
        Assert.Equal(pitch, Sounds.Object.Find("mAudio")!.GetComponent<AudioSource>()!.Pitch, 3);
    }

    /// <summary>A list that opens is set to its beginning, and nobody has flung it.</summary>
    [Fact]
    public void AListIsHeardWhenItIsPulledByItsBarButNotWhenItIsSet()
    {
        var list = Util.InstantiateTo(Screens.Camera.Object, ShippedContent.Templates.Find("TallList")!);
        Host.RunFor(0.2);
        var (source, view) = (Sounds.Object.Find("mAudio")!.GetComponent<AudioSource>()!, list.GetComponentInChildren<ScrollView>()!);
        // This pitch is a marker. A sound that is played overwrites it, so finding 2 again proves
        // silence, and the 1 after the drag proves a sound.
        source.Pitch = 2;
        view.SetDragAmount(0, 1);
        Host.RunFor(0.2);
        view.ResetPosition();
        Host.RunFor(0.2);
        Assert.Equal(2, source.Pitch);
        var thumb = Driver.PointOf(list.FindDeep("scrollThumb")!);
        Player.Drag(thumb, thumb - new Vector2(0, 80), 0.1);
        Assert.Equal(1, source.Pitch);
    }

    [Fact]
    public void PreferencesAreKeptAndHaveDefaults()
    {
        Assert.Equal((1f, false, false), (Sounds.soundVolume, Sounds.isMute, BgmManager.Instance.IsMute));
        Sounds.isMute = true;
        Sounds.soundVolume = 0.5f;
        Sounds.SaveVolume();
        Assert.Equal((0.5f, 1), (Preferences.GetFloat("Vantello/marrowbyfolk/SE"), Preferences.GetInt("Vantello/marrowbyfolk/SeMute")));
        // Changing the value in memory first shows that LoadVolume really brings back the stored
        // one.
        Sounds.isMute = false;
        Sounds.LoadVolume();
        Assert.True(Sounds.isMute);
        // Stored values left behind would spoil the defaults that this test begins with.
        Preferences.DeleteAll();
    }

    [Fact]
    public void MusicIsSilentForAsLongAsAnEffectNeeds()
    {
        var music = BgmManager.Instance.GetComponent<AudioSource>()!;
        Sounds.PlaySoundEvacuateBgm("fanfare", 0.5f);
        Host.RunFor(0.6);
        Assert.Equal(0, music.Volume);
        // That makes 2.4 seconds, still within the fanfare's three. After another 0.8 it is over
        // and the music is back.
        Host.RunFor(1.8);
        Assert.Equal(0, music.Volume);
        Host.RunFor(0.8);
        Assert.Equal(1, music.Volume);
    }

    /// <summary>However it is asked for. An effect leaves the music alone, and so does a jingle that can't be heard.</summary>
    [Theory]
    [InlineData("jingle_short", false, 0.18f)]
    [InlineData("jingle_short", true, 1)]
    [InlineData("fanfare", false, 1)]
    public void MusicIsLowWhileAJingleIsHeard(string name, bool isMute, float volume)
    {
        var music = BgmManager.Instance.GetComponent<AudioSource>()!;
        BgmManager.Instance.Play("nothing", true);
        Sounds.isMute = isMute;
        Sounds.PlaySound(name);
        // At 1.8 seconds the two-second jingle still sounds. So does the fanfare, yet it leaves
        // the music at 1, so length isn't what makes a jingle.
        Host.RunFor(1.8);
        Assert.Equal(volume, music.Volume, 3);
        Host.RunFor(1.5);
        Assert.Equal(1, music.Volume);
    }

    [Fact]
    public void AnotherPieceComesThroughSilence()
    {
        var bgm = BgmManager.Instance;
        var music = bgm.GetComponent<AudioSource>()!;
        var ready = 0;
        bgm.OnPlayLoadComplete.Subscribe(_ => ready++);
        bgm.Play("nothing", true);
        Host.RunFor(1);
        Assert.Equal(0, ready);
        // The first Play hasn't reported completion even after a second, while asking for the same
        // piece again reports it within the call.
        bgm.Play("nothing", true);
        Assert.Equal(1, ready);
        bgm.Suspend(0);
        Assert.Equal(0, music.Volume);
        bgm.Resume(0);
        Assert.Equal(1, music.Volume);
        bgm.Stop();
        Host.RunFor(1);
        Assert.Equal(1, music.Volume);
    }

    [Fact]
    public void ADisabledButtonIsSilentButNotTheClickThatDisablesIt()
    {
        var button = ShippedContent.Templates.Create("Bell", Screens.Camera.Object).GetComponent<Button>()!;
        var effects = Sounds.Object.Find("mAudio")!.GetComponent<AudioSource>()!;
        button.Enabled = false;
        Player.Tap("Bell");
        Assert.Equal(1, effects.Pitch);

        button.Enabled = true;
        // The handler disables the button during its own click, and the bell's pitch of 1.3 must
        // still arrive.
        button.Click.Add(() => button.Enabled = false);
        Player.Tap("Bell");
        Assert.Equal(1.3f, effects.Pitch);
    }

    /// <summary>The button's own sound is an ordinary one; that of its action tells what has happened.</summary>
    [Fact]
    public void TheSoundOfAnActionIsHeardInsteadOfItsButtons()
    {
        var button = ShippedContent.Templates.Create("Bell", Screens.Camera.Object).GetComponent<Button>()!;
        // One tap asks for both sounds, and the pitch of 1.5 shows that the action's won over the
        // button's 1.3.
        button.Click.Add(static () => Sounds.PlaySound("loud", 1, 1.5f, 0));
        Player.Tap("Bell");
        Assert.Equal(1.5f, Sounds.Object.Find("mAudio")!.GetComponent<AudioSource>()!.Pitch);
    }

    /// <summary>
    /// At 8000 samples a second, three seconds make 24000 samples, all of them zero.
    /// </summary>
    private static AudioClip Clip(string name, int seconds = 1) => new(name, 1, 8000, new short[8000 * seconds]);
}
