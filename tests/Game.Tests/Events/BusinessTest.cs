using System.Numerics;
using Lesson = Marrowby.SupplementalTutorialModel.Categories;

namespace Marrowby.Tests;

/// <summary>Play in a town whose people are free, on a day of the train event.</summary>
public abstract class BusinessTest : EventTest
{
    protected const int FirstDay = 20, LastDay = 25;

    protected static BusinessManager Business => IngameController.Business!;

    protected static IBusinessTrainModel TrainModel => Business.Model.TrainModel;

    protected static Train Train => FarmRoot.FixedObjects.Find<Train>()!;

    protected static Station Station => FarmRoot.FixedObjects.Find<Station>()!;

    protected static BaseUI? Top => UIManager.Instance.RootNavigationController.TopUI;

    /// <summary>No play of the event may go wrong on the quiet.</summary>
    public override void Dispose()
    {
        base.Dispose();
        Assert.True(Complaints.Count == 0, string.Join('\n', Complaints));
    }

    /// <summary>Shortly after midnight, so that the day doesn't end unless a test wants it to.</summary>
    protected void EnterOn(int day, bool knowsTheTrain = true, int crystals = 200)
    {
        Host.Skip(TimeSpan.FromHours(24.2) - Host.Time.GetLocalNow().TimeOfDay);
        CalendarDay = day;
        ChangeTown(town =>
        {
            FreeEverybody(town);
            (town["user"]!["status"]!["crystal"], town["user"]!["status"]!["money"]) = (crystals, 5000);
            var lessons = Enum.GetValues<Lesson>().Where(lesson => knowsTheTrain || !$"{lesson}".StartsWith("Business", StringComparison.Ordinal));
            town["user"]!["supplementalTutorials"] = System.Text.Json.JsonSerializer.SerializeToNode(lessons.Select(static lesson => new { category = (int)lesson }));
        });
        Enter();
    }

    /// <summary>Waits for the window that comes next, until it can be used.</summary>
    protected T Window<T>()
        where T : BaseUI
    {
        Player.WaitUntil(() => Top is T { IsAnimating: false } && !UIManager.Instance.IsLocked, typeof(T).Name);
        Host.RunFor(0.3);
        return (T)Top!;
    }

    /// <summary>The places of the train that the open window shows.</summary>
    protected List<T> Cells<T>(BaseUI window)
        where T : Component
    {
        Player.WaitUntil(() => window.Object.GetComponentsInChildren<T>().Count > 0, typeof(T).Name);
        Host.Step();
        return window.Object.GetComponentsInChildren<T>();
    }

    /// <summary>Closes what celebrates a level, a rank or a birthday, too.</summary>
    protected void ClearView()
    {
        Player.WaitUntil(
            () =>
            {
                Top?.Close();
                return Top is null && IngameController.IsNormalState && SequenceManager.Instance.Empty && Scenes.FindFirst<BusinessWindow>() is null;
            },
            "An open view of the town",
            40);
    }

    protected void LookAtTheStation()
    {
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, Train.Object.Position + new Vector3(-100, 60, 0), FarmRoot.startCameraZoom, clearDrag: true);
        Host.RunFor(0.2);
    }

    protected BusinessWindow OpenTrain()
    {
        ClearView();
        Station.OnTap(SceneContext.IsHome);
        return Window<BusinessWindow>();
    }

    /// <summary>Puts the first candidate on each of the player's own requests.</summary>
    protected void Man(BusinessWindow window)
    {
        while (TrainModel.Requests.ToList().FindIndex(static request => !request.IsOthers && request.AssignedAvatar is null) is >= 0 and var place)
        {
            Player.Tap(Cells<BusinessRequestItem>(window)[place].Object);
            Window<BusinessAssignWindow>();
            Look("assign");
            Player.Tap("assignButton");
            Window<BusinessWindow>();
        }
    }

    /// <summary>Lets the train go, and waits until it is out of sight.</summary>
    /// <param name="boardingSeconds">Riders whom the player sees cross the town take long.</param>
    protected void Depart(double boardingSeconds = 90)
    {
        Player.Tap("startingButton");
        Player.WaitUntil(() => TrainModel.IsInProgress, "The departure");
        ClearView();
        var plate = Scenes.FindFirst<BusinessSummaryView>()!.Object.GetComponent<Widget>()!;
        Player.WaitUntil(() => plate.Height == 0, "The plate's going");
        Player.WaitUntil(() => !Train.IsWaitStaring, "All aboard", boardingSeconds);
        Look("leaving", 3);
        Player.WaitUntil(() => !Train.Object.Find("cars")!.IsActiveSelf, "The train's leaving");
        Host.RunFor(1.2);
        Player.WaitUntil(() => plate.Height > 50, "The train's plate");
    }

    /// <summary>Lets the hours pass until it is back, and the server has taken it in.</summary>
    protected void AwaitReturn()
    {
        Host.Skip(TrainModel.CompleteAt!.Value - GameTime.Now);
        Player.WaitUntil(() => TrainModel.State != BusinessTrainState.InProgress, "The train's return", 40);
    }

    /// <summary>A whole journey without the screens, and without anybody walking.</summary>
    protected void RideQuickly(int helpers = 0)
    {
        DepartQuickly(helpers);
        var server = Business.ModelAction;
        foreach (var request in TrainModel.Requests.Where(static request => !request.IsEmpty).ToList())
        {
            Answer(server.FinishRequest(request.Id));
        }

        Answer(server.CompleteTrain());
        Answer(Business.RefreshTrain());
    }

    protected void DepartQuickly(int helpers)
    {
        var server = Business.ModelAction;
        var free = new Queue<int>(Game.User.Avatars.Where(avatar => avatar.Workable && !TrainModel.ManneriAvatarIds.Contains(avatar.id!.Value)).Select(static avatar => avatar.id!.Value));
        foreach (var request in TrainModel.Requests.Where(static request => !request.IsOthers).Concat(Answer(server.Assistables(refresh: false)).Take(helpers)).ToList())
        {
            if (!free.TryDequeue(out var rider))
            {
                break;
            }

            // Another family may have been quicker with a neighbour's job.
            var (isSettled, isTaken) = (false, false);
            server.AssignRequest(request.Id, rider).Done(_ => isSettled = true).Fail(_ => isSettled = isTaken = true);
            Player.WaitUntil(() => isSettled, "The server's answer");
            Assert.True(!isTaken || request.IsOthers);
            if (isTaken)
            {
                free.Enqueue(rider);
            }
        }

        Answer(server.DepartTrain(friendOnly: false));
    }
}
