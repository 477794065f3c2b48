namespace Marrowby.ContentBuilder.People;

/// <summary>The colours that costumes are dyed in. The place in the list, counted from 1, is the colour's number in its table.</summary>
public static class CostumeColours
{
    private const string Cream = "#FFF1D6", White = "#FDFBF6", Gold = "#F7C948";

    public static readonly IReadOnlyList<CostumeColor> All =
    [
        new("#4F7FC0", Cream, "#D9583F"), // blue
        new("#D9583F", Cream, Gold), // red
        new("#6FB04A", Cream, "#7A4A2B"), // green
        new(Gold, Cream, "#4F7FC0"), // yellow
        new("#8A63B8", Cream, "#F6A6B8"), // purple
        new("#F6A6B8", White, "#8A63B8"), // pink
        new("#5FA8A0", Cream, "#E8884A"), // teal
        new("#C4552D", Cream, "#5FA8A0"), // rust
        new("#7A4A2B", Cream, "#6FB04A"), // brown
        new(Cream, White, "#4F7FC0"), // cream
        new("#3D2F45", "#F3E3D0", "#D9583F"), // plum
        new("#E8884A", Cream, "#6FB04A"), // orange
        new("#CFC7D6", White, "#8A63B8"), // silver
    ];
}
