/*
 * Shows one class of town as a switch and tells onSelect when the player flips it. Initialize sets
 * the look and SetActive the state. SetActive doesn't call onSelect, so the owner can set a switch
 * without being called back.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The switch of a class of town.</summary>
public class FriendSortRankItem : Component
{
    [Authored("The class's sign.")]
    private Picture iconSprite = null!;

    [Authored("The class's badge.")]
    private Picture bgSprite = null!;

    [Authored("Darkens the badge while the class isn't chosen.")]
    private Picture disableSprite = null!;

    [Authored("Shown while it is chosen.")]
    private SceneObject chosenMark = null!;

    [Authored]
    private Label nameLabel = null!;

    private bool disable;

    public int RankValue { get; private set; }

    /// <summary>Gets the class and whether it is left out now.</summary>
    public Action<int, bool>? onSelect { get; set; }

    public void Initialize(int rankValue)
    {
        RankValue = rankValue;
        nameLabel.Text = MstRankDecorator.CategoryName((MstRank.Categories)rankValue);
        SetIcon();
    }

    public void SetIcon()
    {
        var rank = MstRank.CalcRank(RankValue);
        iconSprite.SpriteName = MstRank.GetRankIconPath(rank);
        // Both sprites share one picture, so the half-transparent black covers just the badge's
        // shape.
        bgSprite.SpriteName = disableSprite.SpriteName = MstRank.GetRankBgIconPath(rank);
        disableSprite.Color = new Color(0, 0, 0, 0.5f);
    }

    public void SetActive(bool flag)
    {
        disable = !flag;
        disableSprite.Object.SetActive(disable);
        chosenMark.SetActive(flag);
    }

    public void OnSwitchIcon()
    {
        // The field holds the opposite of the chosen state, so passing it on flips the switch:
        // from true, SetActive(true) makes it false, and onSelect gets false.
        SetActive(disable);
        onSelect?.Invoke(RankValue, disable);
    }
}
