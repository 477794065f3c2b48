using System.Text;

namespace Marrowby.ContentBuilder.Sound;

/// <summary>
/// Records a score: every player alone, then all together in one room. Players are recorded two at a time and mixed at once,
/// since each takes as much memory as the whole piece.
/// </summary>
public sealed class Recording(Score score)
{
    private const double MusicLufs = -18, MelodyLufs = -24, LastEchoSeconds = 3;
    private const int AtOnce = 2;

    private readonly Clock clock = new(score);

    public Stereo Mix()
    {
        Stereo? direct = null, intoRoom = null;
        foreach (var (player, part) in Parts())
        {
            direct ??= new Stereo(part.Length);
            intoRoom ??= new Stereo(part.Length);
            direct.Add(part);
            intoRoom.Add(part, Decibel.ToGain(player.Far));
        }

        Stereo mix = Room.Named(score.Room).Echo(intoRoom!);
        mix.Add(direct!);
        mix = score.Loops
            ? mix.FoldedTo(Stereo.Samples(clock.End), Stereo.Samples(Performer.UpbeatSeconds))
            : mix.Cut(0, Stereo.Samples(clock.End + LastEchoSeconds));

        Mastering.FinishMusic(mix, MusicLufs);
        return mix;
    }

    /// <summary>
    /// A table of how loud each player is in each section, in decibels against a melody at 0, for an author who composes without
    /// hearing.
    /// </summary>
    public string Balance()
    {
        var table = new StringBuilder($"\n{"",-14}{string.Concat(score.Sections.Select(section => $"{section.Name,10}"))}");
        foreach (var (player, part) in Parts())
        {
            table.Append($"\n  {player.Name,-12}");
            double time = 0;
            foreach (Section section in score.Sections)
            {
                int start = Stereo.Samples(clock.Seconds(time) + Performer.UpbeatSeconds);
                time += section.Harmony.Length;
                double loudness = section.Parts.TryGetValue(player.Name, out Passage? passage) && passage.Notes.Count > 0
                    ? Loudness.Integrated(part.Cut(start, Stereo.Samples(clock.Seconds(time - 0.01)) - start)) - MelodyLufs
                    : double.NaN;
                table.Append(double.IsNaN(loudness) ? $"{".",10}" : $"{loudness,10:F0}");
            }
        }

        return table.ToString();
    }

    private IEnumerable<(Player Player, Stereo Part)> Parts()
    {
        var performer = new Performer(score, clock);
        foreach (Player[] players in score.Players.Chunk(AtOnce))
        {
            var parts = new Stereo[players.Length];
            Parallel.For(0, players.Length, i =>
            {
                // Mixing by measured loudness keeps the balance right whatever the instruments' own strength is.
                Stereo part = performer.Play(players[i]);
                part.Scale(Decibel.ToGain(MelodyLufs + players[i].Volume - Loudness.Integrated(part)));
                parts[i] = part;
            });
            foreach (var pair in players.Zip(parts))
            {
                yield return pair;
            }

            // Whole pieces of sound pile up faster than the collector would notice by itself.
            GC.Collect();
        }
    }
}
