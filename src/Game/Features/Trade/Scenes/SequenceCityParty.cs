using System.Collections;

namespace Marrowby;

/// <summary>Brings the people of a party before the player. A party that was left open when the game ended goes on.</summary>
public class SequenceCityParty : SequenceBase
{
    private AvatarModel? avatar;
    private bool withCrystal;
    private Action? giveBack;

    private static TradeShipModel Ship => Game.User.TradeShip;

    /// <param name="avatar">Who goes; null for the party that is open.</param>
    /// <param name="withCrystal">The price was paid in crystals.</param>
    /// <param name="giveBack">Returns the price to the purse when the server refuses.</param>
    public void Initialize(AvatarModel? avatar, bool withCrystal, Action? giveBack = null) =>
        (this.avatar, this.withCrystal, this.giveBack) = (avatar, withCrystal, giveBack);

    protected override IEnumerator Flow()
    {
        var isAfterLoad = avatar is null;
        var id = avatar?.id ?? Ship.CurrentCityParty.CurrentAvatarId;
        if (Ship.AvatarContainers.Find(place => place.AvatarId == id) is { Avatar: { IsMarried: false, retired: false } } sailor)
        {
            yield return isAfterLoad && Ship.CurrentCityParty.ExpiresAt < GameTime.Now ? TellItIsOver() : PlayCityParty(sailor, isAfterLoad);
        }
        else
        {
            // The sailor's own wedding or farewell waited in the queue, and came first.
            giveBack?.Invoke();
        }

        Ship.CurrentCityParty.ClearCurrentAvatarId();
    }

    private static IEnumerator TellItIsOver()
    {
        TradeManager.CityController.RejectCandidates();
        return TradeSteps.UntilGone(TradeConfirm.GenerateOK(TradeDecorator.Text("CityParty.TimeOut")));
    }

    private IEnumerator PlayCityParty(TradeShipAvatarContainerModel sailor, bool isAfterLoad)
    {
        BaseUI? window = null;
        yield return TradeSteps.UntilSettled(TradeManager.CityController.Candidates(sailor.AvatarId, sailor.Avatar!.Age, withCrystal, isAfterLoad)
            .Conflict(reason =>
            {
                giveBack?.Invoke();
                window = ConfirmWindow.GenerateOK(reason);
            })
            .Done(answer =>
            {
                var party = UIManager.Instance.PresentUI<CityPartyPartnerWindow>();
                party.Initialize(sailor, answer.candidates);
                window = party;
                IngameController.Achieve(Model.MstAchievement.Categories.TradeParty, 1);
            }));
        if (window is not null)
        {
            yield return TradeSteps.UntilGone(window);
        }
    }
}
