namespace Marrowby.ContentBuilder.Sound;

/// <summary>The recipe of one sound effect. Times are in milliseconds.</summary>
public sealed record Effect(string Name)
{
    /// <summary>The length of the finished sound; what still rings then is faded out.</summary>
    public double Length { get; init; } = 200;

    /// <summary>Decibels below full scale; lower it for sounds that come in dozens.</summary>
    public double Peak { get; init; } = -3;

    /// <summary>The length of an eighth note.</summary>
    public double Step { get; init; } = 60;

    public string Room { get; init; } = "parlour";
    public bool Loops { get; init; }
    public List<Layer> Layers { get; } = [];
}

/// <summary>One of the sounds in an effect: notes of an instrument, a swish of air or a gliding tone.</summary>
public sealed record Layer(string Source, string Notes)
{
    public double At { get; init; }

    /// <summary>Its peak against the other layers, in decibels.</summary>
    public double Volume { get; init; }

    public double Place { get; init; }

    /// <summary>For swish and glide: frequencies at the start and the end, and the time between them.</summary>
    public double From { get; init; } = 1000;
    public double To { get; init; } = 1000;
    public double Lasting { get; init; } = 150;

    /// <summary>When above 0, the notes are thrown down this many times at random, within <see cref="Lasting"/>.</summary>
    public int Scatter { get; init; }
}
