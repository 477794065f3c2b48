using System.Collections;
using Model;
using R3;

namespace Marrowby;

// The field changes between the town and a layout that is being edited. Whatever stands in both is only moved.
public partial class FacilityManager
{
    private const int createsInAFrame = 100;

    /// <summary>What avatars had in hand, and where they worked last, when the town was interrupted: leaving a facility ends it for them, but not for the server.</summary>
    private readonly Dictionary<AvatarModel, AvatarModel.Work> interruptedWork = [];

    /// <summary>Stands as a building site in the town, but finished in a layout.</summary>
    public static bool IsLayoutConstruction(FacilityModel? model) =>
        model is { activated: false, MstFacility: { IsExploration: false, IsActivatedException: false } };

    /// <summary>Shows a layout. Resolves when all of its facilities have been asked for; their mock-ups stand then.</summary>
    public Promise<Unit> SwitchLayoutEdit(LayoutModel layout)
    {
        StopPollingActionDecoration();
        RemoveAll(static facility => IsLayoutConstruction(facility.Model));
        var moves = new List<LayoutMoveInfo>();
        var creates = new List<LayoutCreateInfo>();
        foreach (var position in layout.CopiedPositions)
        {
            if (facilities.Find(facility => facility.Model.id == position.facilityId) is { } known)
            {
                moves.Add(new LayoutMoveInfo(known, new GridUV(position.u, position.v), position.direction));
            }
            else if (MstFacility.FindByID(position.mstFacilityId) is { } mst)
            {
                creates.Add(new LayoutCreateInfo(FacilityModel.CreateDummyModel(mst, position.facilityId, position.u, position.v, position.direction)));
            }
        }

        var removes = facilities.FindAll(facility => facility.Model.id is { } id && layout.ContainsInStocks(id));
        return Switch(moves, removes, creates, resting: true);
    }

    /// <summary>Shows what the player's data says. Resolves like <see cref="SwitchLayoutEdit"/>.</summary>
    public Promise<Unit> SwitchUserData(UserModel user)
    {
        foreach (var model in user.Facilities)
        {
            if (!model.MstFacility.Movable)
            {
                ApplyOverride(model);
            }
        }

        facilityCollection.Clear();
        user.Facilities.ForEach(facilityCollection.Add);
        var sites = user.Facilities.Where(IsLayoutConstruction).Select(static model => model.mstFacilityId).ToHashSet();
        RemoveAll(facility => sites.Contains(facility.Model.mstFacilityId));

        // Those that were placed in the layout don't know yet which facility the server has made of them.
        // One that only stood for a facility is made anew: what the player did with it later would never reach the player's data.
        var known = facilities.FindAll(static facility => !facility.Model.IsNew);
        var placed = facilities.FindAll(static facility => facility.Model.IsNew);
        var moves = new List<LayoutMoveInfo>();
        var rest = Pair(user.Facilities, known, static (model, facility) => facility.Model == model, moves);
        rest = Pair(rest, placed, static (model, facility) => facility.Model.mstFacilityId == model.mstFacilityId, moves);
        var kept = moves.Select(static move => move.facility).ToHashSet();
        var removes = facilities.FindAll(facility => !kept.Contains(facility));
        return Switch(moves, removes, rest.ConvertAll(static model => new LayoutCreateInfo(model)), resting: false).Done(_ => StartPollingActionDecoration());
    }

    /// <summary>At once: moves, removes, and rests or wakes what is on the field. Then new facilities, a hundred a frame.</summary>
    public IEnumerator SwitchLayoutRoutine(Deferred<Unit> deferred, List<LayoutMoveInfo> moves, List<FacilityBase> removes, List<LayoutCreateInfo> creates, bool resting)
    {
        foreach (var move in moves)
        {
            LayoutMove(move.facility, move.position.uv, move.position.direction);
        }

        removes.ForEach(LayoutRemove);
        foreach (var facility in facilities.ToArray())
        {
            facility.Restore(resting);
        }

        for (var i = 0; i < creates.Count; i++)
        {
            if (i > 0 && i % createsInAFrame == 0)
            {
                yield return null;
            }

            LayoutCreate(creates[i].model, resting);
        }

        if (creates.Count > 0)
        {
            yield return null;
        }

        deferred.Resolve(Unit.Default);
    }

    public void LayoutMove(FacilityBase facility, GridUV uv, FacilityModel.Direction direction)
    {
        facility.MoveStart();
        facility.Position = FarmRoot.Territory.Tiles.TileCenter(uv);
        facility.Direction = direction;
        facility.MoveEnd();
        FarmRoot.Instance.Put(facility);
    }

    public void LayoutRemove(FacilityBase facility)
    {
        RemoveFromField(facility);
        facility.Remove();
    }

