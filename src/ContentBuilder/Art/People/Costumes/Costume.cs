namespace Marrowby.ContentBuilder.People;

/// <summary>Something to wear. It adds its drawings to the pieces of a figure; what is cut later lies on top.</summary>
public interface IGarment
{
    void Cut(Pattern pattern, Build build);
}

/// <summary>Garments from the skin outward.</summary>
public sealed record Costume(params IGarment[] Garments)
{
    /// <summary>How the floating pieces of a moving costume travel; it plays beside the animation of the figure.</summary>
    public Clip? Motion { get; init; }

    public void Cut(Pattern pattern, Build build)
    {
        foreach (var garment in Garments)
        {
            garment.Cut(pattern, build);
        }
    }
}

/// <summary>One of the colours in which a costume exists.</summary>
public sealed record CostumeColor(Ramp Main, Ramp Trim, Ramp Accent);
