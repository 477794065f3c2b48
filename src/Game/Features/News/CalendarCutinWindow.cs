/*
 * Shows one login gift with its name, picture, amount and day, and plays a sound once the picture
 * has loaded. Initialize keeps the reward, and Close hands it to LoginGift after the base has
 * closed the window.
 */
using System.Globalization;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Shows today's gift. The player has it when the window closes.</summary>
public class CalendarCutinWindow : WindowUI
{
    [Authored]
    private Label namelabel = null!;

    [Authored]
    private Picture itemIcon = null!;

    [Authored("Whom clothes are for.")]
    private UIAvatarGenderIcon genderIcon = null!;

    [Authored("Tells the calendar by its colour.")]
    private Picture ribbonSprite = null!;

    [Authored]
    private Label amountLabel = null!;

    [Authored("The day of the month, or of the festival.")]
    private Label dayLabel = null!;

    [Authored("Heard when the gift is seen."), Names(NamesAttribute.Sound)]
    private string cutinSe = "jingle_good";

    /// <summary>
    /// Null before Initialize and again once the gift is given, which is how Close knows whether
    /// one is due.
    /// </summary>
    private OprLoginBonusReward? reward;

    public void Initialize(OprLoginBonusReward reward)
    {
        this.reward = reward;
        // A reward from any other calendar than the month's gets the festival's look and wording.
        var isOfMonth = reward.oprLoginBonusId == Game.Opr.NormalLoginBonus.id;
        LoginBonusResultWindow.Dress(ribbonSprite, dayLabel, isOfMonth);
        namelabel.Text = LoginGift.NameOf(reward);
        LoginGift.ShowGender(genderIcon, reward);
        dayLabel.Text = string.Format(Localization.Get(isOfMonth ? "CalendarLoginBonus.Cutin" : "LoginBonusView.Day"), reward.day);
        // A single piece shows no number; 1500 shows as 1,500 whatever the device's language.
        amountLabel.Text = reward.amount < 2 ? "" : reward.amount.ToString("#,0", CultureInfo.InvariantCulture);
        new SpriteLoader(itemIcon, SpriteLoader.LoadingType.None).Load(LoginGift.ImagePathOf(reward))
            .Done(_ => SoundManager.Instance.PlaySoundImmediate(cutinSe));
    }

    /// <summary>However the window is closed, the gift is given once.</summary>
    public override void Close(bool animation)
    {
        base.Close(animation);
        if (reward is { } gift)
        {
            // Cleared before the gift is given, so that another Close, even one during Obtain,
            // finds nothing to give.
            reward = null;
            LoginGift.Obtain(gift);
        }
    }
}
