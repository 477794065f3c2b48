namespace Marrowby;

/// <summary>The knight tells how the parade stands, and after the event only reminds the player of rewards that wait.</summary>
public class ParadeKnightTalkController : ParadeNobleTalkController
{
    protected override void StartRoutine()
    {
        if (EvtParade.Current.IsActive)
        {
            base.StartRoutine();
        }
        else if (Game.User.ParadeBundle.IsExistRecievableReward)
        {
            GenerateTalkPopup(avatar, EvtDecorator.ReceivableReward(EvtParade.Current.displayUntil), isResizeFreely: true);
        }
    }

    protected override string? GetMessage() => ParadeNobleDecorator.KnightEmotionalMessage(Game.User.ParadeBundle.Parade);

    /// <summary>To the left, out of the nobles' way.</summary>
    protected override void GenerateTalkPopup(FieldObject control, string message, bool isResizeFreely)
    {
        base.GenerateTalkPopup(control, message, isResizeFreely);
        talkPopup!.Reverse();
    }
}
