using System.Numerics;
using System.Text;

namespace Marrowby.Engine;

/// <summary>
/// A text with every letter in its place. It can be measured as soon as it is set, needs no graphics for that, and can be
/// set again and again without new memory. Its origin is the upper left corner; y points up, so lines stand below 0.
/// </summary>
public sealed class TextLayout
{
    private struct Letter
    {
        public FontFace Face;
        public ushort Glyph;
        public int Character, Source;
        public float Advance, X;
        public Markup.Look Look;
    }

    private struct Line
    {
        public int Start, End;
        public float Width;
    }

    /// <summary>The middle of a full-height character above the line it stands on, as a share of the size.</summary>
    private const float Middle = 0.355f;

    private const float SmallestShare = 0.8f;

    /// <summary>A line that ends with its phrase must be at least this full, unless the next phrase fits whole on a line of its own.</summary>
    private const float FullEnough = 0.5f;

    /// <summary>A last line of fewer letters looks lost below a long one. Marks don't count.</summary>
    private const int FewestLast = 3, LongLine = 7;

    /// <summary>Paragraphs of more lines, or of more phrases, are read as running text: they fill their lines.</summary>
    private const int MostEvenLines = 4, MostPhrases = 48;

    private Letter[] letters = new Letter[16];
    private Line[] lines = new Line[2];
    private int letterCount, textLength;
    private bool hasPhrases;
    private TextFormat format;

    /// <summary>Width of the widest line, and all lines from top to bottom.</summary>
    public Vector2 Size { get; private set; }
    public int LineCount { get; private set; }

    /// <summary>The share of its size to which the text was shrunk.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Something of the text doesn't show.</summary>
    public bool IsCut { get; private set; }

    private float LineStep => format.Size * format.LineHeight * Scale;
    private float BoxWidth => format.Width > 0 ? format.Width : Size.X;

    public void Set(string text, in TextFormat format)
    {
        this.format = format;
        textLength = text.Length;
        Read(text);
        Scale = 1;
        Break();
        if (format.Fit is TextFit.Shrink)
        {
            while (!Fits && Scale > SmallestShare)
            {
                Scale = MathF.Max(SmallestShare, Scale - 0.05f);
                Break();
            }
        }

        IsCut = false;
        if (format.Fit is not TextFit.Spill)
        {
            Cut();
        }

        Measure();
    }

    // ---- Reading

    private void Read(string text)
    {
        letterCount = 0;
        hasPhrases = false;
        var markup = new Markup(format.Markup, format.Size);
        for (var i = 0; i < text.Length;)
        {
            var rest = text.AsSpan(i);
            var length = markup.Read(rest);
            if (length == 0)
            {
                if (Rune.DecodeFromUtf16(rest, out var rune, out length) is not System.Buffers.OperationStatus.Done)
                {
                    rune = Rune.ReplacementChar;
                }

                Add(rune.Value, i, markup.Now);
            }

            i += length;
        }
    }

    private void Add(int character, int source, in Markup.Look look)
    {
        if (character is '\r')
        {
            return;
        }

        if (letterCount == letters.Length)
        {
            Array.Resize(ref letters, letterCount * 2);
        }

        ref var letter = ref letters[letterCount++];
        letter = default;
        (letter.Character, letter.Source, letter.Look) = (character, source, look);
        hasPhrases |= letterCount > 1 && LineRules.IsSpace(letters[letterCount - 2].Character) && LineRules.IsWide(character);
        if (character == '\n')
        {
            return;
        }

        (letter.Face, letter.Glyph) = format.Font.Letter(character is '\t' or '\u00A0' ? ' ' : character);
        letter.Advance = LineRules.Joins(character) ? 0 : letter.Face.Advance(letter.Glyph);
    }

    private float Width(in Letter letter) => (letter.Advance * letter.Look.Scale * format.Size + (letter.Advance > 0 ? format.Spacing : 0)) * Scale;

    // ---- Lines

    private void Break()
    {
        LineCount = 0;
        var limit = format is { Wraps: true, Width: > 0 } ? format.Width + 0.01f : float.PositiveInfinity;
        int start = 0, paragraph = 0;
        while (start <= letterCount)
        {
            var end = FindEnd(start, limit, out var next);
            AddLine(start, end);
            start = next;
            if (end == letterCount || letters[end].Character == '\n')
            {
                if (LineCount - paragraph is > 1 and <= MostEvenLines)
                {
                    Even(paragraph, end, limit);
                }

                paragraph = LineCount;
            }
        }
    }

