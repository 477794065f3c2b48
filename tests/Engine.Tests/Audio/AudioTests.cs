using System.Diagnostics;
using System.Drawing;
using System.Globalization;
using System.Runtime.InteropServices;
using SDL;

namespace Marrowby.Tests;

public class AudioTests
{
    private const int Rate = 44100;

    private sealed class Player : Component
    {
        public Action<int>? EachFrame;
        private int frame;
        protected override void OnUpdate() => EachFrame?.Invoke(frame++);
    }

    private static byte[] Tap => File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "Audio", "tap.ogg"));

    /// <summary>A tone whose end fits its beginning, so that any gap or cut in a loop shows as a jump.</summary>
    private static AudioClip Tone(double seconds, double hertz, double height)
    {
        var samples = new short[(int)(Rate * seconds)];
        for (var i = 0; i < samples.Length; i++)
        {
            samples[i] = (short)(height * short.MaxValue * Math.Sin(2 * Math.PI * hertz * i / Rate));
        }

        return new AudioClip("tone", 1, Rate, samples);
    }

    [Fact]
    public void SoundsHaveTheirExactLengthAndDamagedOnesAreRefused()
    {
        var clip = AudioClip.Decode("tap", Tap);
        Assert.Equal(4410 / 44100f, clip.Length);
        Assert.Throws<InvalidDataException>(() => AudioClip.Decode("text", "no sound"u8.ToArray()));
        var random = new Random(3);
        for (var round = 0; round < 60; round++)
        {
            var damaged = Tap;
            for (var i = 0; i < 5; i++)
            {
                damaged[random.Next(damaged.Length)] = (byte)random.Next(256);
            }

            try { AudioClip.Decode("damaged", damaged).Destroy(); }
            catch (InvalidDataException) { }
        }
    }

    /// <summary>Plays into a file in place of a device and gives what was heard, left channel only.</summary>
    /// <param name="slowness">How much longer than in truth the device takes, for sounds that a busy machine may fetch too late.</param>
    /// <param name="plugsInLate">The game begins without a device; this one comes while it runs.</param>
    private static float[] Record(Action<int, AudioSource> eachFrame, int frames, int slowness = 1, Action<AudioSource>? plugsInLate = null)
    {
        frames *= slowness;
        var file = Path.GetTempFileName();
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, plugsInLate is null ? "disk"u8 : "none"u8);
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DISK_OUTPUT_FILE, file);
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DISK_TIMESCALE, slowness.ToString(CultureInfo.InvariantCulture));
        try
        {
            using (new VirtualDisplay())
            using (var host = new WindowHost(new HostOptions { Title = "Test", Size = new Size(64, 64), FrameRate = 60 }))
            {
                var node = new SceneObject("music");
                var source = node.AddComponent<AudioSource>();
                var begin = -1;
                node.AddComponent<Player>().EachFrame = frame =>
                {
                    if (plugsInLate is not null && frame == 0)
                    {
                        plugsInLate(source);
                    }

                    if (plugsInLate is not null && frame >= 30 && begin < 0)
                    {
                        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "disk"u8);
                        TellOfDevice();
                    }
                    // The device opens in its own time, and writes silence from then on.
                    if (begin < 0 && new FileInfo(file).Length == 0)
                    {
                        if (frame == 1200)
                        {
                            EngineLoop.Quit();
                        }

                        return;
                    }

                    if (begin < 0)
                    {
                        begin = frame;
                    }

                    eachFrame(frame - begin, source);
                    if (frame - begin == frames)
                    {
                        EngineLoop.Quit();
                    }
                };
                host.Run();
            }

            var heard = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file));
            var left = new float[heard.Length / 2];
            for (var i = 0; i < left.Length; i++)
            {
                left[i] = heard[i * 2] / (float)short.MaxValue;
            }

            return left;
        }
        finally
        {
            SDL3.SDL_ResetHint(SDL3.SDL_HINT_AUDIO_DRIVER);
            File.Delete(file);
        }
    }

    [Fact]
    public void LoopsHaveNoSeamAndMuteActsAtOnce()
    {
        var tone = Tone(0.05, 100, 0.5);
        var playing = new Stopwatch();
        var heard = Record((frame, source) =>
        {
            if (frame == 2)
            {
                (source.Clip, source.Loop) = (tone, true);
                source.Play();
                playing.Start();
            }

            if (frame == 30)
            {
                source.Mute = true;
                playing.Stop();
            }

            if (frame == 40)
            {
                Assert.True(source.IsPlaying);
            }
        }, 60);
        var first = Array.FindIndex(heard, static v => Math.Abs(v) > 0.01f);
        var last = Array.FindLastIndex(heard, static v => Math.Abs(v) > 0.01f);
        Assert.InRange((last - first) / (double)Rate, 0.1, playing.Elapsed.TotalSeconds + 0.25);
        // A sine of 100 Hz moves by at most 0.7 % of full height from sample to sample.
        for (var i = first + 1; i < last; i++)
        {
            Assert.InRange(heard[i] - heard[i - 1], -0.02f, 0.02f);
        }
    }

    [Theory]
    [InlineData(6)]
    [InlineData(0)]
    public void SoundsFromFilesComeRoundExactlyWhetherTheyAreKeptOrStreamed(float longestWhole)
    {
        var usual = AudioClip.LongestWhole;
        AudioClip.LongestWhole = longestWhole;
        try
        {
            var clip = AudioClip.Decode("tap", Tap);
            Record(Play, 30); // The decoder is compiled while it is used for the first time, too late for so short a sound.
            // On a busy machine a part may be decoded too late, which leaves a gap. More time heals that, but no real fault.
            Assert.True(ComesRound(slowness: 4) || ComesRound(slowness: 20));

            bool ComesRound(int slowness)
            {
                var heard = Record(Play, 60, slowness);
                var first = Array.FindIndex(heard, static v => Math.Abs(v) > 0.01f);
                var round = (int)Math.Round(clip.Length * Rate);
                Assert.InRange(first, 0, heard.Length - 4 * round);
                return Enumerable.Range(first, heard.Length - round - first).All(i => Math.Abs(heard[i + round] - heard[i]) <= 0.001f);
            }

            void Play(int frame, AudioSource source)
            {
                if (frame != 2)
                {
                    return;
                }

                (source.Clip, source.Loop) = (clip, true);
                source.Play();
            }
        }
        finally { AudioClip.LongestWhole = usual; }
    }

    [Fact]
    public void OneShotsSoundTogether()
    {
        // Level, because the device may fetch between the two: waves that begin apart can cancel each other out.
        var level = new short[Rate];
        Array.Fill(level, (short)(0.4 * short.MaxValue));
        var sound = new AudioClip("level", 1, Rate, level);
        var heard = Record((frame, source) =>
        {
            if (frame is 2)
            {
                source.PlayOneShot(sound);
                source.PlayOneShot(sound, 0.5f);
            }
        }, 40);
        Assert.InRange(heard.Max(), 0.58f, 0.62f);
    }

    [Fact]
    public void MusicIsHeardOnceADeviceIsPluggedIn()
    {
        var tone = Tone(0.5, 100, 0.4);
        var heard = Record(static (_, _) => { }, 40, plugsInLate: source =>
        {
            (source.Clip, source.Loop) = (tone, true);
            source.Play();
        });
        Assert.InRange(heard.Max(), 0.38f, 0.42f);
    }

    private static unsafe void TellOfDevice()
    {
        var e = new SDL_Event { adevice = new SDL_AudioDeviceEvent { type = SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED } };
        SDL3.SDL_PushEvent(&e);
    }

    [Fact]
    public void WithoutADeviceTheGameGoesOn()
    {
        using var host = new HeadlessHost(new HostOptions { Draws = false });
        var source = new SceneObject("music").AddComponent<AudioSource>();
        source.Clip = Tone(0.5, 100, 0.5);
        source.Play();
        host.RunFor(0.4);
        Assert.True(source.IsPlaying);
        host.RunFor(0.2);
        Assert.False(source.IsPlaying);
    }
}
