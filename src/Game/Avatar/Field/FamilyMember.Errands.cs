/*
 * Takes one person through his errands, one state at a time. Calls such as GoToTarget,
 * ReturnToStartPoint and StepAside set the goal, the wait and the state, and Live, which OnUpdate
 * calls, counts the wait down and acts on the state. Walk plans the route, Step follows it, and
 * Arrive ends it in work, in standing or in his removal. At work NextSpot sends him round the
 * workplace until that is gone. The spot index fits the list that ChooseSpot filled last, so
 * ChooseSpot has to run before a spot is used.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

// What he is about: one errand at a time, and a new one takes the place of the old one.
public partial class FamilyMember
{
    /// <summary>Units a second.</summary>
    private const float pace = 92;

    /// <summary>Seconds in which people vanish into the house and come out of it.</summary>
    private const float doorSeconds = 0.45f;

    /// <summary>Seconds for which somebody works at one spot before he takes the next one.</summary>
    private const float spotSeconds = 7;

    private const float totterSeconds = 1.2f;

    /// <summary>
    /// Points to walk through in order. Walk puts the goal at the end, so passing the last point
    /// means arriving.
    /// </summary>
    private readonly List<Vector2> route = [];
    private readonly List<WorkSpot> spots = [];
    private Doing doing = Doing.Indoors;
    private TileObject? workplace;
    private Vector2 goal;
    private int nextPoint;
    private int spot;
    /// <summary>
    /// Seconds left in the present state. Live lowers it while he walks or stands too, where it
    /// drops below zero without effect.
    /// </summary>
    private float wait;
    private bool isGoingHome;

    private enum Doing
    {
        /// <summary>In the house, unseen. After the wait he comes out, if he has somewhere to go.</summary>
        Indoors,
        Standing,

        /// <summary>Stands until the wait is over, then walks.</summary>
        Lingering,
        Walking,
        Working,
        Tottering,
    }

    private Vector2 Place
    {
        get => new(Object.Position.X, Object.Position.Y);
        set => Object.Position = new Vector3(value, Object.Position.Z);
    }

    public override void GoToTarget(TileObject target, float delaySeconds)
    {
        workplace = target;
        // The id spreads a family over the spots: of three spots, id 4 begins at spot 1 and id 5
        // at spot 2.
        ChooseSpot(model.id ?? 0);
        SetOut(spots[spot].Place, delaySeconds);
    }

    public override void GoToTarget(Vector3 position, float delaySeconds)
    {
        workplace = null;
        SetOut(new Vector2(position.X, position.Y), delaySeconds);
    }

    public override void PutToTarget(TileObject target)
    {
        workplace = target;
        isGoingHome = false;
        ChooseSpot(model.id ?? 0);
        Place = spots[spot].Place;
        Show(1);
        BeginWork();
    }

    /// <summary>Stands at a place at once.</summary>
    public void PutTo(Vector2 place)
    {
        (workplace, isGoingHome) = (null, false);
        Place = place;
        Show(1);
        Stand();
    }

    /// <summary>The head of the family waits before the house for what the player wants; everybody else goes in.</summary>
    public override void ReturnToStartPoint(TileObject from, bool immediate, float delaySeconds)
    {
        workplace = null;
        var isHead = SceneContext.IsHome && model.IsHead;
        var home = isHead ? TownPeople.HeadPlace : TownPeople.Door;
        if (!immediate)
        {
            SetOut(home, delaySeconds);
            // Set after SetOut, which clears it. It makes him fade on the last stretch and lets
            // Arrive remove him.
            isGoingHome = !isHead;
        }
        else if (isHead)
        {
            PutTo(home);
        }
        else
        {
            AvatarManager.Avatars.DestroyControl(this);
        }
    }

    public override void FacilityMoveEnd()
    {
        // The old spots lie around the old place, so they are collected anew and he walks there
        // from where he is.
        if (workplace is { } target && doing != Doing.Indoors)
        {
            GoToTarget(target, 0);
        }
    }

    /// <summary>Something was put where he stands: he staggers to the nearest free ground, and goes on from there.</summary>
    public void StepAside(TileObject intruder)
    {
        var here = GetGridPoint();
        // He staggers if the thing covers his own tile and can't be walked on, unless he is
        // indoors or it is what he is busy with.
        if (doing == Doing.Indoors || TileObject == intruder || !intruder.GetUVList().Contains(here) || intruder.IsWalkable(here))
        {
            return;
        }

        // Without free ground within seven tiles he staggers on the spot.
        if (FreeTileNear(here) is { } free)
        {
            Place = WorkSpots.PlaceOf(free);
        }

        doing = Doing.Tottering;
        wait = totterSeconds;
        figure.Play(AnimationRequest.totterTag, movements);
    }

    private static GridUV? FreeTileNear(GridUV here)
    {
        // Searches square rings, nearest first. The larger of the two distances must equal the
        // reach, which skips the rings done before: at reach 2, 16 of 25 tiles are looked up.
        for (var reach = 1; reach < 8; reach++)
        {
            for (var u = -reach; u <= reach; u++)
            {
                for (var v = -reach; v <= reach; v++)
                {
                    var tile = new GridUV(here.u + u, here.v + v);
                    if (Math.Max(Math.Abs(u), Math.Abs(v)) == reach && FarmRoot.Territory.GetAttribute(tile) is { IsMovable: true })
                    {
                        return tile;
                    }
                }
            }
        }

        return null;
    }

    private void Live(float seconds)
    {
        wait -= seconds;
        switch (doing)
        {
            case Doing.Indoors when wait <= 0:
                // Walk plans from where he is, so he must be at the door first.
                Place = TownPeople.Door;
                Walk();
                break;
            case Doing.Lingering or Doing.Tottering when wait <= 0:
                Walk();
                break;
            case Doing.Walking:
                Step(seconds);
                break;
            case Doing.Working when wait <= 0:
                NextSpot();
                break;
        }
    }

    private void SetOut(Vector2 to, float delaySeconds)
    {
        (goal, wait, isGoingHome) = (to, delaySeconds, false);
        if (doing == Doing.Indoors)
        {
            // The state stays Indoors, so even without a delay he comes out through Live. Unseen
            // now, he then fades in from nothing.
            Show(0);
            return;
        }

        if (delaySeconds <= 0)
        {
            Walk();
            return;
        }

        doing = Doing.Lingering;
        figure.Play(AnimationRequest.idleTag, movements);
    }

    private void Walk()
    {
        route.Clear();
        var last = FarmRoot.Territory.Tiles.WorldToUV(new Vector3(goal, 0));
        var isFree = FarmRoot.Territory.GetAttribute(last) is { IsMovable: true };
        foreach (var point in TerritoryPath.SearchPath(GetGridPoint(), isFree ? last : FreeTileNear(last) ?? last))
        {
            route.Add(point);
        }

        // The first and the last tile are those where he stands and wants to stand, wherever on them. Into a yard he goes from
        // the free ground beside it.
        if (route.Count > 0 && isFree)
        {
            route.RemoveAt(route.Count - 1);
        }

        if (route.Count > 0)
        {
            route.RemoveAt(0);
        }

        // The exact goal replaces the middle of its tile: a path A, B, C, D becomes B, C, goal if
        // D is free, and B, C, D, goal if D is the free tile beside it. With no path he walks
        // straight to the goal.
        route.Add(goal);
        nextPoint = 0;
        doing = Doing.Walking;
        figure.Play(AnimationRequest.walkTag, WalkingSet());
    }

    private void Step(float seconds)
    {
        // What is left after reaching a point is spent on the next leg, so corners cost no time:
        // 0.1 seconds give 9.2 units, and a point 4 units away leaves 5.2.
        var left = pace * seconds;
        var place = Place;
        while (nextPoint < route.Count)
        {
            var way = route[nextPoint] - place;
            var length = way.Length();
            if (length > left)
            {
                place += way / length * left;
                FaceAlong(way);
                break;
            }

            left -= length;
            place = route[nextPoint++];
        }

        Place = place;
        // Comes before Arrive, which may destroy him.
        FadeAtDoor(seconds);
        if (nextPoint == route.Count)
        {
            Arrive();
        }
    }

    private void Arrive()
    {
        if (isGoingHome)
        {
            AvatarManager.Avatars.DestroyControl(this);
        }
        else if (workplace.IsAlive())
        {
            BeginWork();
        }
        else
        {
            Stand();
        }
    }

    private void Stand()
    {
        doing = Doing.Standing;
        figure.Face(isFront: true, figure.IsLeft);
        figure.Play(AnimationRequest.idleTag, movements);
    }

    private void BeginWork()
    {
        doing = Doing.Working;
        wait = spotSeconds;
        figure.Face(spots[spot].IsFront, spots[spot].IsLeft);
        // Even and odd spots have different movements, so going round the workplace also varies
        // the work.
        figure.Play(spot % 2 == 0 ? AnimationRequest.workingTag : AnimationRequest.working2Tag, WorkingSet());
    }

    private void NextSpot()
    {
        if (!workplace.IsAlive())
        {
            Stand();
            return;
        }

        // Collects the spots again, so that ground built over since then drops out, and goes from
        // the last spot back to the first.
        ChooseSpot(spot + 1);
        (goal, wait) = (spots[spot].Place, 0);
        // With a single spot he is there already, and just works for another seven seconds.
        if (Vector2.DistanceSquared(goal, Place) < 1)
        {
            BeginWork();
        }
        else
        {
            Walk();
        }
    }

    private void ChooseSpot(int number)
    {
        WorkSpots.Collect(workplace!, this, spots);
        // Collect leaves at least the entrance in the list, so the count isn't zero. Butlers can
        // have negative ids, hence Abs: -4 with three spots gives 1.
        spot = Math.Abs(number) % spots.Count;
    }

    /// <summary>
    /// What OverrideAnimation has set goes before the set of the facility. A workplace that is no
    /// facility gives the empty set.
    /// </summary>
    private string WorkingSet() =>
        movements.Length > 0 ? movements : workplace is FacilityBase { MstData: { } facility } ? WorkMoves.SetFor(facility.Category) : "";

    /// <summary>Tools are carried to the work, and not back.</summary>
    private string WalkingSet() => workplace.IsAlive() ? WorkingSet() : movements;

    private void FaceAlong(Vector2 way)
    {
        const float straight = 0.1f;
        // Along an axis on which he hardly moves he keeps his old facing, so a nearly straight leg
        // doesn't turn him.
        figure.Face(MathF.Abs(way.Y) > straight ? way.Y < 0 : figure.IsFront, MathF.Abs(way.X) > straight ? way.X < 0 : figure.IsLeft);
    }

    private void FadeAtDoor(float seconds)
    {
        // On the way home distance decides: he fades over the last 92 * 0.45 = 41.4 units and is
        // half seen at 20.7. Otherwise time decides, and he grows solid within 0.45 seconds.
        var solid = isGoingHome ? Vector2.Distance(Place, goal) / (pace * doorSeconds) : figure.Color.A + seconds / doorSeconds;
        if (solid < 1 || figure.Color.A < 1)
        {
            Show(Math.Clamp(solid, 0, 1));
        }
    }

    private void Show(float alpha) => figure.Color = Color.White with { A = alpha };
}
