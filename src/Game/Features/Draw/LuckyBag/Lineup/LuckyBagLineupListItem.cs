using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A costume with a picture for each of its colours.</summary>
public class LuckyBagLineupListItem : Component
{
    [Authored]
    private Prefab iconPrefab = null!;

    [Authored]
    private CostumeNameLine nameLine = null!;

    [Authored]
    private Grid grid = null!;

    /// <param name="mstCostumeId">Throws when there is no such costume.</param>
    /// <param name="onIconTap">Also gets the picture that was tapped.</param>
    public void Initialize(int mstCostumeId, Action<MstCostume, MstCostumeColor, SceneObject> onIconTap)
    {
        var mstCostume = Game.Mst.Costumes.FetchById(mstCostumeId);
        nameLine.Show(mstCostume);
        Util.DeleteAllChildren(grid.Object);
        foreach (var color in mstCostume.Colors)
        {
            var icon = iconPrefab.InstantiateTo<InventoryCostumeItem>(grid.Object);
            icon.Initialize(new CostumeItemModel(mstCostume), color);
            icon.EnabledAmountLabel = false;
            icon.onTap = _ => onIconTap(mstCostume, color, icon.Object);
        }

        grid.Reposition();
    }
}
