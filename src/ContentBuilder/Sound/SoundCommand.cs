namespace Marrowby.ContentBuilder.Sound;

/// <summary>Renders sounds into a folder and says how loud everything is, for whoever composes without hearing.</summary>
public static class SoundCommand
{
    public static void Run(ContentFolder content, string output, IReadOnlyList<string> wanted)
    {
        Directory.CreateDirectory(output);
        foreach (string name in SoundLibrary.PiecesOf(content).Where(IsWanted))
        {
            var score = SoundLibrary.Read(content, name);
            var recording = new Recording(score);
            Save(name, recording.Mix(), score.Loops, wanted.Count > 0 ? recording.Balance() : "", new Listener(score).Complaints());
        }

        Parallel.ForEach(SoundLibrary.EffectsOf(content).Where(e => IsWanted(e.Name)), effect => Save(effect.Name, Workshop.Make(effect), effect.Loops, "", []));

        bool IsWanted(string name) => wanted.Count == 0 || wanted.Contains(name);

        void Save(string name, Stereo sound, bool loops, string balance, IEnumerable<string> complaints)
        {
            File.WriteAllBytes(Path.Combine(output, name + ".ogg"), OggFile.Encode(sound, loops));
            Console.WriteLine($"{name,-26} {(double)sound.Length / Stereo.Rate,6:F2} s  {Loudness.Integrated(sound),6:F1} LUFS  peak {Decibel.FromGain(sound.Peak()),5:F1} dB"
                + balance + string.Concat(complaints.Select(complaint => "\n  ! " + complaint)));
        }
    }
}
