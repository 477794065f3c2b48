/*
 * Presents one drawn prize: Initialize fills the card and places the hostess, and OnAppear adds
 * gesture, sound and confetti to suit the rank. The prize waits in a field between the two, so
 * Initialize must come first; without a prize OnAppear adds nothing.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Caron hands over a prize. The caller gives it to the player when the window closes.</summary>
public class GaraponGachaResultWindow : WindowUI
{
    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private GaraponGachaListItem prizeCard = null!;

    [Authored("Falls for the better prizes.")]
    private SceneObject confetti = null!;

    private IOprGaraponPrize? prize;

    public void Initialize(IOprGaraponPrize prize)
    {
        this.prize = prize;
        avatarPanel.ShowHostess(DummyType.Caron, flip: true);
        prizeCard.Initialize(prize);
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        if (prize is null)
        {
            return;
        }

        // First and second rank get the special sound and the confetti; for the rest the confetti
        // is switched off.
        var isRare = prize.Rarity is GaraponRarity.First or GaraponRarity.Second;
        avatarPanel.Control?.Act(GaraponDecorator.SelectGachaResultCaronAnimation(prize.Rarity));
        SoundManager.Instance.PlaySound(isRare ? "se_inst_garapon_ex" : "se_inst_garapon");
        confetti.SetActive(isRare);
    }
}
