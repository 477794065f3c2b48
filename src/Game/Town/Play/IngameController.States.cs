using System.Collections;
using Marrowby.Engine;
using R3;

namespace Marrowby;

// What changes the state of the town, and what a new state changes.
public partial class IngameController
{
    /// <summary>Where the town comes to rest when no cut-in plays.</summary>
    private static SceneState.State RestingState => UIManager.Instance.UICount > 0 ? SceneState.State.UI
        : EditTarget is not null ? SceneState.State.LayoutEdit
        : Scenario!.InScenario ? SceneState.State.Scenario
        : SceneState.State.Normal;

    private void RegisterStateEvent()
    {
        var (sequences, screens) = (SequenceManager.Instance, UIManager.Instance);
        sequences.onStartGlobal += OnSequenceStart;
        sequences.onFinishGlobal += OnSequenceEnd;
        screens.OnUIOpen += OnUIOpen;
        screens.OnUIClose += OnUIClose;
        IngameCamera.Instance.OnDrag = OnCameraDrag;
        if (FieldShop is { } shop)
        {
            shop.OnOpen += OnShopOpened;
            shop.OnClose += OnShopClosed;
        }

        Scenario!.OnScenarioStart += OnScenarioStart;
        Scenario.OnScenarioEnd += OnScenarioEnd;
    }

    private void UnregisterStateEvent()
    {
        var (sequences, screens) = (SequenceManager.Instance, UIManager.Instance);
        sequences.onStartGlobal -= OnSequenceStart;
        sequences.onFinishGlobal -= OnSequenceEnd;
        screens.OnUIOpen -= OnUIOpen;
        screens.OnUIClose -= OnUIClose;
        IngameCamera.Instance.OnDrag = null;
        Scenario!.OnScenarioStart -= OnScenarioStart;
        Scenario.OnScenarioEnd -= OnScenarioEnd;
    }

    // ---- What happens

    private void OnSequenceStart()
    {
        SetRestingFrameRate();
        if (CurrentState is SceneState.State.Normal or SceneState.State.UI or SceneState.State.Scenario)
        {
            sceneState.Change(SceneState.State.Sequence);
        }
    }

    private void OnSequenceEnd()
    {
        SetRestingFrameRate();
        if (CurrentState is SceneState.State.Sequence)
        {
            sceneState.Change(RestingState);
        }
    }

    private void OnUIOpen(BaseUI ui)
    {
        // It goes by itself when the line is back, and the player goes on with whatever was open.
        if (ui is RetryWindow && CurrentState is not SceneState.State.Normal)
        {
            return;
        }

        CloseToolTips(ui);
        AvatarManager.Court?.SuspendTalkControllers();
        if (ui is ToolTipUI toolTip)
        {
            IngameCamera.Instance.ToToolTipUICamera(toolTip);
        }

        switch (CurrentState)
        {
            case SceneState.State.Normal or SceneState.State.LayoutEdit or SceneState.State.Scenario:
                sceneState.Change(SceneState.State.UI);
                break;
            case SceneState.State.Shop when FieldShop is { IsBrowsing: true } shop:
                shop.Close();
                break;
            case SceneState.State.FacilityMove:
                CancelTransfer();
                sceneState.Change(SceneState.State.UI);
                break;
        }
    }

    private void OnUIClose(BaseUI ui)
    {
        if (UIManager.Instance.UICount == 0 && !transferUI.IsAlive())
        {
            AvatarManager.Court?.ResumeTalkControllers();
        }

        if (CurrentState is SceneState.State.UI && UIManager.Instance.UICount == 0)
        {
            StartRoutine(WaitStateChange(ui));
        }
    }

    private void OnScenarioStart() => sceneState.Change(SceneState.State.Scenario);

    /// <summary>After the scenarios of a load come the first news, which free the player themselves.</summary>
    private void OnScenarioEnd()
    {
        if (!afterLoadFlow.IsAlive())
        {
            StartRoutine(WaitStateChange(null));
        }
    }

    /// <summary>A window is open, not just bubbles. It may have opened by itself while a finger was on the town.</summary>
    internal static bool IsCovered => UIManager.Instance.RootNavigationController.UIs.Exists(static ui => ui.IsAlive() && ui is not ToolTipUI);

    /// <summary>The player who moves the town wants to see it, so open bubbles don't hold it back.</summary>
    private void OnCameraDrag()
    {
        if (CurrentState is SceneState.State.UI && !IsCovered)
        {
            sceneState.Change(EditTarget is null ? SceneState.State.Normal : SceneState.State.LayoutEdit);
        }
    }

    /// <summary>Only one thing at a time has its bubble open.</summary>
    private static void CloseToolTips(BaseUI except)
    {
        foreach (var ui in UIManager.Instance.RootNavigationController.UIs.ToArray())
        {
            if (ui != except && ui.IsAlive() && ui is ToolTipUI { IsPermittedCloseWhenUIOpen: true })
            {
                ui.Close();
            }
        }
    }

