namespace Marrowby.ContentBuilder.Sound;

/// <summary>A key signature: which letters are sharp or flat without being marked.</summary>
public sealed class Key
{
    private const string Letters = "CDEFGAB", SharpOrder = "FCGDAEB";
    private static readonly int[] Steps = [0, 2, 4, 5, 7, 9, 11];
    private readonly int[] alterations = new int[7];

    /// <summary>Drums have no key: C stays C.</summary>
    public static Key OfDrums { get; } = new("C");

    public Key(string name)
    {
        bool minor = name.EndsWith('m');
        int sharps = SharpOrder.IndexOf(name[0]) - 1 - (minor ? 3 : 0) + (7 * (name.Count(c => c == '#') - name.Count(c => c == 'b')));
        for (int i = 0; i < Math.Abs(sharps); i++)
        {
            alterations[Letters.IndexOf(sharps > 0 ? SharpOrder[i] : SharpOrder[6 - i])] += Math.Sign(sharps);
        }
    }

    /// <summary>The MIDI note of an ABC letter: C is middle C, c the one above it.</summary>
    public int Pitch(char letter, int? accidental = null)
    {
        int step = Letters.IndexOf(char.ToUpperInvariant(letter));
        return 60 + (char.IsLower(letter) ? 12 : 0) + Steps[step] + (accidental ?? alterations[step]);
    }

    /// <summary>A single note such as <c>D,</c> or <c>a'</c>.</summary>
    public int Read(string note) => Pitch(note[0]) + (12 * (note.Count(c => c == '\'') - note.Count(c => c == ',')));

    public static int PitchClass(string note) =>
        (Steps[Letters.IndexOf(note[0])] + note.Count(c => c == '#') - note.Skip(1).Count(c => c == 'b') + 12) % 12;
}
