/*
 * Shows a prize as a row with title, detail, picture and, where an event counts it, a bonus. Both
 * Initialize methods end in Show; the one for shop goods also looks for the event's trend and has
 * BonusText word it, while items have neither a bonus nor the play icon.
 */
using System.Globalization;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A prize of a roulette, with what it brings in an event.</summary>
public class RoulettePrizeListItem : Component
{
    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private Label detailLabel = null!;

    [Authored]
    private UI2DSpriteLoader icon = null!;

    [Authored("People can play with it.")]
    private SceneObject actionIcon = null!;

    [Authored]
    private Label bonusLabel = null!;

    /// <summary>Empty for an event in which decorations count for nothing.</summary>
    public static string BonusText(OprRoulette.RelatedEventType eventType, EvtKingTrend trend)
    {
        // The names are parts of localization keys, and Business goes by "Train" there. Any other
        // event gives null and so an empty text.
        var name = eventType switch
        {
            OprRoulette.RelatedEventType.Balloon => "Balloon",
            OprRoulette.RelatedEventType.Business => "Train",
            OprRoulette.RelatedEventType.Parade => "Parade",
            _ => null,
        };
        // The format multiplies by 100 and keeps up to two decimals: a rate of 0.15 gives "15%",
        // 0.125 gives "12.5%". Points are written as they are.
        var bonus = trend.IsRateType ? trend.rate.ToString("0.##%", CultureInfo.InvariantCulture) : $"{trend.point}";
        // An undefined bonus type has no name and would put a bare number into the key, so it
        // gives an empty text as well.
        return name is null || !Enum.IsDefined(trend.bonusType) ? "" : string.Format(Localization.Get($"RoulettePrizeListItem.{name}.{trend.bonusType}"), bonus, trend.amountMax);
    }

    public void Initialize(MstShop mstShop, OprRoulette roulette)
    {
        // The trend belongs to the facility which the shop entry sells. Without the roulette's
        // flag, without any trends or without a match it is null, and the row shows no bonus.
        var trend = roulette.kingTrendFlg ? roulette.relatedEvent.kingTrends?.Find(trend => trend.mstFacilityId == mstShop.PurchasableId) : null;
        Show(mstShop.Name, mstShop.Description, mstShop.ImagePath, mstShop.Playable, trend is null ? "" : BonusText(roulette.relatedEvent.eventType, trend));
    }

    public void Initialize(MstItem mstItem) => Show(mstItem.Name, mstItem.Description, mstItem.ImagePath, false, "");

    private void Show(string title, string detail, string imagePath, bool isPlayable, string bonus)
    {
        (titleLabel.Text, detailLabel.Text, bonusLabel.Text) = (title, detail, bonus);
        bonusLabel.Object.SetActive(bonus.Length > 0);
        actionIcon.SetActive(isPlayable);
        icon.Load(imagePath);
    }
}
