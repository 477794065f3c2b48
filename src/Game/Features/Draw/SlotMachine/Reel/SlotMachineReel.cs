using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// The reel. Its cells run down past the line at height 0; it brakes so that the prize that the server drew comes in when it has
/// slowed to a creep, and bounces to rest on it.
/// </summary>
public class SlotMachineReel : Component
{
    /// <summary>From one cell to the next.</summary>
    private const float ReelHeight = 140;

    private const float boundPull = 1000, boundShare = 0.7f, restVelocity = 5, grayoutSeconds = 0.2f;

    /// <summary>In a longer frame more than one cell would pass, and the brake point with it.</summary>
    private const float longestFrame = 0.06f;

    private readonly List<EvtSlotMachinePrize> remainPrizes = [];

    /// <summary>The lowest first.</summary>
    private readonly List<SlotMachinePrize> displayingPrizes = [];

    [Authored("Units a second.")]
    private float maxVelocity = 1500;

    [Authored("It creeps at this speed until the prize has come.")]
    private float minVelocity = 200;

    [Authored]
    private float upAccelerate = 1200;

    [Authored]
    private float downAccelerate = 300;

    [Authored("For how long it gathers speed.")]
    private float topSpeedSeconds = 2;

    [Authored("Cells between the end of the braking and the prize.")]
    private int landingFactor = 2;

    [Authored, Names(NamesAttribute.Sound)]
    private string leverSound = "";

    [Authored("Heard for each cell."), Names(NamesAttribute.Sound)]
    private string spinSound = "";

    [Authored, Names(NamesAttribute.Sound)]
    private string stopSound = "";

    [Authored]
    private Animator leverAnimator = null!;

    [Authored("Holds the cells.")]
    private SceneObject prizeGrid = null!;

    [Authored]
    private SlotMachinePrizePool pool = null!;

    [Authored("Cells come in above it.")]
    private SceneObject reelTop = null!;

    [Authored("Cells leave below it.")]
    private SceneObject reelBottom = null!;

    [Authored("Turn grey behind a prize.")]
    private List<SceneObject> grayoutSprites = [];

    [Authored]
    private SceneObject lightObject = null!;

    [Authored("Nothing is left to win.")]
    private SceneObject completedLabel = null!;

    private Phase phase;
    private int lastIndex;
    private int targetPrizeId;
    private SlotMachinePrize? stopTarget;
    private float velocity;
    private float acceleration;

    public enum PlayType
    {
        Paid = 0,
        Free = 1,
    }

    private enum Phase
    {
        Stop = 0,
        Playing = 1,
        Landing = 2,
    }

    /// <summary>The prize on the line.</summary>
    public EvtSlotMachinePrize? PrizeOnLine => displayingPrizes.Find(static cell => Math.Abs(HeightOf(cell)) < 1)?.Model;

    public void Initialize(SlotMachineModel slotMachine)
    {
        remainPrizes.AddRange(slotMachine.RemainPrizeIds.Select(slotMachine.Evt!.FindPrize).OfType<EvtSlotMachinePrize>());
        remainPrizes.ForEach(prize => pool.InstantiatePrize(prize));
        while (remainPrizes.Count > 0 && UpdateNextPrize())
        {
        }
    }

    /// <summary>Locks the screen until it has come to rest. Does nothing while it turns, or when it is empty.</summary>
    public void Play(int evtSlotMachinePrizeId, PlayType type, Action onStop)
    {
        if (phase != Phase.Stop || remainPrizes.Count == 0)
        {
            return;
        }

        // A prize that it doesn't carry would never come.
        targetPrizeId = remainPrizes.Exists(prize => prize.id == evtSlotMachinePrizeId) ? evtSlotMachinePrizeId : remainPrizes[0].id;
        SoundManager.Instance.PlaySound(leverSound, 1);
        leverAnimator.SetTrigger(type == PlayType.Paid ? "PullRed" : "PullBlue");
        StartRoutine(Spin(evtSlotMachinePrizeId, onStop));
    }

