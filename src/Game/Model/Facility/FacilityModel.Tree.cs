#nullable disable // What an answer leaves out stays null.

using Api;
using Newtonsoft.Json;
using R3;

namespace Marrowby;

// Withered trees are felled, by their owner or by a friend. If another player was quicker, the server's refusal names that player.
public partial class FacilityModel
{
    public void ChopDown(Action onSuccess, Action<Data.ChopDownConflict> onConflict) => Fell(TreeApi.ChopDown(this), onSuccess, onConflict);

    public void ChopDownAlchemize(Action onSuccess, Action<Data.ChopDownConflict> onConflict) =>
        Fell(TreeApi.ChopDownWithAlchemize(this), onSuccess, onConflict);

    /// <summary>In another player's town, where the stump stays.</summary>
    public void NeighborChopDown(int userId, Action onSuccess, Action<Data.ChopDownConflict> onConflict) =>
        Fell(NeighborApi.ChopDown(this, userId).Done(_ => activated = false), onSuccess, onConflict);

    public void NeighborChopDownWithAlchemize(int userId, Action onSuccess, Action<Data.ChopDownConflict> onConflict) =>
        Fell(NeighborApi.ChopDownWithAlchemize(this, userId).Done(_ => activated = false), onSuccess, onConflict);

    public Promise<Unit> CollectTree() => TreeApi.Collect(this);

    public Promise<Unit> ForceRipen() => TreeApi.ForceRipen(this).Done(_ => slots.ForEach(static slot => slot.TreeChopTime()));

    private void Fell(Promise<Unit> request, Action onSuccess, Action<Data.ChopDownConflict> onConflict) => request
        .Done(_ => onSuccess?.Invoke())
        .Conflict(message =>
        {
            activated = false;
            onConflict?.Invoke(JsonConvert.DeserializeObject<Data.ChopDownConflict>(message));
        });
}
