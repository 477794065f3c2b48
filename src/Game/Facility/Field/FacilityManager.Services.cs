using Marrowby.Engine;
using Model;

namespace Marrowby;

// What concerns the facilities of the whole town.
public partial class FacilityManager
{
    /// <summary>Friends who have felled the player's trees.</summary>
    private readonly List<ChopperModel> choppers = [];

    /// <summary>Shows what they have felled.</summary>
    public void InitializeChoppers(List<ChopperModel> models)
    {
        var trees = FindAll<TreeFacility>();
        choppers.Clear();
        choppers.AddRange(models);
        foreach (var chopper in models)
        {
            if (trees.Find(tree => tree.Model.id == chopper.FacilityId) is { } tree)
            {
                tree.Model.activated = false;
                tree.ChangeFelledTree(chopper.ChopperNickname);
            }
        }
    }

    /// <summary>There may be new ones.</summary>
    public void UpdateChoppers() => ChopperModel.All().Done(InitializeChoppers).AddTo(this);

    public ChopperModel? FindChopper(int facilityId) => choppers.Find(chopper => chopper.FacilityId == facilityId);
}
