using System.Numerics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Lets visitors stroll about in the player's town. Each kind has a strip of the ground.</summary>
public class VisitedAvatarManager : ControlManagerBase
{
    [Authored("The top tile of the neighbours' ground.")]
    private GridUV neighborAreaStart;

    [Authored("Its tiles along u and v.")]
    private GridUV neighborAreaSize;

    [Authored("The top tile of the shoppers' ground.")]
    private GridUV shoppingAreaStart;

    [Authored("Its tiles along u and v.")]
    private GridUV shoppingAreaSize;

    [Authored("The top tile of the butler's ground.")]
    private GridUV teacherButlerAreaStart;

    [Authored("Its tiles along u and v.")]
    private GridUV teacherButlerAreaSize;

    private readonly List<VisitedAvatar> visits = [];
    private List<VisitingUserModel> visitors = [];
    private List<VisitingShopperModel> shoppers = [];

    /// <summary>Visitors that leave for good leave the lists as well.</summary>
    public void Initialize(List<VisitingUserModel> visitors, List<VisitingShopperModel> shoppers)
    {
        (this.visitors, this.shoppers) = (visitors, shoppers);
        InitializeNeighbors();
        InitializeShoppers();
        if (!TutorialManager.InTutorial)
        {
            InitializeTeacher(showMessage: true);
        }
    }

    /// <summary>The butler comes, once, or the guest who stands in. Greets the player if wanted.</summary>
    public void InitializeTeacher(bool showMessage)
    {
        if (visits.Exists(static visit => visit is TeacherButler))
        {
            return;
        }

        var butler = (Game.Evt.IsCollaboration ? AvatarManager.NpcAvatars.CallCollaborationButler(EvtCollaboration.Current.category) : null)
            ?? AvatarManager.NpcAvatars.CallAvatar(DummyType.Butler, default(Vector3), immediate: true);
        var visit = butler.Object.AddComponent<TeacherButler>();
        visit.Initialize(butler, GetVisitedCoordinates(0, 1, teacherButlerAreaStart, teacherButlerAreaSize));
        visits.Add(visit);
        if (showMessage)
        {
            visit.Greet();
        }
    }

    public void Clear()
    {
        visits.Clear();
        (visitors, shoppers) = ([], []);
    }

    /// <summary>The visit of a figure; null for a figure of the town, or a visitor of another kind.</summary>
    public T? FindByControl<T>(AvatarControl control)
        where T : VisitedAvatar => visits.Find(visit => visit.Control == control) as T;

    /// <summary>Ends the visit; the figure stays. With <paramref name="removeModel"/> the visitor doesn't come back either.</summary>
    public void Detach(VisitedAvatar visited, bool removeModel)
    {
        visits.Remove(visited);
        if (removeModel)
        {
            switch (visited)
            {
                case VisitedNeighborHeadAvatar neighbor:
                    visitors.Remove(neighbor.History);
                    break;
                case VisitedShoppingAvatar shopper:
                    shoppers.Remove(shopper.Shopper);
                    break;
            }
        }

        visited.Destroy();
    }

    /// <summary>The neighbours share their ground anew.</summary>
    public void RecalculateNeighborCoordinates()
    {
        var neighbors = visits.FindAll(static visit => visit is VisitedNeighborHeadAvatar);
        for (var i = 0; i < neighbors.Count; i++)
        {
            neighbors[i].SetArea(GetVisitedCoordinates(i, neighbors.Count, neighborAreaStart, neighborAreaSize));
        }
    }

    /// <summary>The town is rearranged: all visitors go, and come back later.</summary>
    public Promise<Unit> SwitchLayoutEdit()
    {
        foreach (var visit in visits.ToArray())
        {
            Detach(visit, removeModel: false);
        }

        return Promises.Resolved(Unit.Default);
    }

    public Promise<Unit> SwitchUserData(UserModel user)
    {
        InitializeNeighbors();
        InitializeShoppers();
        InitializeTeacher(showMessage: false);
        return Promises.Resolved(Unit.Default);
    }

    /// <summary>One of several equal strips of a part of the field, side by side.</summary>
    private static VisitedCoordinates GetVisitedCoordinates(int number, int count, GridUV areaStart, GridUV areaSize)
    {
        var tiles = FarmRoot.Territory.Tiles;
        var width = areaSize.v * tiles.TileLength / count;
        var start = tiles.TileTop(areaStart) + tiles.AxisV * (number * width);
        return new VisitedCoordinates(new Vector2(start.X, start.Y), areaSize.u * tiles.TileLength, width);
    }

    private void InitializeNeighbors()
    {
        visits.RemoveAll(static visit => !visit.IsAlive());
        for (var i = 0; i < visitors.Count; i++)
        {
            var visitor = visitors[i];
            if (!visits.Exists(visit => visit is VisitedNeighborHeadAvatar { History: var known } && known == visitor))
            {
                GenerateVisitedNeighborHeadAvatar(visitor, GetVisitedCoordinates(i, visitors.Count, neighborAreaStart, neighborAreaSize));
            }
        }
    }

    private void InitializeShoppers()
    {
        for (var i = 0; i < shoppers.Count; i++)
        {
            var shopper = shoppers[i];
            if (!visits.Exists(visit => visit is VisitedShoppingAvatar { Shopper: var known } && known == shopper))
            {
                GenerateVisitedShoppingAvatar(shopper, GetVisitedCoordinates(i, shoppers.Count, shoppingAreaStart, shoppingAreaSize));
            }
        }
    }

    private void GenerateVisitedNeighborHeadAvatar(VisitingUserModel visitor, VisitedCoordinates area) =>
        Show<VisitedNeighborHeadAvatar>(visitor, area, visit => visit.History = visitor);

    private void GenerateVisitedShoppingAvatar(VisitingShopperModel shopper, VisitedCoordinates area) =>
        Show<VisitedShoppingAvatar>(shopper, area, visit => visit.Shopper = shopper);

    /// <summary>Lets a visitor in, unless the visitor is busy in the town already, as the guests of a parade are.</summary>
    private void Show<T>(VisitingUserModel user, VisitedCoordinates area, Action<T> introduce)
        where T : VisitedAvatar, new()
    {
        if (AvatarManager.Avatars.FindOtherByID(user.Avatar.id) is { ModelData.IsBusy: true })
        {
            return;
        }

        var control = AvatarManager.Avatars.GenerateControl(user.Avatar);
        var visit = control.Object.AddComponent<T>();
        introduce(visit);
        visit.Initialize(control, area);
        visits.Add(visit);
    }
}
