using Marrowby.Engine;

namespace Marrowby;

/// <summary>The train on the HUD: whether it waits, is away or has done for the day, and the gold rush.</summary>
public class BusinessSummaryView : EventSummaryPlate
{
    [Authored("It stands at the platform.")]
    private SceneObject waitingPanel = null!;

    [Authored("It is away.")]
    private BusinessSummaryPanel dispatchingPanel = null!;

    [Authored("The day's departures are made.")]
    private SceneObject returnTrainPanel = null!;

    [Authored]
    private BusinessFeverPanel feverObjects = null!;

    /// <summary>It follows the train every frame.</summary>
    public bool IsActive { get; private set; }

    private static IBusinessModel Model => IngameController.Business!.Model;

    /// <summary>It only shows at home.</summary>
    public void ActiveSummary() => Object.SetActive(IsActive = SceneContext.IsHome);

    public void DeactiveSummary() => SlideOutThen(() =>
    {
        IsActive = false;
        IngameController.IngamePanel!.Normal.SetActiveBusinessSummary(false);
    });

    public void UpdateView()
    {
        if (IngameController.Business is null || Model.TrainModel is not { IsActive: true } train)
        {
            return;
        }

        feverObjects.UpdateView(Model.FeverModel);
        var isOut = train.State == BusinessTrainState.InProgress;
        dispatchingPanel.Object.SetActive(isOut);
        returnTrainPanel.SetActive(!isOut && train.RemainDepartureCount < 1);
        waitingPanel.SetActive(!isOut && train.RemainDepartureCount >= 1);
        if (isOut)
        {
            UpdateViewAsDispatching(train);
        }
    }

    /// <summary>Leads to the train; once the player is there, it does what a tap on the station does.</summary>
    public void OnClicked()
    {
        if (FarmRoot.FixedObjects.Find<Train>() is { } train && !FocusIfFar(train.Object))
        {
            IngameController.Business!.EntryEventFlow();
        }
    }

    /// <summary>Trophies must be fetched before the train is called again.</summary>
    public void OnRecallButtonClicked()
    {
        if (Model.Mvps.Count < 1)
        {
            FarmRoot.FixedObjects.Find<Station>()!.OpenBusinessWindow();
            return;
        }

        AnnouncementTargets.CameraFocusOnTarget(
            FarmRoot.FixedObjects.Find<Train>()!.Object, static () => BusinessScreens.LetButlerTell(Localization.Get("BusinessSummaryPanel.ReturnTrain.NotComplete.Message")));
    }

    protected override void OnUpdate()
    {
        if (IsActive)
        {
            UpdateView();
        }
    }

    private void UpdateViewAsDispatching(IBusinessTrainModel train)
    {
        var helpers = 0;
        for (var i = 0; i < train.Requests.Count; i++)
        {
            helpers += train.Requests[i].IsOthers ? 0 : train.Requests[i].AssistMemberCount;
        }

        var seconds = GameTimeHelper.SubtractSeconds(train.CompleteAt!.Value, GameTime.Now);
        dispatchingPanel.HelpCount = helpers;
        dispatchingPanel.Time = Math.Max(0, seconds);
        dispatchingPanel.UpdateSummaryState(seconds);
    }
}
