using System.Collections;
using System.Diagnostics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

// The load of the town, behind the loading screen.
public partial class IngameController
{
    /// <summary>Steps of the load; each is an equal part of the bar.</summary>
    private const int steps = 6;

    /// <summary>The covers that lead from scene to scene lie at 880. The line at the foot of the loading screen lies some steps above it.</summary>
    private const int belowCovers = 850;

    private const string interval = "IngameLoad/LoadSceneRoutine";
    private const string gameInterval = interval + "/GameController/Initialize";
    private const string facilityInterval = "IngameLoad/FacilityManager/Initialize";
    private const string userDataInterval = "IngameLoad/LoadUserData";
    private const string paradePiece = "Sounds/BGM/KING_PARADE";

    /// <summary>The next load brings everything anew, wherever it leads.</summary>
    private static bool shouldReload;

    private readonly Stopwatch stopwatch = new();

    /// <summary>Loads the present town again with everything that belongs to it.</summary>
    public void RestartAndReload()
    {
        shouldReload = true;
        Restart();
    }

    protected override IEnumerator LoadSceneRoutine()
    {
        if (ErrorHandler.Showing)
        {
            // It came with the change of scenes. The load would clear its window away; closing it begins the town anew.
            yield break;
        }

        LoadingIntervalBegin();

        // The town is still covered, and drawing it would hold up the load.
        IngameCamera.Instance.Camera.Enabled = false;
        InitializeCamera();
        var loading = transitioner as ScenesLoading;
        loading?.ShowTips();
        var progresses = new ChunkedProgresses(steps);
        var rates = progresses.AsObservable().Subscribe(rate => loading?.SetRate(rate, "")).AddTo(this);

        var needFullReload = ShouldReload();
        if (needFullReload)
        {
            IntervalLogger.Instance.Begin(gameInterval);
            progresses.Add(GameController.Initialize(), "GameController.Init");
            while (!GameController.IsReady)
            {
                yield return null;
            }

            shouldReload = false;
            IntervalLogger.Instance.End(gameInterval);
        }
        else
        {
            progresses.Add(CompoundProgress.Empty, "Skip FullReload");
        }

        if (!Game.User.AgreedToTerms)
        {
            if (!Game.User.InTutorial)
            {
                yield return AskForTerms();
            }

            yield return LeaveFor("Policy", loading, rates);
        }

        if (ShouldLoadTutorial())
        {
            yield return LeaveFor(TutorialManager.Instance.GetTutorialSceneName(), loading, rates);
        }

        if (!ShippedContent.IsComplete)
        {
            yield return ShippedContent.Complete();
            FieldLook.Forget();
        }

        AvatarModelPool.Flush();
        OrderInLayerManager.Initialize();
        if (IsSamePrevious && SceneContext.isUserChanged)
        {
            AssetManager.Instance.UnloadUnusedAssets();
        }

        if (SceneContext.IsHome)
        {
            User = Game.User;
            var rank = User.Rank.Level;
            yield return Finish(progresses.Add(LoadBgmData(SoundUtil.GetBGMPath(rank), SoundUtil.GetBGMPath(rank + 1), EvtParade.Exist ? paradePiece : ""), "LoadBgmData"));
            IntervalLogger.Instance.Begin(facilityInterval);
            var facilities = progresses.Add(FacilityManager.Instance.Initialize(User.Facilities), "FacilityManager.Init");
            yield return Finish(progresses.Add(afterLoadFlow.Setup(), "AfterLoadFlow.Setup"));
            IntervalLogger.Instance.Begin(userDataInterval);
            yield return Finish(progresses.Add(LoadUserData(), "LoadUserData"));
            IntervalLogger.Instance.End(userDataInterval);
            pollingController.SetRequestTimeNow();
            yield return Finish(facilities);
            IngameCamera.Instance.Camera.LookAhead();
            IntervalLogger.Instance.End(facilityInterval);
        }
        else
        {
            progresses.Add(CompoundProgress.Empty, "Dummy Step");
            yield return Finish(progresses.Add(LoadNeighborData(), "LoadNeighborData"));
            yield return Finish(progresses.Add(LoadBgmData(SoundUtil.GetBGMPath(User.Rank.Level)), "LoadBgmData"));
            yield return Finish(progresses.Add(FacilityManager.Instance.Initialize(User.Facilities), "FacilityManager.Init"));
        }

        AvatarManager.Instance.Initialize(User.Avatars);
        FarmRoot.Instance.Initialize(obstacles, weeds, tappedLands);
        yield return Finish(progresses.Add(SetupManagers(), "ManagersSetup"));
        SetupHud();
        RegisterStateEvent();
        if (!SceneContext.IsHome)
        {
            DeactivateFieldEvent();
        }

        // Scenarios that can't be made ready must not keep the player out of the town.
        var scenarios = Scenario!.ReserveLoadingScenario();
        while (scenarios.IsPending)
        {
            yield return null;
        }

        Scenario.TryEntryAction(SetupFarmContents, ScenarioManager.ResumeType.LoadingPhase);
        IngameCamera.Instance.Camera.LookAhead();
        while (loading?.IsLoading == true || !FarmRoot.Instance.IsGroundReady)
        {
            yield return null;
        }

        Scenario.TryEntryAction(PlayStartBGM, ScenarioManager.ResumeType.LoadingPhase);
        Scenario.TryEntryAction(TellFieldReady, ScenarioManager.ResumeType.LoadingPhase);
        FieldPictures.ReleaseLand();
        UnusedMemory.GiveBack();
        GameController.RestorePurchases();
        LoadingIntervalEnd(needFullReload);

        // One picture of the town before it is uncovered, so that what takes long at first doesn't hitch.
        IngameCamera.Instance.Camera.Enabled = true;
        yield return null;
        SetRestingFrameRate();
    }

