using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Players whom the player could help. The callback comes when a helper has been sent.</summary>
public class BusinessAssistancesWindow : WindowUI
{
    public void Initialize(Action onComplete)
    {
        var view = this.Root<BusinessAssistancesView>();
        view.onComplete = onComplete;
        view.Initialize();
    }
}

/// <summary>Requests of other trains that could do with a hand, as the server has chosen them.</summary>
public class BusinessAssistancesView : BaseUI
{
    [Authored("A request.")]
    private Prefab itemPrefab = null!;

    [Authored]
    private Container grid = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored]
    private SceneObject loadingIconPos = null!;

    [Authored("Says that there are none, or why.")]
    private Label noAssistablesLabel = null!;

    private List<IBusinessRequestModel> assistables = [];

    public Action? onComplete;

    private static BusinessModelAction Server => IngameController.Business!.ModelAction;

    public void Initialize() => UpdateAssistables(refresh: false);

    /// <summary>Asks for others.</summary>
    public void OnShuffle() => UpdateAssistables(refresh: true);

    /// <summary>Opens the whole train of the request's owner.</summary>
    public void SelectedRequest(IBusinessRequestModel request)
    {
        var owner = request.RequestOwnerProfile!;
        Server.GetUserTrainRequest(owner.Id).WithLock().AddTo(this)
            .Conflict(message => AvatarConfirmWindow.GenerateOKAsButler(message).Then(this, OnShuffle))
            .Done(requests => UIManager.Instance.PresentUI<BusinessWindow>().InitializeAssistanceRequest(owner, requests, () =>
            {
                onComplete?.Invoke();
                this.CloseWindow();
            }));
    }

    /// <summary>Loads the requests that need help. When none of the former ones does any more, others are drawn at once.</summary>
    private void UpdateAssistables(bool refresh)
    {
        noAssistablesLabel.Object.SetActive(false);
        var loading = LoadingIcon.InstantiateTo(loadingIconPos);
        Server.Assistables(refresh).WithLock().AddTo(this).Fail(_ => loading.Destroy()).Conflict(refresh ? ShowInstead : BusinessScreens.TellRefusal).Done(requests =>
        {
            loading.Destroy();
            assistables = requests;
            if (requests.Count == 0 && !refresh)
            {
                OnShuffle();
            }
            else
            {
                UpdateView(Localization.Get("BusinessAssistancesView.Nothing"));
            }
        });
    }

    private void ShowInstead(string message)
    {
        assistables = [];
        UpdateView(message);
    }

    private void UpdateView(string whenEmpty)
    {
        noAssistablesLabel.Text = whenEmpty;
        noAssistablesLabel.Object.SetActive(assistables.Count == 0);
        grid.Fill(assistables, _ => itemPrefab, (BusinessAssistancesListItem item, IBusinessRequestModel request, int _) =>
        {
            item.Initialize(request);
            item.onSelectedRequest = SelectedRequest;
        });
        scrollView.ResetPosition();
    }
}
