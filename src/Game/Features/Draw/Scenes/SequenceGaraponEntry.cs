/*
 * Plays the scene in which two sisters bring the drum. Initialize must supply the actors and the
 * deferred before Flow runs. Flow then goes in fixed order: the sisters walk in, talk, make the
 * drum appear, and talk once more in a second window. Input is locked while they move and free
 * while they talk, since each line waits for a click. At the end the scene is reported and the
 * deferred resolved, which tells the waiting caller that it is over.
 */
using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using R3;
using Side = Marrowby.NpcTalkWindow.TalkingSide;

namespace Marrowby;

/// <summary>Two sisters come along, like the place, and put up their drum in a puff of smoke.</summary>
public class SequenceGaraponEntry : SequenceBase
{
    /// <summary>
    /// Spoken from top to bottom, one click for each line. The second names no speaker, so the talk
    /// stays with the left side that the first one chose.
    /// </summary>
    private static readonly Line[] arrival =
    [
        new("Message01.Maron", Side.Left, "Find", null),
        new("Message02.Maron", null, "Smile", null),
        new("Message03.Caron", Side.Right, "Idle", "Question"),
        new("Message04.Maron", Side.Left, "Nod", "Idle"),
        new("Message05.Caron", Side.Right, "Idle", null),
        new("Message06.Caron", null, null, "Greeting"),
    ];

    private Deferred<Unit> deferred = null!;
    private Garapon garapon = null!;
    private NpcAvatarControl maron = null!;
    private NpcAvatarControl caron = null!;

    /// <summary>The request that tells the server of the scene; null until the scene is over.</summary>
    public Promise<Unit>? Report { get; private set; }

    public void Initialize(Garapon garapon, NpcAvatarControl maron, NpcAvatarControl caron, Deferred<Unit> deferred) =>
        (this.garapon, this.maron, this.caron, this.deferred) = (garapon, maron, caron, deferred);

    protected override IEnumerator Flow()
    {
        yield return null;
        var scene = SceneController.Current;
        scene.LockInput();
        yield return EntrySisters();
        // The talk that follows moves on by clicks, so with input still locked it could not be
        // read through.
        scene.UnlockInput();
        yield return ShowTalkWindow();
        scene.LockInput();
        yield return AppearGarapon();
        scene.UnlockInput();
        yield return ShowTalkAfterWindow();
        SetShownScenario();
    }

    private static IEnumerator ShowTalkWindow()
    {
        var window = GenerateWindow();
        yield return Open(window);
        Trigger(window, "movein");
        yield return new WaitForSeconds(1);
        foreach (var line in arrival)
        {
            yield return Say(window, line);
        }

        yield return Close(window);
    }

    private static IEnumerator ShowTalkAfterWindow()
    {
        var window = GenerateWindow();
        // The window starts to open before the fade is triggered, and the wait comes only after
        // both, so that the two run together.
        var opened = Open(window);
        Trigger(window, "fadein");
        yield return opened;
        // The line below names no speaker, so no side is switched to, and the name is set here
        // from the left avatar.
        window.SetName(window.LeftControl!.ModelData!.name);
        yield return Say(window, new Line("Message07.Maron", null, "Greeting", "Greeting"));
        yield return Close(window);
    }

    private static NpcTalkWindow GenerateWindow() =>
        NpcTalkWindow.Generate(DummyAvatarModelFactory.Create(DummyType.MaronJumbo, 1), DummyAvatarModelFactory.Create(DummyType.CaronJumbo, 1));

    private static WaitForPromise<Unit> Open(NpcTalkWindow window)
    {
        var appeared = new Deferred<Unit>();
        // Set before Open is called, so that the appearance can't be missed, however soon it
        // comes.
        window.OnAppeared = () => appeared.Resolve(Unit.Default);
        window.Open();
        return appeared.AsYield();
    }

    private static WaitForPromise<Unit> Close(NpcTalkWindow window)
    {
        var gone = new Deferred<Unit>();
        window.OnDisappeared = () => gone.Resolve(Unit.Default);
        Trigger(window, "fadeout");
        window.Close();
        return gone.AsYield();
    }

    private static void Trigger(NpcTalkWindow window, string move)
    {
        // Both sides move together: "movein" triggers "movein_L" and "movein_R".
        window.TriggerWindowAnimation(move + "_L");
        window.TriggerWindowAnimation(move + "_R");
    }

    private static WaitForSignal Say(NpcTalkWindow window, Line line)
    {
        // The key is completed here, so "Message01.Maron" reads the text
        // "Garapon.Scenario.Entry.Message01.Maron".
        window.SetMessage(Localization.Get("Garapon.Scenario.Entry." + line.Key));
        if (line.Speaker is { } side)
        {
            window.SwitchTalkingAvatar(side);
        }

        if (line.Maron is not null)
        {
            window.LeftControl?.Act(line.Maron);
        }

        if (line.Caron is not null)
        {
            window.RightControl?.Act(line.Caron);
        }

        // The line is set at once, but the caller must yield this signal, or the next line would
        // replace it without a click.
        return new WaitForSignal(window.OnViewClicked);
    }

    private IEnumerator EntrySisters()
    {
        // Counts the sisters still on their way. Either may arrive first, and the scene goes on
        // once both callbacks have brought it to 0.
        var walking = 2;
        maron.WalkToTarget(new Vector3(garapon.ScenarioMaronPosition, 0), () => walking--);
        caron.WalkToTarget(new Vector3(garapon.ScenarioCaronPosition, 0), () => walking--);
        while (walking > 0)
        {
            yield return null;
        }

        maron.SetDirection(isFront: true, isLeft: true);
        caron.SetDirection(isFront: true, isLeft: true);
        yield return new WaitForSeconds(0.5f);
    }

    private IEnumerator AppearGarapon()
    {
        // The method's name is also the name of the act, so renaming the method would ask the
        // avatars for a different one.
        maron.Act(nameof(AppearGarapon));
        caron.Act(nameof(AppearGarapon));
        yield return new WaitForSeconds(1.5f);
        // The puff is placed where the drum stands just before its body is shown, so that it
        // covers the sudden appearance.
        SharedPrefab.Find("EffectBokan")!.Instantiate().Position = garapon.Object.Position;
        garapon.ShowBody();
        yield return new WaitForSeconds(2.5f);
        maron.Rest();
        caron.Rest();
        yield return new WaitForSeconds(1);
    }

    private void SetShownScenario()
    {
        // Report is set before the deferred resolves, so that whoever waits on it already finds
        // the request there.
        Report = Game.User.ShowScenario(ScenarioCategory.Garapon);
        deferred.Resolve(Unit.Default);
    }

    /// <summary>What is left out goes on as in the line before.</summary>
    private sealed record Line(string Key, Side? Speaker, string? Maron, string? Caron);
}