    /// <summary>Layouts show everything finished.</summary>
    public void LayoutCreate(FacilityModel model, bool resting) =>
        PutMockup(model, applyConstruction: !resting, facility => facility.Restore(resting));

    /// <summary>Builds a facility anew, in the looks that it has now. The former one stands until the new one is there.</summary>
    public void ChangeFacility(FacilityBase facility)
    {
        InstantiateFacility(facility.Position, facility.Model, OnSuccess, applyConstruction: false, create: false, hide: false);

        void OnSuccess(FacilityBase next)
        {
            if (facility is RankUpFacilityBase before && next is RankUpFacilityBase after)
            {
                after.SwitchFacility(before);
            }

            next.Restore(resting: false);
            (facility as ConstructionFacility)?.Hide(next);
            SharedPrefab.Find("EffectBokan")!.Instantiate().Position = facility.Position;
            RemoveFromCollection(facility.Model);
            RemoveFromField(facility);
            PutToField(next);
            AddToCollection(next.Model);
            facility.Remove();
            AvatarManager.Avatars.NoticeTileObjectRebuilt(facility, next);
        }
    }

    /// <summary>What goes into storage when the player clears a layout, by kind; "manufacturer" stands for all other kinds.</summary>
    public List<FacilityBase> CollectLayoutAllPutbackTargets(bool plowAndStockFarm, bool manufacturer, bool tree, bool deco)
    {
        var all = facilities.FindAll(static facility => facility.IsPutbackable());
        var (farms, trees, decos, rest) = (new List<FacilityBase>(), new List<FacilityBase>(), new List<FacilityBase>(), new List<FacilityBase>());
        foreach (var facility in all)
        {
            var group = facility.MstData switch
            {
                { IsPlowField: true } or { IsStockFarm: true } => farms,
                { IsTree: true } => trees,
                { IsDecoration: true } => decos,
                _ => rest,
            };
            group.Add(facility);
        }

        return [.. plowAndStockFarm ? farms : [], .. tree ? trees : [], .. deco ? decos : [], .. manufacturer ? rest : []];
    }

    /// <summary>Takes all avatars off their work before the town is interrupted.</summary>
    public void SwitchResting()
    {
        StopPollingActionDecoration();
        interruptedWork.Clear();
        foreach (var avatar in Game.User.Avatars)
        {
            interruptedWork[avatar] = new AvatarModel.Work();
            interruptedWork[avatar].Overwrite(avatar.work);
        }

        RestoreAll(resting: true);
    }

    /// <summary>Brings all avatars back to their work. They have as much of it in hand as before.</summary>
    public void SwitchWorking()
    {
        RestoreAll(resting: false);
        foreach (var (avatar, work) in interruptedWork)
        {
            // The work of those who don't go back to it has ended meanwhile.
            work.count = avatar.IsBusy ? work.count : 0;
            avatar.work.Overwrite(work);
        }

        interruptedWork.Clear();
        StartPollingActionDecoration();
    }

    /// <summary>Gives each model the first free facility that suits it. What is left over finds none.</summary>
    private static List<FacilityModel> Pair(List<FacilityModel> models, List<FacilityBase> free, Func<FacilityModel, FacilityBase, bool> isSame, List<LayoutMoveInfo> moves)
    {
        var rest = new List<FacilityModel>();
        foreach (var model in models)
        {
            var index = free.FindIndex(facility => isSame(model, facility));
            if (index < 0)
            {
                rest.Add(model);
                continue;
            }

            moves.Add(new LayoutMoveInfo(free[index], new GridUV(model.U, model.V), model.direction));
            free.RemoveAt(index);
        }

        return rest;
    }

    private Promise<Unit> Switch(List<LayoutMoveInfo> moves, List<FacilityBase> removes, List<LayoutCreateInfo> creates, bool resting)
    {
        var deferred = new Deferred<Unit>();
        StartRoutine(SwitchLayoutRoutine(deferred, moves, removes, creates, resting));
        return deferred;
    }

    private void RestoreAll(bool resting)
    {
        foreach (var facility in facilities.ToArray())
        {
            facility.Restore(resting);
        }
    }

    private void RemoveAll(Predicate<FacilityBase> isGone) => facilities.FindAll(isGone).ForEach(LayoutRemove);

    public readonly record struct LayoutEditPosition(GridUV uv, FacilityModel.Direction direction);

    /// <summary>A facility that stays, and where it goes.</summary>
    public readonly record struct LayoutMoveInfo(FacilityBase facility, LayoutEditPosition position)
    {
        public LayoutMoveInfo(FacilityBase facility, GridUV uv, FacilityModel.Direction direction)
            : this(facility, new LayoutEditPosition(uv, direction))
        {
        }
    }

    public readonly record struct LayoutCreateInfo(FacilityModel model);
}
