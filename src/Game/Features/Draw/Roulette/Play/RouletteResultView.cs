/*
 * Shows the picture and the name of one won prize, both filled by Initialize from that prize.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What the wheel has stopped on.</summary>
public class RouletteResultView : PrizeResultView
{
    [Authored]
    private UI2DSpriteLoader icon = null!;

    [Authored]
    private Label nameLabel = null!;

    public void Initialize(OprRoulettePrize prize)
    {
        icon.Load(prize.ImagePath);
        nameLabel.Text = prize.Name;
    }
}
