using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Does ahead, a little in each frame of the title, what every way into the town needs. Whatever isn't done when the player taps
/// is done when it is wanted.
/// </summary>
public static class TownPreparation
{
    private static readonly string[] pictures = ["Scene/Loading", "Field/Animal/Hen/Walk-0", "Ui/leaf-ring"];

    /// <summary>The small prints of the people who work in every town, and of what they carry.</summary>
    private static readonly string[] people =
        ["Figures/Things_field", "AvatarAtlasHolder/MaidAtlas_field", "AvatarAtlasHolder/ButlerAtlas_field", "AvatarAtlasHolder/MaronAtlas_field", "AvatarAtlasHolder/CaronAtlas_field"];

    /// <summary>In the order in which the way needs them. Those that take no time are missing.</summary>
    private static readonly string[] templates =
    [
        "BlackScreen", "LoadingTipsView", "ScenesLoading", "IngameUIRoot", "IngameScene", "ScreenLockIcon", "LoadingIcon",
        "BroadleafTree", "Stone", "Prefabs/Construction/shopMock4x4", "Prefabs/RankFacility/1/Nursery_1", "PatternShip", "Untapped00",
        "Untapped07", "Prefabs/Event/RankingBoard", "Prefabs/Event/TradeHarbor", "Prefabs/Event/BalloonPort", "Roulette", "SlotMachine",
        "LuckyBagShop", "Garapon", "VideoRewardMushroom", "Prefabs/Event/CostumeDonation", "Prefabs/TradeShip/TradeShip01",
        "FacilityReapUI", "Shop", "TradePanel", "FieldAvatar", "FishingBoat", "OrderTruck", "Chicken", "PlowFieldSlot",
        "Prefabs/Event/Balloon", "AvatarNamePlate", "BalloonSummaryView",
    ];

    private static int next;

    /// <summary>The picture behind the loading bar.</summary>
    private static Sprite? loading;

    /// <summary>What is worked out ahead, by name.</summary>
    public static IReadOnlyList<string> Templates => templates;

    /// <summary>Begins with what workers can do.</summary>
    public static void Begin()
    {
        if (!ShippedContent.IsComplete)
        {
            return;
        }

        Resources.DecodeAhead<Sprite>(pictures);
        Resources.DecodeAhead<BindAsset>(people);
        loading = Resources.Load<Sprite>(pictures[0]);
        FieldPictures.FetchLand();
        Task.Run(static () => JsonStreamDeserializer.Prepare(
            typeof(Data.Env), typeof(Model.Evt), typeof(Data.Opr), typeof(Data.Ag), typeof(Model.Modernize), typeof(List<Data.Announcement>),
            typeof(Data.VisitorBundle), typeof(Data.UniversityCollection), typeof(Data.OrderBundle), typeof(List<ShoppingCartModel>), typeof(TutorLesson)));
    }

    /// <summary>Takes one step on the main thread. Belongs into each frame of the title, so that nothing is let go of again.</summary>
    public static void Step()
    {
        if (!ShippedContent.IsComplete)
        {
            return;
        }

        loading?.KeepReady();
        if (next < templates.Length)
        {
            ShippedContent.Templates.Find(templates[next++]);
        }
        else
        {
            FieldPictures.KeepLandReady();
        }
    }
}