    /// <summary>
    /// Shares a short paragraph's phrases out anew among as many lines, so that they become about equally long and, if possible,
    /// end with a sentence. Chinese has no spaces: its phrases end with their marks. Does nothing where a phrase has to be broken.
    /// </summary>
    private void Even(int firstLine, int end, float limit)
    {
        Span<int> phrases = stackalloc int[MostPhrases + 1];
        Span<float> from = stackalloc float[MostPhrases + 1], until = stackalloc float[MostPhrases + 1];
        var count = 0;
        float width = 0, solid = 0;
        phrases[0] = lines[firstLine].Start;
        for (var i = phrases[0]; i < end; i++)
        {
            if (i > phrases[0] && LineRules.EndsPhrase(letters[i - 1].Character) && LineRules.CanBreakBetween(letters[i - 1].Character, letters[i].Character))
            {
                if (++count == MostPhrases)
                {
                    return;
                }

                (phrases[count], from[count], until[count]) = (i, width, solid);
            }

            width += Width(letters[i]);
            solid = LineRules.IsSpace(letters[i].Character) ? solid : width;
        }

        (phrases[++count], from[count], until[count]) = (end, width, solid);

        // The best way to have written the first phrases on so many lines, and where the last of these begins.
        var wanted = LineCount - firstLine;
        Span<float> costs = stackalloc float[(MostEvenLines + 1) * (MostPhrases + 1)];
        Span<int> begins = stackalloc int[(MostEvenLines + 1) * (MostPhrases + 1)];
        costs.Fill(float.PositiveInfinity);
        costs[0] = 0;
        for (var written = 1; written <= wanted; written++)
        {
            for (var last = written; last <= count; last++)
            {
                for (var first = last - 1; first >= written - 1 && until[last] - from[first] <= limit; first--)
                {
                    var share = (until[last] - from[first]) / limit;
                    var cost = costs[(written - 1) * (MostPhrases + 1) + first] + share * share - (last < count ? Rest(phrases[last]) : 0);
                    if (cost < costs[written * (MostPhrases + 1) + last])
                    {
                        (costs[written * (MostPhrases + 1) + last], begins[written * (MostPhrases + 1) + last]) = (cost, first);
                    }
                }
            }
        }

        if (float.IsPositiveInfinity(costs[wanted * (MostPhrases + 1) + count]))
        {
            return;
        }

        Span<int> breaks = stackalloc int[MostEvenLines + 1];
        breaks[wanted] = count;
        for (var written = wanted; written > 0; written--)
        {
            breaks[written - 1] = begins[written * (MostPhrases + 1) + breaks[written]];
        }

        LineCount = firstLine;
        for (var written = 0; written < wanted; written++)
        {
            AddLine(phrases[breaks[written]], phrases[breaks[written + 1]]);
        }
    }

    /// <summary>
    /// How well a reader rests before this letter: at the end of a sentence, less after a comma, badly between a word and what it
    /// describes. Lines may be so much more uneven for it, in squares of the full width.
    /// </summary>
    private float Rest(int next)
    {
        while (next > 0 && LineRules.IsSpace(letters[next - 1].Character))
        {
            next--;
        }

        return next == 0 ? 0 : letters[next - 1].Character switch
        {
            '。' or '！' or '？' or '!' or '?' => 0.12f,
            '、' or '，' => 0.06f,
            'の' or 'な' => -0.12f,
            _ => 0,
        };
    }

    /// <summary>Where the line ends and where the next one begins; beyond the last letter when there is none.</summary>
    private int FindEnd(int start, float limit, out int next)
    {
        float width = 0, phraseWidth = 0, anywhereWidth = 0;
        int phrase = -1, anywhere = -1, within = -1, mark = -1;
        for (var i = start; i < letterCount; i++)
        {
            ref readonly var letter = ref letters[i];
            if (letter.Character == '\n')
            {
                next = i + 1;
                return i;
            }

            if (i > start && LineRules.CanBreakBetween(letters[i - 1].Character, letter.Character))
            {
                var before = letters[i - 1].Character;
                if (LineRules.IsSpace(before) || hasPhrases && LineRules.EndsPhrase(before))
                {
                    (phrase, phraseWidth) = (i, width);
                }
                else if (LineRules.IsWithinWord(before, letter.Character))
                {
                    within = i;
                }
                else
                {
                    (anywhere, anywhereWidth) = (i, width);
                    mark = LineRules.EndsPhrase(before) && width >= limit * FullEnough ? i : mark;
                }
            }

            width += Width(letter);
            // Spaces at the end hang over.
            if (width <= limit || LineRules.IsSpace(letter.Character))
            {
                continue;
            }

            if (within > anywhere && anywhereWidth < limit * FullEnough)
            {
                anywhere = within;
            }

            next = phrase > anywhere || phraseWidth >= limit * FullEnough || (phrase > start && FitsWhole(phrase, limit)) ? phrase : FillLastLine(start, anywhere, mark);
            if (next <= start)
            {
                next = Math.Max(i, start + 1);
            }

            while (next < letterCount && next > start + 1 && LineRules.Joins(letters[next].Character))
            {
                next--;
            }

            return next;
        }

        next = letterCount + 1;
        return letterCount;
    }

