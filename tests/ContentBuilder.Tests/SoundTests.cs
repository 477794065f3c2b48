/*
 * Tests the music and the sound effects that are made from the content folder. Scores are read by
 * SoundLibrary and judged by Listener, effects go through Workshop and OggFile, and a broken score
 * has to be reported with its place.
 */
using System.Buffers.Binary;
using Marrowby.ContentBuilder;
using Marrowby.ContentBuilder.Sound;

namespace Marrowby.Tests;

public sealed class SoundTests
{
    private static readonly ContentFolder Content = new(Path.Combine(TableTests.Repository, "content"));

    [Fact]
    public void NoPieceHoldsAWrongNote()
    {
        string[] pieces = [.. SoundLibrary.PiecesOf(Content)];
        // Has to be changed with each piece that is added or removed. It also keeps the next check
        // from passing on an empty list.
        Assert.Equal(20, pieces.Length);
        Assert.Empty(pieces.SelectMany(piece => new Listener(SoundLibrary.Read(Content, piece)).Complaints().Select(wrong => $"{piece}, {wrong}")));
    }

    [Fact]
    public void AnEffectHasItsLengthAndSoundsTheSameEachTime()
    {
        var effect = SoundLibrary.EffectsOf(Content).First(e => e.Name == "se_common_open");
        byte[] first = Render(), second = Render();
        Assert.Equal(first, second);

        // The last page of an Ogg file counts all samples of the sound.
        int page = first.AsSpan().LastIndexOf("OggS"u8);
        // In the header of an Ogg page, the count follows 4 bytes of "OggS", the version and the
        // flags, so it starts at byte 6 and takes 8 bytes.
        Assert.Equal(Stereo.Samples(effect.Length / 1000), BinaryPrimitives.ReadInt64LittleEndian(first.AsSpan(page + 6)));

        byte[] Render() => OggFile.Encode(Workshop.Make(effect), effect.Loops);
    }

    [Fact]
    public void AMistakeInAScoreIsNamedWithItsLine()
    {
        string folder = Directory.CreateTempSubdirectory("marrowby-sound").FullName;
        try
        {
            Directory.CreateDirectory(Path.Combine(folder, "sound", "scores"));
            // The misspelt "flutte" stands in the third line, hence the 3 below. The place begins
            // with content/ although the folder is a temporary one.
            File.WriteAllText(Path.Combine(folder, "sound", "scores", "WRONG.score"), "key D\nplayers\n  flute  flutte  volume 0\n");
            var fault = Assert.Throws<FaultException>(() => SoundLibrary.Read(new(folder), "WRONG"));
            Assert.Equal("content/sound/scores/WRONG.score:3", fault.Place.ToString());
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }
}
