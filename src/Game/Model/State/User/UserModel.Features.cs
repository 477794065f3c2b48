using Model;
using R3;

namespace Marrowby;

/// <summary>What the player has seen, bought and may do.</summary>
public partial class UserModel
{
    public TutorialStates TutorialState => data.tutorialState;

    public bool InTutorial => TutorialState != TutorialStates.Done;

    public bool IsUniversityAvailable => Rank.Level >= Game.Config.University.requiredRank;

    /// <summary>Goes on to the next step on this device. The tutorial itself tells the server.</summary>
    public void TutorialCompleteOne()
    {
        if (InTutorial)
        {
            // Values come in ascending order.
            data.tutorialState = Enum.GetValues<TutorialStates>().First(state => state > TutorialState);
        }
    }

    /// <inheritdoc cref="TutorialModel.Done"/>
    public Promise<Unit> TutorialCompleteAll()
    {
        notification.Set(NotificationModel.Type.Information, true);
        return TutorialModel.Done();
    }

    public bool IsDoneSupplementalTutorial(SupplementalTutorialModel.Categories category) =>
        supplementalTutorials.Exists(tutorial => tutorial.category == category);

    public bool IsShownScenario(ScenarioCategory category) => scenarios.Exists(scenario => scenario.Category == category);

    /// <summary>The offer is still open: the player hasn't taken it.</summary>
    public bool IsFirstCrystalSaleActive(string afterProductId) =>
        !data.firstCrystalSales.Exists(sale => sale.productId == afterProductId);

    public void PurchasedFirstCrystalSale(string afterProductId) =>
        data.firstCrystalSales.Add(new() { productId = afterProductId });

    /// <summary>The sale of a roulette holds once.</summary>
    public void PlayRouletteSale(OprRoulette roulette)
    {
        if (!HasPlayed(roulette))
        {
            roulettes.Add(new UserRoulette(roulette.id));
        }
    }

    /// <summary>The sale has been used, and not been renewed since.</summary>
    public bool IsPlayedRouletteSale(OprRoulette roulette) =>
        roulette.IsSaleActive && HasPlayed(roulette) && !roulette.ExistsPassedResetAt;

    public int GetRoulettePrice(OprRoulette oprRoulette, bool isMultiple) =>
        oprRoulette.IsSaleActive && !IsPlayedRouletteSale(oprRoulette)
            ? oprRoulette.Sale.GetPrice(isMultiple)
            : oprRoulette.price;

    public bool IsActivateUniversity(MstUniversity mst) => Level >= mst.RequiredLevel && Rank.Level >= mst.RequiredRankLevel;

    /// <summary>Parades go by the id of the rank, unlike everything else.</summary>
    public bool IsEvtParadeAvailable() => EvtParade.Exist && Rank.Id >= EvtParade.Current.setting.requiredRank;

    public bool IsEvtLuckyBagAvailable() =>
        Game.Evt.IsLuckyBagShopOpen && Rank.Level >= Game.Evt.luckyBagSale.requiredRank;

    public Promise<string> ChangeNickname(string nickname) =>
        Api.UserApi.ChangeNickname(nickname).Done(name => data.nickname = name);

    public Promise<Unit> AgreeToTerms() => Api.UserApi.AgreeToTerms().Done(_ => data.agreedToTerms = true);

    /// <summary>Resolves with the new child, who isn't in the family's collection yet.</summary>
    public Promise<AvatarModel> AdoptAvatar(NpcAvatarModel npcAvatar, bool force)
    {
        var request = force ? Api.AvatarAdoptableApi.ForceAdopt(npcAvatar) : Api.AvatarAdoptableApi.Adopt(npcAvatar);
        return request.Done(adopted => data.timer.lastAdoptedAt = adopted.lastAdoptedAt).Select(static adopted => adopted.avatar);
    }

    public Promise<GameTime> HouseBonusExpand(int category, bool isRenewal) =>
        Api.BonusExpansionApi.HouseBonusExpand(category, isRenewal).Done(until => data.timer.houseExpandUntil = until);

    public Promise<Unit> ShowScenario(ScenarioCategory category) =>
        ScenarioModel.Create(category).Done(scenarios.Add).AsUnit();

    public Promise<Unit> UpdateNotification(NotificationModel notification) =>
        notification.UpdateNotification().Done(_ => this.notification = new NotificationModel(notification));

    /// <summary>A reward not taken yet stays the same.</summary>
    public Promise<VideoRewardModel> PrepareVideoReward() => VideoReward is { IsReceived: false }
        ? Promises.Resolved(VideoReward)
        : VideoRewardModel.Create().Done(reward => VideoReward = reward);

    private bool HasPlayed(OprRoulette roulette) => roulettes.Exists(played => played.oprRouletteId == roulette.id);
}