    /// <summary>The phrase that begins there needs no break of its own.</summary>
    private bool FitsWhole(int start, float limit)
    {
        var width = 0f;
        for (var i = start; i < letterCount && letters[i].Character != '\n' && !LineRules.IsSpace(letters[i].Character); i++)
        {
            width += Width(letters[i]);
        }

        return width <= limit;
    }

    /// <summary>Breaks earlier where only one or two letters would be left for the last line: after a mark, or else so that a word is left.</summary>
    private int FillLastLine(int start, int next, int mark)
    {
        var left = 0;
        for (var i = next; i >= 0 && i < letterCount && letters[i].Character != '\n' && left < FewestLast; i++)
        {
            left += Rune.IsPunctuation(new Rune(letters[i].Character)) ? 0 : 1;
        }

        if (left is 0 or >= FewestLast || next - start < LongLine)
        {
            return next;
        }

        for (var earlier = mark > start ? mark : next - FewestLast + left; earlier < next; earlier++)
        {
            var (before, after) = (letters[earlier - 1].Character, letters[earlier].Character);
            if (LineRules.CanBreakBetween(before, after) && !LineRules.IsWithinWord(before, after))
            {
                return earlier;
            }
        }

        return next;
    }

    private void AddLine(int start, int end)
    {
        while (end > start && LineRules.IsSpace(letters[end - 1].Character) && (format.Wraps || format.Align is not TextAlign.Left))
        {
            end--;
        }

        if (LineCount == lines.Length)
        {
            Array.Resize(ref lines, LineCount * 2);
        }

        var width = 0f;
        for (var i = start; i < end; i++)
        {
            letters[i].X = width;
            width += Width(letters[i]);
        }

        if (end > start)
        {
            width -= format.Spacing * Scale;
        }

        lines[LineCount++] = new Line { Start = start, End = end, Width = width };
    }

    // ---- Too little room

    private bool Fits => LineCount <= RoomForLines && (format.Width <= 0 || WidestLine <= format.Width + 0.01f);

    private int RoomForLines => format.Height > 0 ? Math.Max(1, (int)(format.Height / LineStep + 0.01f)) : int.MaxValue;

    private float WidestLine
    {
        get
        {
            var widest = 0f;
            for (var i = 0; i < LineCount; i++)
            {
                widest = MathF.Max(widest, lines[i].Width);
            }

            return widest;
        }
    }

    private void Cut()
    {
        if (Fits)
        {
            return;
        }

        var hasMore = LineCount > RoomForLines;
        LineCount = Math.Min(LineCount, RoomForLines);
        for (var i = 0; i < LineCount; i++)
        {
            var isLast = hasMore && i == LineCount - 1;
            if (isLast || format.Width > 0 && lines[i].Width > format.Width + 0.01f)
            {
                Cut(ref lines[i], isLast);
            }
        }

        IsCut = true;
    }

    private void Cut(ref Line line, bool hasMore)
    {
        var limit = format.Width > 0 ? format.Width + 0.01f : float.PositiveInfinity;
        var dots = default(Letter);
        if (format.Fit is not TextFit.Cut)
        {
            (dots.Character, dots.Look) = ('…', line.End > line.Start ? letters[line.End - 1].Look : new Markup.Look { Scale = 1 });
            (dots.Face, dots.Glyph) = format.Font.Letter('…');
            dots.Advance = dots.Face.Advance(dots.Glyph);
            limit -= Width(dots);
        }

        var end = line.End;
        while (end > line.Start && letters[end - 1].X + Width(letters[end - 1]) > limit)
        {
            end--;
        }

        if (dots.Face is not null && (hasMore || end < line.End))
        {
            dots.X = end > line.Start ? letters[end - 1].X + Width(letters[end - 1]) : 0;
            // The dots need a place among the letters: that of the first one left out, or of the break that ended the line.
            if (end == letterCount)
            {
                Add('…', textLength, dots.Look);
            }

            dots.Source = letters[end].Source;
            letters[end++] = dots;
        }

        line.End = end;
        line.Width = end > line.Start ? letters[end - 1].X + Width(letters[end - 1]) : 0;
    }

    private void Measure() => Size = new Vector2(WidestLine, LineCount * LineStep);

