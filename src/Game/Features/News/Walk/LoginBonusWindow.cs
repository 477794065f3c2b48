using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Holds the maid's walk along the days of a login bonus. The server has given the day's gift before it opens.</summary>
public class LoginBonusWindow : WindowUI
{
    /// <summary>A history shows how far the player has come, and gives nothing.</summary>
    public void OpenLoginBonusView(LoginBonusModel.Reward reward, bool isHistory) => MakeView<LoginBonusView>().Initialize(reward, isHistory);

    /// <inheritdoc cref="OpenLoginBonusView"/>
    public void OpenSpecialBonusView(LoginBonusModel.Reward reward, bool isHistory) => MakeView<SpecialLoginBonusView>().Initialize(reward, isHistory);

    /// <summary>The first day of an event: the maid leaves her usual way for it.</summary>
    public void InitializeFirstSpecial(LoginBonusModel.Reward specialReward, LoginBonusModel normalModel) =>
        MakeView<LoginBonusView>().InitializeFirstSpecial(specialReward, normalModel);

    private T MakeView<T>()
        where T : LoginBonusViewBase
    {
        var view = UIManager.Instance.GenerateUI<T>();
        SetRootUI(view);
        return view;
    }
}

/// <summary>Names the gift at which the maid has arrived.</summary>
public class LoginBonusResultWindow : WindowUI
{
    public const string normalRibbon = "Ui/ribbon";
    public const string specialRibbon = "Ui/ribbon-feast";

    private static readonly Color normalRim = Color.Parse("#9C3431");
    private static readonly Color specialRim = Color.Parse("#4E3566");

    [Authored]
    private LoginBonusRewardItem rewardItem = null!;

    [Authored]
    private Label namelabel = null!;

    [Authored]
    private Label dayLabel = null!;

    [Authored("Tells the kind of bonus by its colour.")]
    private Picture ribbonSprite = null!;

    public void Initialize(LoginBonusRewardBase rwd, LoginBonusType bonusType)
    {
        rewardItem.Initialize(rwd, isActive: true);
        namelabel.Text = rewardItem.ItemName;
        dayLabel.Text = string.Format(Localization.Get("LoginBonusView.Day"), rwd.DayNumber);
        Dress(ribbonSprite, dayLabel, isNormal: bonusType == LoginBonusType.NormalLoginBonus);
    }

    /// <summary>Gives the ribbon the colour of its kind of bonus, and the letters on it a rim that suits.</summary>
    public static void Dress(Picture ribbon, Label title, bool isNormal)
    {
        ribbon.SpriteName = isNormal ? normalRibbon : specialRibbon;
        title.EffectColor = isNormal ? normalRim : specialRim;
    }
}
