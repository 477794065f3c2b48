namespace Marrowby.ContentBuilder.People;

/// <summary>A hair style: the hair that lies on the skull, and tufts over it, the lowest first. All in head space.</summary>
public sealed record Hairdo(SKPath? Cap, params Tuft[] Tufts)
{
    private static readonly Ink ShadowOnSkin = "#A2476B";

    /// <summary>What a hat leaves for the hair: the skull, and everything below the rim.</summary>
    private static readonly SKPath RoomBelowHats = Curve.Closed((2, -214), (62, -200), (100, -156), (110, -124), (134, -96), (210, -30), (240, 80), (200, 220),
        (0, 260), (-200, 220), (-240, 80), (-210, -30), (-132, -96), (-108, -124), (-98, -160), (-58, -200));

    /// <summary>The face without the eyes, which hair does not darken.</summary>
    private static readonly SKPath SkinBelow = Head.Plain
        .Op(Curve.Oval(Eyes.FarX, Eyes.Y, 21, 31), SKPathOp.Difference).Op(Curve.Oval(Eyes.NearX, Eyes.Y, 25, 31), SKPathOp.Difference);

    /// <summary>Off for hair that hangs behind the head.</summary>
    public bool ShadesFace { get; init; } = true;

    /// <summary>What of hair over the forehead is seen from behind, above the head. If not given, it is the tufts that stand up.</summary>
    public Tuft[]? Behind { get; init; }

    /// <summary>Hair over the forehead.</summary>
    public void CutFront(Pattern pattern)
    {
        Cut(pattern, View.Front, 'F');
        if ((Behind ?? Standing()) is { Length: > 0 } tufts)
        {
            BackHair.Hanging(null, tufts).Cut(pattern, View.Back, 'F');
        }
    }

    /// <summary>Tufts that rise from the head and don't hang down to the ears.</summary>
    private Tuft[] Standing()
    {
        var head = BackHair.Skull().Wider(8);
        return [.. Tufts.Where(tuft => tuft.Shape() is var shape && shape.TightBounds.Bottom < -96 && !shape.Op(head, SKPathOp.Difference).IsEmpty).Select(tuft => tuft.Turned(8))];
    }

    public void Cut(Pattern pattern, View view, char position)
    {
        pattern.Add("hair", view, position, Draw);
        if (!Curve.Union([.. Shapes()]).Op(RoomBelowHats, SKPathOp.Difference).IsEmpty)
        {
            pattern.AddShape("hair", Headgear.Pressed, view, position, b => Draw(b, RoomBelowHats));
        }
    }

    public void Draw(Brush b) => Draw(b, null);

    private IEnumerable<SKPath> Shapes() => Tufts.Select(tuft => tuft.Shape()).Concat(Cap is null ? [] : [Cap]);

    private void Draw(Brush b, SKPath? room)
    {
        var hair = Material.Hair;
        SKPath Fit(SKPath shape) => room is null ? shape : shape.Op(room, SKPathOp.Intersect);
        var cap = Cap is null ? null : Fit(Cap);
        var tufts = Tufts.Select(tuft => Fit(tuft.Shape())).ToArray();
        var whole = Curve.Union(cap is null ? tufts : [cap, .. tufts]);
        if (whole.IsEmpty)
        {
            // Even so there is a picture, so that the one with the hidden hair isn't shown.
            b.Fill(Curve.Oval(0, -60, 1, 1), hair.Base.Thin(0));
            return;
        }

        if (ShadesFace)
        {
            b.Inside(SkinBelow, () => b.Fill(whole.Moved(5, 10), ShadowOnSkin.Thin(0.28f), 1.5f));
        }

        b.Outline(hair, whole, 3.4f);
        if (cap is not null)
        {
            b.Volume(hair, cap, 12);
        }

        for (int i = 0; i < tufts.Length; i++)
        {
            Draw(b, Tufts[i], tufts[i]);
        }
    }

    private static void Draw(Brush b, Tuft tuft, SKPath shape)
    {
        var hair = Material.Hair;
        b.Line(shape, hair.Line.Thin(0.5f), 2.4f);
        b.Fill(shape, hair.Base);
        b.Inside(shape, () =>
        {
            b.Fill(Form.Around(shape.Moved(-6, -7)), hair.Shade.Thin(0.9f), 2);
            b.Fill(tuft.Strand(0.3f, 1, 0.35f, 6), hair.Shade.Thin(0.7f));
            b.Fill(tuft.Strand(0.14f, 0.6f, -0.45f, tuft.Width * 0.16f), hair.Light);
            b.Fill(tuft.Strand(0.2f, 0.48f, 0.05f, tuft.Width * 0.1f), hair.Light);
        });
    }
}
