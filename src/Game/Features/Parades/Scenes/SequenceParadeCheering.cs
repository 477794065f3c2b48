/*
 * Plays the march of the troops while the player cheers through a panel. Flow suspends the ingame
 * panel, lets the camera follow the troops, and then runs the opening, the march and the clean-up
 * in turn. The march ends once the troops have passed and the cheer panel may be closed.
 * Initialize must supply both handlers before the flow starts.
 */
using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The troops march off to music, and the player makes the members cheer.</summary>
public class SequenceParadeCheering : SequenceBase
{
    private const float zoom = 80;
    private const string music = "Sounds/BGM/KING_PARADE";

    private static readonly Vector3 panelPlace = new(0, -100, 0);
    private ParadeTroopsHandler troopsHandler = null!;
    private ParadeMembersController membersController = null!;

    public void Initialize(ParadeTroopsHandler troopsHandler, ParadeMembersController membersController) =>
        (this.troopsHandler, this.membersController) = (troopsHandler, membersController);

    protected override IEnumerator Flow()
    {
        var troops = troopsHandler.Troops;
        IngameController.IngamePanel!.Suspend(true);
        // The camera aims at the front of the troops, not at their position: with a position of
        // (10, 5) and a front point of (14, 7) the offset is (4, 2, 0).
        IngameCamera.Instance.ToFollowCamera(new FollowCamera.Target(troops.Object, new Vector3(troops.FrontPoint - troops.Position, 0)), zoom);
        yield return PrepareCheering();
        yield return ParadeMarchAndCheering();
        CleanUpCheering();
        yield return 0.5f;
    }

    private static void HoldCamera() => IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Fixed, clearDrag: true);

    /// <summary>
    /// Undoes what Flow set up: the camera stops following, the suspended panel opens again and the
    /// parade music ends.
    /// </summary>
    private static void CleanUpCheering()
    {
        HoldCamera();
        IngameController.IngamePanel!.Open();
        BgmManager.Instance.Stop();
    }

    private IEnumerator PrepareCheering()
    {
        BgmManager.Instance.Stop();
        // Loaded ahead of the two waits, so the music is asked for about 2 seconds (0.5 + 1.5)
        // before it is played, after the jingle.
        BgmManager.Instance.LoadBgm(music);
        yield return new WaitForSeconds(0.5f);
        troopsHandler.ClearIcon();
        SharedPrefab.Find("ParadeStart")!.InstantiateTo(UIManager.Instance.Camera.Object);
        SoundManager.Instance.PlaySoundImmediate("jingle_parade_start");
        yield return new WaitForSeconds(1.5f);
        BgmManager.Instance.Play(music, fade: false);
    }

    private IEnumerator ParadeMarchAndCheering()
    {
        var noble = Game.User.ParadeBundle.Parade!.CurrentNoble!;
        noble.StartCheer();
        membersController.PrepareCheering(noble);
        var panel = UIManager.Instance.GenerateUI<ParadeCheerPanel>();
        panel.Object.LocalPosition = panelPlace;
        panel.Initialize();
        panel.Open();
        var passed = false;
        // The first callback fixes the camera in place; the second sets the flag that the wait
        // below looks at. Without it the scene would not go on.
        troopsHandler.Exit(HoldCamera, () => passed = true, cheering: true);

        yield return new WaitUntil(() => passed);
        membersController.ResetCheering();
        // The members stop cheering as soon as the troops are past, but the panel stays until it
        // reports that it can be closed.
        yield return new WaitUntil(panel.IsClosable);
        panel.Close();
    }
}
