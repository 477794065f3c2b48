/*
 * Claims a voyage's reward from the server and then plays what it brought as one chain of
 * coroutines. Receive notes the city's friendship before the request, so the scenes can start from
 * the old standing. After the reply, a foreign city shows its friendship first and then joins the
 * sequence used at home: experience and rank, the diary, the check of the crew, and last the
 * points for skills and abilities. The promise that Receive returns resolves only when that chain
 * has ended, so callers can go on from there.
 */
using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Receives the reward of a voyage and shows it: friendship, experience and rank, the diary, and who has grown too old.</summary>
/// <param name="context">The screen with which it all ends.</param>
public class TradeShipRewardPresenter(Component context, TradeShipModel tradeShip)
{
    /// <summary>At home the ship's page has only just opened; the book would take its place at once.</summary>
    private static readonly WaitForSeconds lookAtShip = new(0.8f);

    /// <summary>Two numbers set out side by side, so that both can be read.</summary>
    private static readonly Vector3 aside = new(0.16f, 0, 0);

    /// <summary>
    /// Read only after the reward has been received; it must not be null by then.
    /// </summary>
    private TradeShipVoyageRewardModel Reward => tradeShip.Voyage.Reward!;

    /// <summary>
    /// Builds a new list at each read and leaves out empty places, so a loop over it isn't
    /// disturbed by changes to the containers.
    /// </summary>
    private List<AvatarModel> Crew => [.. tradeShip.AvatarContainers.Select(static place => place.Avatar).OfType<AvatarModel>()];

    /// <param name="tradeCity">Where the ship lies.</param>
    /// <param name="iconStartPosition">From where the points fly.</param>
    public Promise<Unit> Receive(TradeShipCityModel tradeCity, Vector3 iconStartPosition)
    {
        // An iterator's body doesn't run until it is yielded, but its arguments are evaluated
        // here. So the standing is that from before the request, although the steps play after it.
        var steps = tradeCity.MstCity.IsHome
            ? ReceiveInHome(iconStartPosition)
            : ReceiveInCity(tradeCity, new(tradeCity.FriendshipLevel, TradeDecorator.FriendshipPointCurrent(tradeCity), TradeDecorator.FriendshipPointMax(tradeCity)), iconStartPosition);
        var shown = new Deferred<Unit>();
        return TradeManager.VoyageController.RewardReceive().AddTo(context).Then(_ =>
        {
            // A new class of ranks takes the player from the ship's screens to the town, where the rest follows.
            TradeManager.Instance.StartRoutine(Show());
            return shown.AddTo(context);
        });

        IEnumerator Show()
        {
            if (tradeCity.MstCity.IsHome)
            {
                yield return lookAtShip;
            }

            // Waits for the whole nested sequence, so the promise can't resolve while a scene or
            // window of it is still open.
            yield return steps;
            shown.Resolve(Unit.Default);
        }
    }

    private static IEnumerator FriendLevelUpEventFlow(TradeShipCityModel city, int beforeLevel)
    {
        // Compares the level noted before the request with the present one. A rise from 3 to 5 is
        // announced once, with 3 as its start.
        if (beforeLevel < city.FriendshipLevel)
        {
            SequenceTradeFriendshipLevelUp.Announce(city, beforeLevel);
            SequenceManager.Instance.StartSequence();
            yield return TradeSteps.UntilScenesEnd();
        }
    }

    /// <summary>
    /// Not an iterator itself: the window opens as soon as this is called, and what it returns only
    /// waits for the window to go.
    /// </summary>
    private static IEnumerator ShowDiary()
    {
        var window = UIManager.Instance.PresentUI<TradeVoyageDiaryWindow>();
        window.Initialize(isEffect: true);
        return TradeSteps.UntilGone(window);
    }

    private static IEnumerator CheckRetire() => SequenceBase.Await(static done => AvatarEventChecker.Instance.CheckTradeEvent(_ => done()));

    private IEnumerator ReceiveInHome(Vector3 iconStartPosition)
    {
        yield return LevelAndRankUpEventFlow(iconStartPosition);
        yield return ShowDiary();
        yield return CheckRetire();
        // A voyage that ended in a completed retirement brings no skill points, but the ability
        // gains below are still given.
        if (!tradeShip.Voyage.IsRetiredComplete)
        {
            AddSkillPoint();
        }

        AddAbilityPoint();
        // Comes last, after the steps that still read the voyage and its crew.
        tradeShip.CurrentCityParty.CreateOrClearParticipatedAvatars();
    }

