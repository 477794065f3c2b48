namespace Marrowby;

/// <summary>How large the pictures are that a figure is put together from.</summary>
public enum FigurePrint
{
    /// <summary>For those who walk about, and for small figures in screens.</summary>
    Field,

    /// <summary>For cards, of which a window shows many.</summary>
    Card,

    /// <summary>For one or two figures that fill a window.</summary>
    Page,
}

public static class FigurePrints
{
    /// <summary>What the paths of painted pictures end with.</summary>
    public static string Ending(this FigurePrint print) => print == FigurePrint.Field ? "_field" : "";

    /// <summary>How wide and high a texture with all parts may become, in pixels. What doesn't fit is made smaller.</summary>
    public static int LargestSide(this FigurePrint print) => print == FigurePrint.Card ? 1024 : 2048;
}
