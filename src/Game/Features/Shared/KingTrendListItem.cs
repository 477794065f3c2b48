/*
 * Fills one row of the fashion list from a trend: the article's name and picture, what one piece
 * brings, and the player's count against the maximum. KingTrendView calls Initialize once for each
 * new row and lends its text formats, so rows and totals read alike.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A decoration in fashion: what each brings, and how many of those that count the player has.</summary>
public class KingTrendListItem : Component
{
    [Authored]
    private Label nameLabel = null!;

    [Authored("What one of them brings.")]
    private Label pointLabel = null!;

    [Authored("The count while the player has none.")]
    private Label countNoneLabel = null!;

    [Authored("While the player owns some.")]
    private Label countLabel = null!;

    [Authored("When more would bring nothing.")]
    private Label countMaxLabel = null!;

    [Authored]
    private Picture decoSprite = null!;

    public void Initialize(EvtKingTrend trend)
    {
        // Without an article in the shop, name and picture stay as they are; points and count are
        // still filled in.
        if (MstShop.FindByFacilityID(trend.mstFacilityId) is { } article)
        {
            nameLabel.Text = article.Name;
            new SpriteLoader(decoSprite).AddTo(this).Load(article.ImagePath);
        }

        SetPointLabel(trend);
        SetCountLabel(Game.User.AmountOfHavingFacility(trend.mstFacilityId), trend.amountMax);
    }

    private void SetPointLabel(EvtKingTrend trend) =>
        pointLabel.Text = trend.IsPointType ? KingTrendView.PointText(trend.point) : KingTrendView.RateText(trend.rate);

    private void SetCountLabel(int count, int countMax)
    {
        // With a maximum of 5, 0 takes the first label, 3 the second, 5 or more the third. Zero is
        // tested first, so it wins even when the maximum is 0.
        var shown = count == 0 ? countNoneLabel : count < countMax ? countLabel : countMaxLabel;
        shown.Text = $"{count}/{countMax}";
        foreach (var label in new[] { countNoneLabel, countLabel, countMaxLabel })
        {
            label.Object.SetActive(label == shown);
        }
    }
}
