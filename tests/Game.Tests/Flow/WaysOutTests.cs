/*
 * Plays the game through a simulated player and checks that closed windows, input locks, sounds
 * and faults leave a game that still answers. A test calls Enter to start in the running game, or
 * Open where the title itself matters. It then lets the host's time pass with RunFor or WaitUntil,
 * because windows and scenes change over several frames. Faults are put in through
 * ClientErrorHandler.Execute, and ErrorHandler.Showing tells when their window has come and gone.
 */
namespace Marrowby.Tests;

/// <summary>However the player leaves a window, and whatever goes wrong meanwhile, the game goes on.</summary>
public sealed class WaysOutTests : FlowTest
{
    [Fact]
    public void ANoticeLeftByTheBackKeyGoesOnLikeOneThatWasRead()
    {
        Enter();
        var settings = UIManager.Instance.PresentUI<SettingWindow>();
        var name = Player.WaitFor("nameInput").GetComponent<TextInput>()!;
        name.Value = "ひなげし";
        Player.Tap("nameChangeButton");
        Player.WaitFor(Localization.Get("Common.Button.Close"));
        Host.RunFor(1);
        Player.Press(Key.Escape);
        Player.WaitForEnd(Localization.Get("Common.Button.Close"));

        // The tap must reach the settings behind the notice: the key may close only the topmost
        // window, and no lock may stay behind.
        Player.Tap("soundButton");
        Player.WaitFor("SoundSettingWindow");
        Assert.False(settings.AlreadyDestroyed());
        Assert.Empty(Complaints);
    }

    [Fact]
    public void TheBackKeyAsksToEndTheGameOnlyWhenNothingIsOpen()
    {
        Enter();
        Player.Tap(Localization.Get("IngamePanel.Menu"));
        Host.RunFor(1);
        Player.Press(Key.Escape);
        Host.RunFor(1);
        // CloseIfOpen returns false only if the first press has closed the menu already, and the
        // count of zero shows that this press did not bring up the question as well.
        Assert.False(IngameController.IngamePanel!.Normal.Menu.CloseIfOpen());
        Assert.Equal(0, UIManager.Instance.UICount);

        Player.Press(Key.Escape);
        Host.RunFor(1);
        Assert.Equal(1, UIManager.Instance.UICount);
    }

    /// <summary>Otherwise the second press would close what the end of the first window still needs.</summary>
    [Fact]
    public void TheBackKeyPressedTwiceLeavesWhatTheFirstWindowLeadsTo()
    {
        Enter();
        var settings = UIManager.Instance.PresentUI<SettingWindow>();
        Host.RunFor(1);
        var isOpen = false;
        // The callback notes whether the settings still stand at the moment the notice ends. If it
        // never runs, isOpen stays false and the test fails too.
        var notice = ConfirmWindow.GenerateOK("!").Then(() => isOpen = settings.Navigation is not null);
        Host.RunFor(1);
        Player.Press(Key.Escape);
        while (!notice.AlreadyDestroyed())
        {
            Host.RunFor(0.05);
            Player.Press(Key.Escape);
        }

        Assert.True(isOpen);
    }

    [Fact]
    public void ALockEndsWithTheOneWhoHeldIt()
    {
        Enter();
        var owner = new SceneObject("owner");
        // Both locks hang on the same widget. Switching its object off has to release them at
        // once, without an unlock call and before any host time passes.
        UIManager.Instance.LockWhile(owner.AddComponent<Widget>());
        SceneController.Current.LockInputWhile(owner.GetComponent<Widget>()!);
        Assert.True(UIManager.Instance.IsLocked);
        Assert.False(WidgetEvents.IsEnabled);

        owner.SetActive(false);
        Assert.False(UIManager.Instance.IsLocked);
        Assert.True(WidgetEvents.IsEnabled);
    }

    [Fact]
    public void MusicThatChangesBehindAJingleIsHeardAfterIt()
    {
        Enter();
        var music = BgmManager.Instance.GetComponent<AudioSource>()!;
        var before = music.Clip;
        BgmManager.Instance.Suspend(0);
        BgmManager.Instance.Play("VOYAGE", fade: true);
        // The new clip is loaded while the music is suspended, so the wait is for the clip and not
        // for the volume, which must stay at 0 until Resume.
        Player.WaitUntil(() => music.Clip != before, "The other piece");
        Assert.Equal(0, music.Volume);
        BgmManager.Instance.Resume(0);
        Assert.Equal(1, music.Volume);
    }

    [Fact]
    public void WhatSoundsOnAndOnEndsWithItsScene()
    {
        Enter();
        SoundManager.Instance.PlaySoundLoop("se_gifted_start_env");
        var sound = SoundManager.Instance.Object.Find("mLoopAudio")!.GetComponent<AudioSource>()!;
        Player.WaitUntil(() => sound.IsPlaying, "The rain");
        SceneController.Current.Restart();
        Player.WaitUntil(() => !sound.IsPlaying, "The end of the rain", 60);
    }

    [Fact]
    public void AFaultAtTheCoveredTitleLeadsToAnOpenOne()
    {
        Open();
        Player.WaitUntil(static () => SceneController.Current is TitleController, "The title");
        // The title is current but not loaded yet, and the fault has to fall into this gap.
        Assert.False(SceneController.Current.Loaded);
        ClientErrorHandler.Execute("A fault.", "");
        Player.WaitUntil(static () => ErrorHandler.Showing, "Word of the fault");
        Player.Tap(Localization.Get("Common.ConfirmWindow.Default.OK"));
        Player.WaitUntil(static () => !ErrorHandler.Showing, "The end of the window");
        Player.WaitUntil(static () => SceneController.Current.Loaded, "The open title");
        Player.Tap("startButton");
        WaitForTown();
    }

    [Fact]
    public void AFaultInTheFrameThatChangesTheSceneIsTold()
    {
        Enter();
        var before = SceneController.Current;
        before.Restart();
        // The wait ends as soon as another scene is current, so the fault strikes before that
        // scene has had time to load.
        Player.WaitUntil(() => SceneController.Current != before, "The next scene", 60);
        ClientErrorHandler.Execute("A fault.", "");
        Player.WaitUntil(static () => ErrorHandler.Showing, "Word of the fault");
        Host.RunFor(3);
        Player.Tap(Localization.Get("Common.ConfirmWindow.Default.OK"));
        Player.WaitUntil(static () => !ErrorHandler.Showing, "The end of the window");
        WaitForTown();
    }
}
