using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>One of the butler's services, and what it is paid with.</summary>
public class ButlerMenuButton : Component
{
    private const string titles = "ButlerMenuButton.Title.";

    [Authored("Which service it is.")]
    private Type type;

    [Authored]
    private SceneObject needCrystalRibbonObj = null!;

    [Authored]
    private SceneObject needTicketRibbonObj = null!;

    [Authored("The first time is a gift.")]
    private SceneObject firstTimeRibbonObj = null!;

    [Authored]
    private Label buttonLabel = null!;

    [Authored("Shown while the house is larger.")]
    private SceneObject remainObj = null!;

    [Authored("For how long still.")]
    private Label remainTimeLabel = null!;

    private Action<Type>? onClick;

    public enum Type
    {
        ButlerBringFriend = 0,
        ConceptionPray = 1,
        MyhouseBonusExpansion = 2,
        TicketRoulette = 3,
        SupplementalTutorialAgain = 4,
        Count = 5,
    }

    public enum BonusExpansionStatus
    {
        /// <summary>It has ended, and can be bought again.</summary>
        Start = 0,
        Continue = 1,
        FirstTime = 2,
    }

    public static BonusExpansionStatus MyHouseBonusExpansionStatus =>
        Game.User.HouseExpandUntil is null ? BonusExpansionStatus.FirstTime : Game.User.IsHouseExpanded ? BonusExpansionStatus.Continue : BonusExpansionStatus.Start;

    public void Initialize(Action<Type> onClick)
    {
        this.onClick = onClick;
        UpdateButton();
    }

    public void OnClick() => onClick?.Invoke(type);

    private void UpdateButton()
    {
        var status = type == Type.MyhouseBonusExpansion ? MyHouseBonusExpansionStatus : (BonusExpansionStatus?)null;
        var isRunning = status == BonusExpansionStatus.Continue;
        buttonLabel.Text = Localization.Get(isRunning ? $"{titles}{type}.Continue" : titles + type);
        remainObj.SetActive(isRunning);
        needCrystalRibbonObj.SetActive(type is Type.ButlerBringFriend or Type.ConceptionPray || status is BonusExpansionStatus.Start or BonusExpansionStatus.Continue);
        needTicketRibbonObj.SetActive(type == Type.TicketRoulette);
        firstTimeRibbonObj.SetActive(status == BonusExpansionStatus.FirstTime);
        if (isRunning)
        {
            var end = Game.User.HouseExpandUntil!.Value;
            ShowRemainTime(end);
            Observable.Interval(TimeSpan.FromSeconds(1)).TakeWhile(_ => GameTime.Now < end).Subscribe(_ => ShowRemainTime(end), _ => UpdateButton()).AddTo(this);
        }
    }

    private void ShowRemainTime(GameTime targetAt) => remainTimeLabel.Text = string.Format(
        Localization.Get(titles + "MyhouseBonusExpansion.RemainingTime"), GameTimeHelper.GetDateText(GameTimeHelper.SubtractSeconds(targetAt, GameTime.Now)));
}
