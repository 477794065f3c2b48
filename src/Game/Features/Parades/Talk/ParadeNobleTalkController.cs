/*
 * Draws a number every three seconds and lets it open or close a talk balloon over an avatar.
 * Initialize comes first, because the balloon is placed by the avatar; Activate then starts the
 * loop. Suspend stops the loop but leaves isActive set, so that Resume can start it again, while
 * after Deactivate Resume does nothing. Subclasses change the line, the balloon or the condition
 * for starting by overriding the virtual methods.
 */
using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lets a noble speak now and then, in a balloon that stays for a while.</summary>
public class ParadeNobleTalkController : Component
{
    private const float percentOfOpen = 30;
    private const float percentOfClose = 30;

    private static readonly WaitForSeconds waitSeconds = new(3);

    /// <summary>Over the head.</summary>
    private static readonly Vector3 mouth = new(10, 104, 0);

    protected ParadeAvatarControl avatar = null!;
    protected bool isActive;
    protected AvatarTalkPopup? talkPopup;

    public void Initialize(ParadeAvatarControl avatar)
    {
        this.avatar = avatar;
        Deactivate();
    }

    public void Activate()
    {
        isActive = true;
        Resume();
    }

    public void Deactivate()
    {
        EndRoutine();
        isActive = false;
    }

    /// <summary>Keeps quiet until it is resumed.</summary>
    public void Suspend() => EndRoutine();

    public void Resume()
    {
        if (isActive)
        {
            // Ends a loop that still runs, so that a second Resume doesn't leave two of them
            // drawing side by side.
            EndRoutine();
            StartRoutine();
        }
    }

    public void ClosePopup()
    {
        talkPopup.Alive()?.Close();
        talkPopup = null;
    }

    protected virtual void StartRoutine() => StartRoutine(Talk());

    protected virtual string? GetMessage() => ParadeNobleDecorator.NobleEmotionalMessage(Game.User.ParadeBundle.Parade?.CurrentNoble);

    protected virtual void GenerateTalkPopup(FieldObject control, string message, bool isResizeFreely)
    {
        talkPopup = UIManager.Instance.GenerateUI<AvatarTalkPopup>();
        talkPopup.Initialize(control, message, mouth + new Vector3(0, avatar.AttentionHeight, 0), isResizeFreely);
        talkPopup.Open();
    }

    private void EndRoutine()
    {
        ClosePopup();
        StopAllRoutines();
    }

    private IEnumerator Talk()
    {
        while (true)
        {
            yield return waitSeconds;
            var lot = Dice.Range(0f, 100f);
            // With no balloon, a draw of 12 opens one if there is a line to say; with one open,
            // the same 12 closes it, and 45 changes nothing. At 30 in 100 every three seconds a
            // balloon stays about ten seconds on average.
            if (talkPopup is null && lot < percentOfOpen && GetMessage() is { Length: > 0 } message)
            {
                GenerateTalkPopup(avatar, message, isResizeFreely: true);
            }
            else if (lot < percentOfClose)
            {
                ClosePopup();
            }
        }
    }
}
