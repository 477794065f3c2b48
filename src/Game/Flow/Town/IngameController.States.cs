/*
 * Moves the town between its scene states as UI opens and closes. An opening UI takes Normal,
 * LayoutEdit or Scenario to UI; when the last one closes, WaitStateChange lets it go and then
 * chooses the state by the number of open UIs. OnStateChanged works the other way round and closes
 * all UI when certain states begin. The handlers added by RegisterStateEvent stay with UIManager
 * until UnregisterStateEvent removes them.
 */
using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

// What changes the state of the town, and what a new state changes.
public partial class IngameController
{
    private void RegisterStateEvent()
    {
        UIManager.Instance.OnUIOpen += OnUIOpen;
        UIManager.Instance.OnUIClose += OnUIClose;
    }

    private void UnregisterStateEvent()
    {
        UIManager.Instance.OnUIOpen -= OnUIOpen;
        UIManager.Instance.OnUIClose -= OnUIClose;
    }

    private void OnUIOpen(BaseUI ui)
    {
        if (CurrentState is SceneState.State.Normal or SceneState.State.LayoutEdit or SceneState.State.Scenario)
        {
            sceneState.Change(SceneState.State.UI);
        }
    }

    private void OnUIClose(BaseUI ui)
    {
        if (CurrentState is SceneState.State.UI && UIManager.Instance.UICount == 0)
        {
            StartRoutine(WaitStateChange(ui));
        }
    }

    /// <summary>Waits until what closes has gone, then takes the state that the town is in.</summary>
    private IEnumerator WaitStateChange(BaseUI? ui)
    {
        // Destroy waits until the UI is destroyed, Disable only until its object is inactive; any
        // other close type, or null, doesn't wait.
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
        // Checked after the wait, since a load may have begun or another UI opened meanwhile.
        if (CurrentState is not SceneState.State.Loading)
        {
            sceneState.Change(UIManager.Instance.UICount > 0 ? SceneState.State.UI : SceneState.State.Normal);
        }
    }

    private void OnStateChanged(SceneState.State previous, SceneState.State next)
    {
        if (next is SceneState.State.Normal or SceneState.State.LayoutEdit or SceneState.State.Shop or SceneState.State.Scenario)
        {
            UIManager.Instance.CloseAllUI();
        }
    }

    private void FinishSceneFlow()
    {
        sceneState.Change(SceneState.State.FirstNews);
        StartIngame();
    }

    /// <summary>
    /// Null leaves nothing to wait for but the end of the frame.
    /// </summary>
    private void StartIngame() => StartRoutine(WaitStateChange(null));
}
