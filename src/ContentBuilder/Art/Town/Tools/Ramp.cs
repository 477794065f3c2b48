namespace Marrowby.ContentBuilder.Town;

/// <summary>One material's colours, from its deep tone over its base to its sunlit tone.</summary>
public readonly record struct Ramp(SKColor Base, SKColor Deep)
{
    public Ramp(uint colour, uint deep) : this(Hue.Hex(colour), Hue.Hex(deep)) { }

    /// <summary>-1 is the deep tone, 0 the base, +1 the brightest sunlit tone.</summary>
    public SKColor this[float tone] => tone <= 0 ? Hue.Mix(Base, Deep, Math.Min(1, -tone)) : Hue.Sunlit(Base, Math.Min(1, tone));

    /// <summary>This material on a face turned away from the sun.</summary>
    public Ramp Shaded(float k = 0.62f) => new(Hue.Shade(Base, k), Hue.Shade(Deep, k * 0.7f));

    public Ramp Toward(Ramp other, float k) => new(Hue.Mix(Base, other.Base, k), Hue.Mix(Deep, other.Deep, k));

    /// <summary>This material, paler or deeper as a whole.</summary>
    public Ramp Tint(float tone) => new(this[tone], Hue.Mix(Deep, this[tone], 0.25f));
}
