using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// The wheel with its prizes. It turns freely until it is told where to stop, then runs out within that field. It decides nothing.
/// </summary>
public class RouletteWheel : Component
{
    private const float toleranceAngle = 1;

    /// <summary>It never comes to rest so near the edge of a field that one could doubt.</summary>
    private const float toleranceAreaAngle = 6;

    private const int MaxRot = 360;

    /// <summary>A pin pushes the pointer aside over so many degrees of the wheel, and by so many of its own.</summary>
    private const float pinWidth = 5, pointerSwing = 22;

    private static readonly RouletteWheelOptions normalRoulette = new(loopFinishNum: 4, sePlayPercent: 3, loopSpeed: 0.95f, minimumSpeed: 0.2f);
    private static readonly RouletteWheelOptions multipleRoulette = new(loopFinishNum: 2, sePlayPercent: 10, loopSpeed: 0.3f, minimumSpeed: 0.6f);

    private readonly List<PrizeIndexArea> areas = [];

    [Authored("The pictures of the fields, the first under the pointer and the others against the clock.")]
    private List<Picture> sprites = [];

    [Authored("Swings when a pin passes.")]
    private SceneObject pointer = null!;

    [Authored, Names(NamesAttribute.Sound)]
    private string rotationSE = "se_etc_wheel_tick";

    private int distancePercent;
    private bool isSePlay;
    private float moveRotationZ;
    private Result? result;

    /// <summary>The prize that lies under the pointer now.</summary>
    public OprRoulettePrize? PrizeAtPointer => areas.Find(area => area.Holds(Turned))?.prize;

    /// <summary>Degrees that it has turned with the clock, from 0 to 360.</summary>
    private float Turned
    {
        get;
        set
        {
            field = value % MaxRot;
            Object.LocalRotation = -field;
            var span = MaxRot / sprites.Count;
            var toPin = (span - ((field + (span / 2f)) % span)) % span;
            pointer.LocalRotation = Math.Max(0, 1 - (toPin / pinWidth)) * pointerSwing;
        }
    }

    /// <summary>Takes one prize for each field.</summary>
    public void Initialize(OprRoulettePrize[] prizes)
    {
        var span = MaxRot / sprites.Count;
        var edge = -(span / 2);
        areas.Clear();
        foreach (var (prize, sprite) in prizes.OrderBy(static prize => prize.wheelIndex).Zip(sprites))
        {
            new SpriteLoader(sprite, SpriteLoader.LoadingType.None).Load(prize.ImagePath);
            areas.Add(new PrizeIndexArea(prize, edge < 0 ? edge + MaxRot : edge, edge += span));
        }
    }

    public void StartPlay(bool isMultiple)
    {
        result = null;
        StopAllRoutines();
        StartRoutine(RoulettePlay(isMultiple ? multipleRoulette : normalRoulette));
    }

    /// <summary>Lets it run out on a prize; on any field when it has no such prize. Calls back with that of the field.</summary>
    public void Stop(int wheelIndex, Action<OprRoulettePrize>? onStopped) =>
        result = new Result(areas.Find(area => area.prize.wheelIndex == wheelIndex) ?? areas.Sample()!, onStopped);

    private static float PickAngle(PrizeIndexArea area) =>
        area.minAngle <= area.maxAngle ? Dice.Range(area.minAngle + toleranceAreaAngle, area.maxAngle - toleranceAreaAngle)
        : Dice.Range(0, 100) < 50 ? Dice.Range(area.minAngle + toleranceAreaAngle, MaxRot - toleranceAreaAngle)
        : Dice.Range(0, area.maxAngle - toleranceAreaAngle);

    private IEnumerator RoulettePlay(RouletteWheelOptions options)
    {
        // It gathers speed up to that with which it begins to run out.
        var (speed, topSpeed) = (0f, options.loopFinishNum * MaxRot / options.loopSpeed);
        while (result is null)
        {
            speed = Math.Min(speed + (topSpeed * 2 * FrameClock.Delta), topSpeed);
            Turned += speed * FrameClock.Delta;
            SEPlay();
            yield return null;
        }

        var (area, onStopped) = result;
        var targetZ = PickAngle(area) + (options.loopFinishNum * MaxRot);
        moveRotationZ = Turned;
        while (!RotationPointCheck(targetZ))
        {
            var left = targetZ - moveRotationZ;
            moveRotationZ += Math.Min(Math.Max(FrameClock.Delta * left / options.loopSpeed, options.minimumSpeed), left);
            Turned = moveRotationZ;
            SEPlay(targetZ, options);
            yield return null;
        }

        onStopped?.Invoke(area.prize);
    }

    private bool RotationPointCheck(float targetZ) => Math.Abs(targetZ - moveRotationZ) < toleranceAngle;

    /// <summary>Once a turn.</summary>
    private void SEPlay()
    {
        var isAtTop = Turned <= MaxRot / 4;
        if (isAtTop && !isSePlay)
        {
            SoundManager.Instance.PlaySound(rotationSE);
        }

        isSePlay = isAtTop;
    }

    /// <summary>At even steps of the way, so ever more slowly.</summary>
    private void SEPlay(float targetZ, RouletteWheelOptions options)
    {
        var percent = (int)(moveRotationZ / targetZ * 100);
        if (percent != distancePercent && percent % options.sePlayPercent == 0)
        {
            distancePercent = percent;
            SoundManager.Instance.PlaySound(rotationSE);
        }
    }

    /// <summary>A field. The first one reaches over 0, so that it begins at a larger angle than it ends.</summary>
    private sealed record PrizeIndexArea(OprRoulettePrize prize, float minAngle, float maxAngle)
    {
        public bool Holds(float angle) => minAngle <= maxAngle ? angle >= minAngle && angle < maxAngle : angle >= minAngle || angle < maxAngle;
    }

    /// <param name="loopFinishNum">Whole turns while it runs out.</param>
    /// <param name="sePlayPercent">Share of that way between two clicks.</param>
    /// <param name="loopSpeed">Seconds in which the rest of the way shrinks to about a third.</param>
    /// <param name="minimumSpeed">Degrees a frame.</param>
    private sealed record RouletteWheelOptions(int loopFinishNum, int sePlayPercent, float loopSpeed, float minimumSpeed);

    private sealed record Result(PrizeIndexArea area, Action<OprRoulettePrize>? onStopped);
}
