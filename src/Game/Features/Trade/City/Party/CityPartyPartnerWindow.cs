using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Holds the people met at a party. Leaving turns all of them down, so it asks first.</summary>
public class CityPartyPartnerWindow : WindowUI
{
    protected override bool AsksBeforeClosing => true;

    public void Initialize(TradeShipAvatarContainerModel container, List<NpcAvatarModel> npcs)
    {
        var view = UIManager.Instance.GenerateUI<CityPartyPartnerView>();
        view.Initialize(container, npcs);
        SetRootUI(view);
    }

    public override void OnCloseButtonClicked() =>
        AvatarConfirmWindow.GenerateYesNoAsButler(TradeDecorator.Text("CityParty.PartnerWindow.Close"), new AnimationRequest(AnimationRequest.unskillful)).onOK = _ =>
            TradeManager.CityController.RejectCandidates().AddTo(this).Done(_ => Close());
}