    private float LineStart(in Line line) => format.Align switch
    {
        TextAlign.Center => (BoxWidth - line.Width) / 2,
        TextAlign.Right => BoxWidth - line.Width,
        _ => 0,
    };

    // ---- For text inputs

    /// <summary>Where a cursor before a character of the text stands: its upper end.</summary>
    public Vector2 CursorAt(int index)
    {
        for (var i = 0; i < LineCount; i++)
        {
            ref readonly var line = ref lines[i];
            for (var l = line.Start; l < line.End; l++)
            {
                if (letters[l].Source >= index)
                {
                    return new Vector2(LineStart(line) + letters[l].X, -i * LineStep);
                }
            }

            var next = line.End < letterCount ? letters[line.End].Source : textLength;
            if (index <= next || i == LineCount - 1)
            {
                return new Vector2(LineStart(line) + line.Width, -i * LineStep);
            }
        }

        return Vector2.Zero;
    }

    /// <summary>The character of the text before which a cursor put at a point belongs.</summary>
    public int IndexAt(Vector2 point)
    {
        if (LineCount == 0)
        {
            return 0;
        }

        ref readonly var line = ref lines[Math.Clamp((int)(-point.Y / LineStep), 0, LineCount - 1)];
        var x = point.X - LineStart(line);
        for (var i = line.Start; i < line.End; i++)
        {
            if (x < letters[i].X + Width(letters[i]) / 2)
            {
                return letters[i].Source;
            }
        }

        return line.End < letterCount ? letters[line.End].Source : textLength;
    }

    // ---- Drawing

    /// <summary>What letters are drawn with: their corners are moved to whole pixels, which keeps them sharp.</summary>
    public static Material Material => field ??= new Material(Shader.Find("Text/Default")!, "Text-Default");

    /// <summary>
    /// Adds the letters' shapes, rims and shadows first. <paramref name="place"/> brings the text's own space to where the
    /// shapes live; <paramref name="pixelsPerUnit"/> is the size at which the text will show.
    /// </summary>
    public void Draw(IShapes shapes, in Matrix3x2 place, float pixelsPerUnit, in TextLook look, Material? material = null)
    {
        material ??= Material;
        switch (look.Effect)
        {
            case TextEffect.Outline when look.Rim > 0:
                Draw(shapes, place, pixelsPerUnit, look.EffectColor * new Color(1, 1, 1, look.Color.A), material, look.Rim * Scale, isEffect: true);
                break;
            case TextEffect.Shadow:
                var shifted = Matrix3x2.CreateTranslation(look.ShadowOffset * Scale) * place;
                Draw(shapes, shifted, pixelsPerUnit, look.EffectColor * new Color(1, 1, 1, look.Color.A), material, 0, isEffect: true);
                break;
        }

        Draw(shapes, place, pixelsPerUnit, look.Color, material, 0, isEffect: false);
    }

    private void Draw(IShapes shapes, in Matrix3x2 place, float pixelsPerUnit, Color color, Material material, float rim, bool isEffect)
    {
        var packed = color.Packed;
        for (var i = 0; i < LineCount; i++)
        {
            ref readonly var line = ref lines[i];
            var (left, baseline) = (LineStart(line), -(i + 0.5f) * LineStep - Middle * format.Size * Scale);
            for (var l = line.Start; l < line.End; l++)
            {
                ref readonly var letter = ref letters[l];
                if (letter.Face is null)
                {
                    continue;
                }

                var wanted = format.Size * letter.Look.Scale * Scale * pixelsPerUnit;
                var glyph = GlyphCache.Get(letter.Face, letter.Glyph, wanted, rim * pixelsPerUnit, letter.Look.Style);
                if (glyph.Page is not { } page)
                {
                    continue;
                }
                // Huge and tiny letters are drawn at the nearest size there is.
                var unit = wanted / GlyphCache.Step(wanted) / pixelsPerUnit;
                if (MathF.Abs(unit * pixelsPerUnit - 1) < 0.03f)
                {
                    unit = 1 / pixelsPerUnit;
                }

                var x = left + letter.X + glyph.Left * unit;
                var y = baseline + glyph.Top * unit;
                var own = glyph.IsColored ? new Color(1, 1, 1, color.A).Packed : letter.Look.Color == 0 || isEffect ? packed : letter.Look.Color & 0xFFFFFF | (uint)((letter.Look.Color >> 24) * color.A + 0.5f) << 24;
                shapes.Use(material, page).AddQuad(place, new Box(x, y - glyph.Height * unit, x + glyph.Width * unit, y), glyph.Place, own);
            }
        }
    }
}