    /// <summary>Shows the growing friendship first, then what an arrival at home shows too.</summary>
    private IEnumerator ReceiveInCity(TradeShipCityModel city, FriendshipStanding before, Vector3 iconStartPosition)
    {
        yield return PointIncreaseFlow(city, before, iconStartPosition);
        yield return FriendLevelUpEventFlow(city, before.Level);
        yield return ReceiveInHome(iconStartPosition);
        TradeManager.BGM.InToCity();
    }

    private IEnumerator PointIncreaseFlow(TradeShipCityModel city, FriendshipStanding before, Vector3 iconStartPosition)
    {
        // Goes by the level from before: a city already at its highest has nothing to show, while
        // one that reaches it through this reward still plays the increase.
        if (Reward.FriendshipPoint < 1 || before.Level == city.MaxFriendshipLevel)
        {
            yield break;
        }

        var finished = new Deferred<Unit>();
        var panel = UIManager.Instance.PresentUI<TradeCityFriendshipPanel>();
        panel.Initialize(city.MstCity.Name, before.Level, before.Point, before.PointMax, city.CityLevelMax);
        // Subscribed before the points are added, so that the end of the animation can't be missed
        // and leave the coroutine waiting.
        panel.OnAddPointFinishObservable().Subscribe(finished.Resolve).AddTo(context);
        panel.AddPoint(iconStartPosition, city, Reward.FriendshipPoint);
        yield return finished.AsYield();
    }

    private IEnumerator LevelAndRankUpEventFlow(Vector3 iconStartPosition)
    {
        // Both calls are made before any waiting, so the two gains fly together. From a start at x
        // = 1, experience leaves at 0.84 and rank at 1.16.
        var levelUp = IngameController.AddExp(Reward.ExpPoint, iconStartPosition - aside, IconLauncher.Type.Homing, isSupportActive: true);
        var rankUp = IngameController.AddRankPoint(Reward.RankPoint, iconStartPosition + aside, IconLauncher.Type.Homing, isSupportActive: true);
        // Null from both means there is no scene to wait for, and the diary follows directly.
        if (levelUp is not null || rankUp is not null)
        {
            yield return TradeSteps.UntilScenesEnd();
        }
    }

    private void AddSkillPoint()
    {
        // Without a route there are no points to read, so the crew gains no skill.
        if (tradeShip.Voyage.MstOceanRoute is not { } route)
        {
            return;
        }

        foreach (var (skill, points) in new[] { (Skill.Type.Talking, route.RewardTalkingPoint), (Skill.Type.Voyaging, route.RewardVoyagingPoint) })
        {
            // The route's points are the same for the whole crew, but each sailor's intelligence
            // enters into what is gained.
            Crew.ForEach(sailor => AvatarManager.Instance.AddSkillPoint(sailor, skill, Skill.GainedSkillPoint(points, sailor.ability.Intelligence)));
        }
    }

    private void AddAbilityPoint()
    {
        foreach (var sailor in Crew)
        {
            // Looked up by the sailor's id, as the gains differ within the crew; the three values
            // come in the order vitality, intelligence, charm.
            var (vitality, intelligence, charm) = tradeShip.Voyage.AbilityGainsOf(sailor.id);
            Raise(sailor, AvatarModel.Ability.Type.Charm, charm, AvatarDecorator.AbilityCharmText());
            Raise(sailor, AvatarModel.Ability.Type.Intelligence, intelligence, AvatarDecorator.AbilityIntelligenceText());
            Raise(sailor, AvatarModel.Ability.Type.Vitality, vitality, AvatarDecorator.AbilityVitalityText());
        }

        static void Raise(AvatarModel sailor, AvatarModel.Ability.Type ability, int points, string name)
        {
            // An ability that gained nothing is passed over, so no message tells of a rise by 0.
            if (points > 0)
            {
                AvatarManager.Instance.AddAbilityInWork(sailor, ability, points, string.Format(Localization.Get("SimpleMessage.AbilityUp"), sailor.name, name));
            }
        }
    }

    /// <summary>The level, and the points within it of so many.</summary>
    private readonly record struct FriendshipStanding(int Level, int Point, int PointMax);
}
