/*
 * Looks through the received proposals about once a second while the player is at home, and sets
 * three signs from what it finds; elsewhere the signs are left as they are. A tap opens the list
 * of avatars, except for a watcher away from home.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The family's house. Signs above it tell who waits for an answer; a tap shows who lives there.</summary>
public class MyHouseFacility : RankUpFacilityBase
{
    /// <summary>Seconds between looks at who waits.</summary>
    private const float lookSeconds = 1;

    [Authored("Somebody has proposed.")]
    private SceneObject marriageOfferIcon = null!;

    [Authored("Somebody of the family can't decide on a proposal.")]
    private SceneObject agonyIcon = null!;

    [Authored("The butler has found somebody to bring.")]
    private SceneObject bringFriendIcon = null!;

    private float untilLook;

    public override bool HasDoor => true;

    public override ComStatus GetArrivalCommand(AvatarControl control) => ComStatus.EnterMyHouse;

    /// <summary>Strangers are not let in.</summary>
    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (isHome || !SceneContext.IsWatcher)
        {
            UIManager.Instance.PresentUI<AvatarListWindow>();
        }
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // It starts at zero, so the first update at home looks at once. Away from home it goes on
        // falling, so the first update after coming back looks at once, too.
        untilLook -= FrameClock.Delta;
        if (untilLook > 0 || !SceneContext.IsHome)
        {
            return;
        }

        untilLook = lookSeconds;
        var (isOffered, isInAgony) = (false, false);
        foreach (var proposal in Game.User.Proposals.Received)
        {
            // A proposal to somebody who is no longer among the player's avatars raises no sign.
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
