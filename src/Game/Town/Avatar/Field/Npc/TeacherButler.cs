using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The family's butler, who walks about in the town, greets the player once, and offers services at a tap.</summary>
public class TeacherButler : VisitedAvatar
{
    private const float greetingSeconds = 3;

    /// <summary>Seconds for which the butler may walk away from the player before greeting all the same.</summary>
    private const float longestTurn = 8;

    /// <summary>Where the butler's words come from.</summary>
    private static readonly Vector3 mouth = new(12, 88, 0);

    private AvatarTalkPopup? talkPopup;
    private BaseUI? window;

    /// <summary>Greets the player as soon as no window is open.</summary>
    public void Greet() => StartRoutine(Greeting());

    protected override void Enter(Vector2 place)
    {
        Control.SetVisitedNeighbor(place);
        Control.extraTapTrigger = ExtraTap;
    }

    protected override void OnDestroyed()
    {
        if (talkPopup.IsAlive())
        {
            talkPopup.Object.Destroy();
        }

        base.OnDestroyed();
    }

    private void ExtraTap(bool isHome, AvatarControl control)
    {
        if (isHome && !window.IsAlive())
        {
            window = UIManager.Instance.PresentUI("ButlerMenuWindow");
        }
    }

    private IEnumerator Greeting()
    {
        while (!IngameController.IsNormalState)
        {
            yield return null;
        }

        var message = Game.Evt.IsCollaboration ? EvtCollaboration.Current.fieldMessage : Localization.Get("Butler.TeachInField.Message");
        if (string.IsNullOrEmpty(message))
        {
            yield break;
        }

        for (var waited = 0f; !Control.IsFront && waited < longestTurn; waited += FrameClock.Delta)
        {
            yield return null;
        }

        talkPopup = UIManager.Instance.GenerateUI<AvatarTalkPopup>();
        talkPopup.Initialize(Control, message, mouth, isResizeFreely: true);
        talkPopup.Open();
        yield return new WaitForSeconds(greetingSeconds);
        if (talkPopup.IsAlive())
        {
            talkPopup.Close();
        }
    }
}