    /// <summary>Waits until what closes has gone, then takes the state that the town is in.</summary>
    private IEnumerator WaitStateChange(BaseUI? ui)
    {
        while (ui is not null && !ui.AlreadyDestroyed() && ui.closeAction switch
        {
            BaseUI.CloseType.Destroy => true,
            BaseUI.CloseType.Disable => ui.Object.IsActive,
            _ => false,
        })
        {
            yield return null;
        }

        yield return WaitForEndOfFrame.Instance;

        // The player may have opened the shop or lifted something while the last screen was going.
        if (CurrentState is not SceneState.State.Loading && !transferUI.IsAlive() && !(CurrentState is SceneState.State.Shop && FieldShop is { IsOpen: true }))
        {
            // Lessons that follow a new rank wait for the end of the editing, within their run of scenes.
            sceneState.Change(SequenceManager.Instance.IsStarted && EditTarget is null ? SceneState.State.Sequence : RestingState);
        }
    }

    // ---- What follows from it

    /// <summary>
    /// Lets a town that the player doesn't touch take fewer frames, but for cut-ins, also those of the first news, and while a plan is
    /// cleared: they are watched without a touch.
    /// </summary>
    internal void SetRestingFrameRate() => Host.Current!.RestingFrameRate =
        sceneState.Current.CurrentValue is SceneState.State.Scenario || (SequenceManager.Exist && SequenceManager.Instance.IsStarted) || Layout is { IsClearing: true }
            ? fps : restingFps;

    private void OnStateChanged(SceneState.State previous, SceneState.State next)
    {
        SetRestingFrameRate();
        var camera = IngameCamera.Exist ? IngameCamera.Instance : null;
        switch (next)
        {
            case SceneState.State.FirstNews:
                camera?.ToNormalCamera(NormalCamera.Mode.Fixed, clearDrag: true);
                break;
            case SceneState.State.Normal or SceneState.State.LayoutEdit:
                FocusedObject = null;
                if (camera is { IsAiming: false })
                {
                    camera.ToNormalCamera(NormalCamera.Mode.Drag, clearDrag: !camera.IsToolTipUICamera);
                }

                UIManager.Instance.CloseAllUI();
                CancelTransfer();
                FieldShop?.Close();
                break;
            case SceneState.State.Shop:
                camera?.ToNormalCamera(NormalCamera.Mode.Drag, clearDrag: true);
                UIManager.Instance.CloseAllUI();
                CancelTransfer();
                break;
            case SceneState.State.UI:
                FieldShop?.Close();
                break;
            case SceneState.State.Scenario:
                if (camera is { IsAiming: false })
                {
                    camera.ToNormalCamera(NormalCamera.Mode.Fixed, clearDrag: true);
                }

                FocusedObject = null;
                UIManager.Instance.CloseAllUI();
                break;
        }

        if (!Game.IsReady || !SceneContext.IsHome)
        {
            return;
        }

        if (next == SceneState.State.Normal)
        {
            ActivateFieldEvent();
        }
        else
        {
            DeactivateFieldEvent();
        }
    }

    /// <summary>Lets events happen, because the player is free now.</summary>
    private static void ActivateFieldEvent()
    {
        if (SimpleMessageNotifier.Exist)
        {
            SimpleMessageNotifier.Instance.Activate();
        }

        if (Game.User.InTutorial)
        {
            return;
        }

        FarmRoot.Obstacle.Active = true;
        NpcSpouseScheduler.Activate();
        foreach (var feature in TownFeature.All)
        {
            // One of them may begin something that takes the player again.
            if (IsNormalState)
            {
                feature.OnPlayerFree();
            }
        }

        SequenceURLInvitation.CheckAndGenerate();
    }

    private static void DeactivateFieldEvent()
    {
        NpcSpouseScheduler.Deactivate();
        foreach (var feature in TownFeature.All)
        {
            feature.OnPlayerBusy();
        }

        if (SimpleMessageNotifier.Exist)
        {
            SimpleMessageNotifier.Instance.Deactivate();
        }

        if (FarmRoot.Exist)
        {
            FarmRoot.Obstacle.Active = false;
        }
    }

    // ---- After the load

    /// <summary>
    /// The computer slept while the town was loaded, or its clock was set back. Only another load tells the server of the absence,
    /// through most of which nobody grows older.
    /// </summary>
    public static bool IsLoadOutdated =>
        SceneContext.IsHome && (GameTime.Now - GameTime.BaseTime).Duration().TotalSeconds > Game.Config.SceneReloadTriggerSpan;

    private void FinishSceneFlow()
    {
        if (IsLoadOutdated)
        {
            RestartAndReload();
            return;
        }

        foreach (var feature in TownFeature.All)
        {
            feature.OnShown();
        }

        sceneState.Change(SceneState.State.FirstNews);
        afterLoadFlow.Execute().AddTo(this).Done(_ =>
        {
            afterLoadFlow.Object.Destroy();
            StartIngame();
        });
        suspendTimeChecker.SetActive(true);
    }

    private void StartIngame()
    {
        StartRoutine(WaitStateChange(null));
        if (SceneContext.IsHome)
        {
            pollingController.StartPolling(Game.Config.PollingInterval);
        }

        TutorialManager.Instance.EnterTutorialStep();
    }
}
