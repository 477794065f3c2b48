using System.Collections;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

// What is explained once, when the player meets it first.
public partial class TutorialManager
{
    private static readonly WaitForSeconds lastLook = new(1);

    private IDisposable? stateSubscription;

    /// <summary>The town is being rearranged.</summary>
    private bool layoutState;

    /// <summary>Explanations in a row may be shown.</summary>
    public bool ActiveSupplemental { get; set; } = true;

    /// <summary>None when there is nothing to explain about it.</summary>
    public SupplementalTutorial? FindSupplementalTutorial(SupplementalTutorialModel.Categories category) =>
        data.supplements.Find(supplement => supplement.category == category);

    /// <summary>Whether the player has seen it.</summary>
    public bool IsShowed(SupplementalTutorialModel.Categories category) => FindSupplementalTutorial(category) is { IsIncompleted: false };

    /// <summary>
    /// Explains it if the player hasn't seen that yet, and calls back afterwards. Otherwise, and while the extra condition doesn't
    /// hold, it calls back at once.
    /// </summary>
    public void Insert(SupplementalTutorialModel.Categories category, Action? callback, bool extraTerm)
    {
        if (extraTerm && FindSupplementalTutorial(category) is { } supplement)
        {
            supplement.OnCompleted = callback;
            if (supplement.EnterTutorial())
            {
                return;
            }
        }

        callback?.Invoke();
    }

    /// <summary>Explains one after the other what the player hasn't seen yet. It ends with the scene, because its places do.</summary>
    public void ShowInOrderSupplementalTutorial(List<SupplementalTutorialModel.Categories> categories, Action? allFinish) =>
        SceneController.Current.StartRoutine(ShowInOrder(categories, allFinish));

    /// <summary>Explanations would be in the way now.</summary>
    public bool WaitShow() => !ActiveSupplemental || layoutState || IngameController.Layout?.EditTarget is not null;

    /// <summary>What the player has seen, in the order in which it is offered to be read again.</summary>
    public List<SupplementalTutorialModel> GetSortedSupplementalTutorialModels() =>
        [.. Game.User.supplementalTutorials.OrderBy(model => FindSupplementalTutorial(model.category)?.sortPriority ?? int.MaxValue)];

    private void InitializeSupplemental(UserModel user)
    {
        foreach (var supplement in data.supplements)
        {
            supplement.Model = user.supplementalTutorials.Find(model => model.category == supplement.category);
        }

        layoutState = false;
        ActiveSupplemental = true;
        stateSubscription?.Dispose();
        stateSubscription = IngameController.Instance is null ? null
            : IngameController.ReactiveState.Subscribe(state => layoutState = state == IngameController.SceneState.State.LayoutEdit);
    }

    private IEnumerator ShowInOrder(List<SupplementalTutorialModel.Categories> categories, Action? allFinish)
    {
        while (WaitShow())
        {
            yield return null;
        }

        foreach (var category in categories)
        {
            if (FindSupplementalTutorial(category) is not { IsIncompleted: true })
            {
                continue;
            }

            if (SupplementalTutorialModel.CATEGORY_ACTION_DIC.ContainsKey(category))
            {
                yield return ChaseCamera(category);
            }

            yield return SequenceBase.Await(done => Insert(category, done, extraTerm: true));
            foreach (var feature in TownFeature.All)
            {
                feature.OnTaught(category);
            }
        }

        allFinish?.Invoke();
    }

    /// <summary>Leads the camera to what is new, and leaves the player a moment to see it.</summary>
    private static IEnumerator ChaseCamera(SupplementalTutorialModel.Categories category)
    {
        // The maid comes up the road from the crossing.
        var places = FarmRoot.FixedObjects;
        FieldObject? target = category == SupplementalTutorialModel.Categories.University
            ? FacilityManager.Instance.Find(static facility => facility.Category == FacilityCategory.University)
            : AvatarManager.NpcAvatars.CallAvatar(DummyType.Maid, (places.Junction + places.SchoolRoad) / 2, immediate: false, places.Junction);
        if (target is null)
        {
            yield break;
        }

        var arrived = false;
        using var watched = SceneController.Current.LockInputWhile(SceneController.Current);
        UIManager.Instance.CloseAllUI();
        IngameCamera.Instance.ToFollowCamera(new FollowCamera.Target(target.Object, default), () => arrived = true);
        while (!arrived || target is AvatarControl { ComStatus: ComStatus.GotoWalk })
        {
            yield return null;
        }

        yield return lastLook;
    }
}
