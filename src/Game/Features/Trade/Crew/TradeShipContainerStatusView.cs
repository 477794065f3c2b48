/*
 * Sums up a crew's abilities and skills on its labels. Apply writes the count, captain and dress
 * code once and the sums in words, then starts a timer if every sailor is clarified. Each tick
 * calls ApplySums with the other form, until the next Apply or the end of the component disposes
 * the timer.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>What a crew can do together. When all their abilities are known, words and figures take turns.</summary>
public class TradeShipContainerStatusView : Component
{
    private const string nothing = "-";

    private static readonly TimeSpan turn = TimeSpan.FromSeconds(3);

    [Authored]
    private Label avatarCountLabel = null!, dressCodeLabel = null!, captainCharacterLabel = null!;

    [Authored]
    private Label vitalityLabel = null!, intelligenceLabel = null!, charmLabel = null!;

    [Authored]
    private Label fishingLabel = null!, huntingLabel = null!, talkingLabel = null!, voyagingLabel = null!;

    /// <summary>
    /// The running timer, or null while the labels stand still.
    /// </summary>
    private IDisposable? disposer;

    public void Apply(List<TradeShipAvatarContainerModel> avatarContainers)
    {
        // Containers without an avatar are dropped, so the count is of avatars, not of places.
        var crew = Sailors(avatarContainers);
        avatarCountLabel.Text = TradeDecorator.Text("ContainerView.Status.AvatarCount", crew.Count);
        avatarCountLabel.Warn(crew.Count == 0);
        captainCharacterLabel.Text = avatarContainers.Find(static place => place.IsCaptain)?.Avatar is { } captain ? AvatarDecorator.PersonalityText(captain) : nothing;
        dressCodeLabel.Text = TradeDecorator.Text("ContainerView.Status.DressCodeAverage", TradeShipModel.DressCodeOf(crew));
        // Captured by the timer's callback, which flips it at each tick. The words come first and
        // the figures 3 seconds later.
        var isRaw = false;
        ApplySums(avatarContainers, isRaw);
        // The former timer has to stop first, or it would go on writing the sums of the former
        // crew over the new ones.
        disposer?.Dispose();
        // One sailor who is not clarified keeps the words standing. An empty crew passes the test
        // as well, but its sums stay at the dash.
        disposer = crew.TrueForAll(static sailor => sailor.IsClarified) ? Observable.Interval(turn).Subscribe(_ => ApplySums(avatarContainers, isRaw = !isRaw)) : null;
    }

    public void ApplySums(List<TradeShipAvatarContainerModel> containers, bool isShowRawValue)
    {
        // Read again at each tick, so a list changed in the meantime alters the sums but not the
        // count or the captain.
        var crew = Sailors(containers);
        // An empty crew gives the dash, not 0. Vitalities of 12 and 30 give "42" as a raw value,
        // or else the words for 42. The skills are passed without words and always show the
        // figure.
        string Sum(Func<AvatarModel, int> value, Func<int, string>? words = null) =>
            crew.Count == 0 ? nothing : words is null || isShowRawValue ? $"{crew.Sum(value)}" : words(crew.Sum(value));
        vitalityLabel.Text = Sum(static sailor => sailor.ability.Vitality, TradeDecorator.AvatarAbilityVitalityText);
        intelligenceLabel.Text = Sum(static sailor => sailor.ability.Intelligence, TradeDecorator.AvatarAbilityIntelligenceText);
        charmLabel.Text = Sum(static sailor => sailor.ability.Charm, TradeDecorator.AvatarAbilityCharmText);
        fishingLabel.Text = Sum(static sailor => sailor.skill.FishingLevel);
        huntingLabel.Text = Sum(static sailor => sailor.skill.HuntingLevel);
        talkingLabel.Text = Sum(static sailor => sailor.skill.TalkingLevel);
        voyagingLabel.Text = Sum(static sailor => sailor.skill.VoyagingLevel);
    }

    /// <summary>
    /// An empty list takes the usual way through Apply, which also ends the timer of the former
    /// crew.
    /// </summary>
    public void ResetLabels() => Apply([]);

    /// <summary>
    /// Without this the timer would outlive the component and keep writing to its labels.
    /// </summary>
    protected override void OnDestroyed() => disposer?.Dispose();

    private static List<AvatarModel> Sailors(List<TradeShipAvatarContainerModel> containers) => [.. containers.Select(static place => place.Avatar).OfType<AvatarModel>()];
}
