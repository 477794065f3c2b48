namespace Marrowby;

/// <summary>The window of the train. It shows one of four screens, by how it is initialised.</summary>
public class BusinessWindow : WindowUI
{
    /// <summary>The player's train before it leaves.</summary>
    public void Initialize(Action onStart, Action onRecall)
    {
        var view = this.Root<BusinessView>();
        (view.onStart, view.onRecall) = (onStart, onRecall);
        view.Initialize();
    }

    /// <summary>A train that is away. The callback hears when it will be back, whenever that changes.</summary>
    public void InitializeSituation(UserModel user, Action<GameTime> onShorten)
    {
        var view = this.Root<BusinessSituationView>();
        view.onShorten = onShorten;
        view.Initialize(user);
    }

    /// <summary>Shows another player's train, on which the player chooses a request to help with.</summary>
    public void InitializeAssistanceRequest(UserProfileModel user, List<IBusinessRequestModel> requests, Action onComplete)
    {
        var view = this.Root<BusinessAssistanceRequestView>();
        view.onCompleted = onComplete;
        view.Initialize(user, requests);
    }

    public void InitializeRewards() => this.Root<BusinessRewardView>().Initialize();
}
