using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Land that the player hasn't opened yet, in blocks.</summary>
public class UntappedLandController : Component
{
    private const string samplePrefix = "UntappedSample";
    private const string usualTemplate = "Untapped00";

    [Authored("The tile from which the tables count, beginning with 1.")]
    private GridUV baseGrid;

    private List<TappedLandModel> tappedLands = [];

    /// <summary>False while a block is opening; the others can't be touched then.</summary>
    public bool TapOkFlg { get; set; } = true;

    public GridUV BaseGrid => baseGrid;

    /// <summary>The town rank from which land can be opened.</summary>
    public static int ExtensionRequiredRankLevel => Game.Mst.UntappedLandSetting.RequiredRankLevel;

    /// <summary>Covers everything that isn't among the opened blocks.</summary>
    public void Initialize(List<TappedLandModel> models)
    {
        tappedLands = models;
        foreach (var mst in Game.Mst.UntappedLands)
        {
            if (IsOpen(mst.Id))
            {
                continue;
            }

            if (ShippedContent.Templates.Find(TemplateOf(mst.PrefabName)) is not { } template)
            {
                Log.Error($"There is no template for the land '{mst.PrefabName}'.");
                continue;
            }

            var block = FarmRoot.Instance.Instantiate<UntappedLandBlock>(template);
            block.Initialize(mst);
            block.SetGridPoint(mst.StartUv + baseGrid - GridUV.one);
            FarmRoot.Instance.Put(block);
            CoverObstacles(block, isCovered: true);
        }
    }

    /// <summary>Whether the block could be opened now: it needs an open neighbour, unless the tables open it from the start.</summary>
    public bool IsTapped(UntappedLandBlock targetLand) =>
        targetLand.MstUntappedLand.Initial || Array.Exists(targetLand.MstUntappedLand.AdjoinIds, IsOpen);

    /// <summary>Opens a block for the materials that it takes.</summary>
    public void Tapped(UntappedLandBlock targetLand)
    {
        TappedLandModel.Create(targetLand.MstUntappedLand.Id);
        UpdateTappedLand(targetLand);
    }

    /// <summary>Opens a block with crystals for missing materials. They are deducted when the server has agreed.</summary>
    public void TappedWithUseCrystal(UntappedLandBlock targetLand, int needCrystal, Action<int, Vector3> applyMethod)
    {
        TappedLandModel.CreateByCrystal(targetLand.MstUntappedLand.Id).Done(_ => applyMethod(needCrystal, Vector3.Zero));
        UpdateTappedLand(targetLand);
    }

    /// <summary>The land is the player's at once; its woods are still seen to go.</summary>
    private void UpdateTappedLand(UntappedLandBlock targetLand)
    {
        var mst = targetLand.MstUntappedLand;
        CoverObstacles(targetLand, isCovered: false);
        FarmRoot.Instance.Remove(targetLand);
        tappedLands.Add(new TappedLandModel(new Data.TappedLand { landId = mst.Id }));
        foreach (var required in Game.Mst.UntappedLandSetting.RequiredItems)
        {
            Game.User.Items.FindByMstID(required.MstItemId).DecreaseAmount(mst.ExpansionIngredientAmount(required.Amount));
        }
    }

    private static string TemplateOf(string? sample) =>
        sample is not null && sample.StartsWith(samplePrefix, StringComparison.Ordinal) && sample[samplePrefix.Length..] is ['0', >= '0' and <= '7'] number
            ? "Untapped" + number
            : usualTemplate;

    private static void CoverObstacles(UntappedLandBlock block, bool isCovered)
    {
        foreach (var uv in block.GetUVList())
        {
            foreach (var obstacle in FarmRoot.Territory.GetAttribute(uv)?.CollectObject<ObstacleObject>() ?? [])
            {
                obstacle.SetCovered(isCovered);
            }
        }
    }

    private bool IsOpen(int landId) => tappedLands.Exists(land => land.LandId == landId);
}