    /// <summary>At home everything is always loaded anew; a visit can use what is there.</summary>
    private static bool ShouldReload() => !GameController.IsReady || shouldReload || SceneContext.IsHome;

    /// <summary>The player's first steps don't begin in the town.</summary>
    private static bool ShouldLoadTutorial() =>
        TutorialManager.InTutorial && TutorialManager.Instance.GetTutorialSceneName() != Engine.Scenes.Current.Name;

    private static IEnumerator Finish(IProgressive progress)
    {
        while (!progress.IsDone)
        {
            yield return null;
        }
    }

    /// <summary>The terms have changed since the player agreed to them.</summary>
    private IEnumerator AskForTerms()
    {
        UnlockInput();
        var isOpen = true;
        ConfirmWindow.GenerateOK(Localization.Get("TermsOfService.Confirm.Message")).OnDisappeared = () => isOpen = false;
        while (isOpen)
        {
            yield return null;
        }

        LockInput();
    }

    /// <summary>Another scene comes first. Never ends: the move ends it.</summary>
    private IEnumerator LeaveFor(string scene, ScenesLoading? loading, IDisposable rates)
    {
        rates.Dispose();
        loading?.SetRate(1, "");
        while (loading?.IsLoading == true)
        {
            yield return null;
        }

        if (loading is not null)
        {
            // The cover of the other scene fades in over it, instead of waiting unseen below it.
            loading.BaseDepth = belowCovers;
        }

        MoveScene(scene);
        while (true)
        {
            yield return null;
        }
    }

    private void SetupFarmContents()
    {
        FarmRoot.Instance.SetupFarm();
        if (SceneContext.IsHome)
        {
            AvatarManager.Instance.SetupFarm();
            AvatarManager.VisitedAvatars.Initialize(visitorBundle!.Visitors, visitorBundle.Shoppers);
            RemainingTimeExecuter.StartExecuter();
        }

        FacilityManager.Instance.InitializeChoppers(visitorBundle!.Choppers);
        InitializeCamera();
    }

    private static void TellFieldReady()
    {
        foreach (var feature in TownFeature.All)
        {
            feature.OnFieldReady();
        }
    }

    private static void InitializeCamera() => IngameCamera.Instance.ToNormalCamera(
        NormalCamera.Mode.Drag, SceneContext.IsHome ? FarmRoot.startCameraPos : FarmRoot.startNeighborCameraPos, FarmRoot.startCameraZoom, clearDrag: true);

    private void PlayStartBGM() => SoundUtil.PlayBGMWithUserRank(User.Rank.Level, false, false);

    private void LoadingIntervalBegin()
    {
        stopwatch.Restart();
        IntervalLogger.Instance.Begin(interval);
    }

    /// <summary>Tells the server how long the player had to wait.</summary>
    private void LoadingIntervalEnd(bool needFullReload)
    {
        stopwatch.Stop();
        IntervalLogger.Instance.End(interval);
        var previous = PreviousSceneName.Length == 0 ? "none" : PreviousSceneName;
        GameController.RecordLog(
            "ProcessingTime:" + interval,
            $"Time: {stopwatch.ElapsedMilliseconds} ms\nPrevScene: {previous}\nIsHome: {SceneContext.IsHome}\nOwner: {User.Nickname}({User.Id})\nFullReload: {needFullReload}");
    }
}
