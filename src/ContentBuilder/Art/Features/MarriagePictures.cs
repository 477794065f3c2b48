using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>Items that the screens about marrying show whether the player has them or not.</summary>
public static class MarriagePictures
{
    public static IEnumerable<AtlasPicture> All() =>
    [
        IconPictures.Item("Marriage/ring", Icon.PlainRing),
        IconPictures.Item("Marriage/better-ring", ItemCatalog.Find("dreamboat_ring")),
        IconPictures.Item("Marriage/ticket", ItemCatalog.Find("roulette_ticket")),
    ];
}
