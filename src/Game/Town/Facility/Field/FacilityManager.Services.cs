using System.Collections;
using Marrowby.Engine;
using Model;

namespace Marrowby;

// What concerns the facilities of the whole town.
public partial class FacilityManager
{
    private static readonly WaitForSeconds betweenGames = new(180);

    /// <summary>Friends who have felled the player's trees.</summary>
    private readonly List<ChopperModel> choppers = [];

    /// <summary>The player looks at the town.</summary>
    private bool isWatched = true;

    /// <summary>From now on an avatar goes to play every three minutes.</summary>
    public void StartPollingActionDecoration() => StartRoutine(nameof(PollingAcitonDecorationRoutine));

    public void StopPollingActionDecoration() => StopRoutine(nameof(PollingAcitonDecorationRoutine));

    /// <summary>The player's town has risen.</summary>
    public void NoticeRankLevelUp(int beforeRankLevel, int currentRankLevel)
    {
        foreach (var facility in FindAll<FacilityBase>(static facility => facility.IsCallChangeRankLevel()))
        {
            facility.OnChangeRankLevel(beforeRankLevel, currentRankLevel);
        }
    }

    /// <summary>The player leaves the town.</summary>
    public void BeforeSceneMove() => StopPollingActionDecoration();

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

    protected override void OnUpdate() => FollowPlayer(Platform.Notifications.HasFocus);

    protected override void OnApplicationPause(bool paused) => FollowPlayer(!paused);

    /// <summary>A player who turns to something else hears what ripens next from then on, whatever stands ripe already.</summary>
    private void FollowPlayer(bool isHere)
    {
        if (isWatched && !isHere && IngameController.Instance is { Loaded: true })
        {
            PlowFieldFacility.SetNotification();
            FindAll<StockFarmFacility>().ForEach(static pen => pen.SetNotification());
        }

        isWatched = isHere;
    }

    private IEnumerator PollingAcitonDecorationRoutine()
    {
        while (true)
        {
            yield return betweenGames;
            var free = FindAll<ActionDecorationFacility>(static decoration => decoration.IsPlayable && !decoration.Model.IsUnseted);
            if (free.Count > 0)
            {
                free[Dice.Range(0, free.Count)].AssignFreeAvatar();
            }
        }
    }
}
