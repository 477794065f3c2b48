using Marrowby.Engine;

namespace Marrowby;

/// <summary>The family's house. Signs above it tell who waits for an answer; a tap shows who lives there.</summary>
public class MyHouseFacility : RankUpFacilityBase
{
    /// <summary>Seconds between looks at who waits.</summary>
    private const float lookSeconds = 1;

    /// <summary>Below so many the family should grow.</summary>
    private const int fewWorkers = 5;

    [Authored("Somebody has proposed.")]
    private SceneObject marriageOfferIcon = null!;

    [Authored("Somebody of the family can't decide on a proposal.")]
    private SceneObject agonyIcon = null!;

    [Authored("The butler has found somebody to bring.")]
    private SceneObject bringFriendIcon = null!;

    private float untilLook;

    public override bool HasDoor => true;

    public override ComStatus GetArrivalCommand(AvatarControl control) => ComStatus.EnterMyHouse;

    /// <summary>Strangers are not let in. At home the butler first explains what is new about the family.</summary>
    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (isHome && !TutorialManager.InTutorial)
        {
            Explain(0);
        }
        else if (isHome || !SceneContext.IsWatcher)
        {
            OpenAvatarListWindow();
        }
    }

    private static void OpenAvatarListWindow() => UIManager.Instance.PresentUI<AvatarListWindow>();

    /// <summary>Each explanation is looked at when the one before it has been read.</summary>
    private static void Explain(int step)
    {
        var workers = AvatarManager.Instance.Workers.Count;
        (SupplementalTutorialModel.Categories Category, bool IsDue)[] steps =
        [
            (SupplementalTutorialModel.Categories.MyHouseTap, true),
            (SupplementalTutorialModel.Categories.GetAdoptive, workers < fewWorkers),
            (SupplementalTutorialModel.Categories.AvatarInventoryOver, workers >= Game.User.HouseCapacityWithBonus),
            (SupplementalTutorialModel.Categories.AvatarPregnancy, AvatarManager.Instance.Unworkers.Count > 0),
            (SupplementalTutorialModel.Categories.BringFriend, Game.User.NpcSpouseSchedules.Exists(static schedule => schedule.IsVisible)),
        ];
        if (step == steps.Length)
        {
            OpenAvatarListWindow();
        }
        else
        {
            TutorialManager.Instance.Insert(steps[step].Category, () => Explain(step + 1), steps[step].IsDue);
        }
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        untilLook -= FrameClock.Delta;
        if (untilLook > 0 || !SceneContext.IsHome)
        {
            return;
        }

        untilLook = lookSeconds;
        var (isOffered, isInAgony) = (false, false);
        foreach (var proposal in Game.User.Proposals.Received)
        {
            if (Game.User.Avatars.FindByID(proposal.toAvatarId) is not null)
            {
                isOffered |= proposal.Pending;
                isInAgony |= proposal.Hesitant;
            }
        }

        marriageOfferIcon.SetActive(isOffered);
        agonyIcon.SetActive(isInAgony);
        bringFriendIcon.SetActive(Game.User.NpcSpouseSchedules.Exists(static schedule => schedule.IsVisible));
    }
}