    public void Grayout(bool gray)
    {
        grayoutSprites.ForEach(sprite => TweenColor.Begin(sprite, grayoutSeconds, gray ? new Color(0.5f, 0.5f, 0.5f) : Color.White));
        lightObject.SetActive(!gray);
    }

    public void SetCompleteView(bool active)
    {
        completedLabel.SetActive(active);
        prizeGrid.SetActive(!active);
    }

    /// <summary>Stamps what was won last.</summary>
    public void UpdateView() => stopTarget?.GetIconEnable = true;

    protected override void OnUpdate()
    {
        if (phase == Phase.Stop)
        {
            return;
        }

        var seconds = Math.Min(FrameClock.Delta, longestFrame);
        velocity = Math.Clamp(velocity + (acceleration * seconds), -maxVelocity, maxVelocity);
        Lower(velocity * seconds);
        UpdateNextPrize();
        UpdateBottomPrize();
    }

    private static float HeightOf(SlotMachinePrize cell) => cell.Object.LocalPosition.Y;

    private IEnumerator Spin(int wonId, Action onStop)
    {
        (phase, stopTarget, velocity, acceleration) = (Phase.Playing, null, 0, upAccelerate);
        var watched = UIManager.Instance.LockWhile(this);
        yield return new WaitForSeconds(topSpeedSeconds);

        var brakeDistance = (maxVelocity - minVelocity) * ((maxVelocity + minVelocity) * 0.5f) / downAccelerate;
        var brakeCount = (int)(brakeDistance / ReelHeight) + landingFactor;
        while (remainPrizes[(lastIndex + brakeCount) % remainPrizes.Count].id != targetPrizeId)
        {
            yield return null;
        }

        acceleration = -downAccelerate;
        while (velocity > minVelocity)
        {
            yield return null;
        }

        (phase, acceleration) = (Phase.Landing, 0);
        while (stopTarget is null || HeightOf(stopTarget) > 0)
        {
            yield return null;
        }

        SoundManager.Instance.PlaySound(stopSound, 1);
        yield return Bound(stopTarget);
        (phase, velocity, acceleration) = (Phase.Stop, 0, 0);
        remainPrizes.RemoveAll(prize => prize.id == wonId);
        watched.Dispose();
        onStop();
    }

    private IEnumerator Bound(SlotMachinePrize target)
    {
        acceleration = boundPull;
        for (var bounce = Math.Abs(velocity); ;)
        {
            if (HeightOf(target) <= 0 && velocity >= 0)
            {
                bounce = Math.Min(velocity, bounce) * boundShare;
                velocity = -bounce;
                Lower(HeightOf(target));
                if (bounce < restVelocity)
                {
                    yield break;
                }
            }

            yield return null;
        }
    }

    private void Lower(float distance)
    {
        foreach (var cell in displayingPrizes)
        {
            cell.Object.LocalPosition -= new Vector3(0, distance, 0);
        }
    }

    /// <summary>True when there was room for another cell.</summary>
    private bool UpdateNextPrize()
    {
        if (displayingPrizes.Count == 0)
        {
            AddPrize(remainPrizes.Count - 1, -ReelHeight);
            return true;
        }

        var top = HeightOf(displayingPrizes[^1]);
        var hasRoom = reelTop.LocalPosition.Y > top + (ReelHeight / 2);
        if (hasRoom)
        {
            AddPrize((lastIndex + 1) % remainPrizes.Count, top + ReelHeight);
        }

        return hasRoom;
    }

    private void AddPrize(int index, float height)
    {
        lastIndex = index;
        var cell = pool.Require(remainPrizes[index], prizeGrid);
        cell.Object.LocalPosition = new Vector3(0, height, 0);
        displayingPrizes.Add(cell);
        if (phase != Phase.Stop)
        {
            SoundManager.Instance.PlaySound(spinSound);
        }

        if (phase == Phase.Landing && cell.Model.id == targetPrizeId)
        {
            stopTarget ??= cell;
        }
    }

    private void UpdateBottomPrize()
    {
        if (HeightOf(displayingPrizes[0]) < reelBottom.LocalPosition.Y - (ReelHeight / 2))
        {
            pool.Return(displayingPrizes[0]);
            displayingPrizes.RemoveAt(0);
        }
    }
}
