/*
 * Stages a conversation between two avatars, with one box for the words, a name plate, and
 * animations for speaking and listening. A caller generates the window, opens it, sets speaker and
 * message, and waits for OnViewClicked before it goes on; the window itself holds no script of the
 * talk. Each new message blocks the tap area for a moment through a routine, and a newer message
 * replaces that routine.
 */
using System.Collections;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Two people talk. A tap goes on, but not before the words could be read.</summary>
public class NpcTalkWindow : WindowUI
{
    private const int usualSize = 24;
    private const int largeSize = 36;

    /// <summary>A tap in the moment in which new words appear was meant for the old ones.</summary>
    private static readonly WaitForSeconds inputPause = new(0.5f);

    [Authored("Where the left one stands.")]
    private UIAvatarView leftAvatarPosition = null!;

    [Authored("Where the right one stands.")]
    private UIAvatarView rightAvatarPosition = null!;

    [Authored("The box with what is said, and by whom. It comes with the first words.")]
    private SceneObject words = null!;

    [Authored("What is said.")]
    private Label label = null!;

    [Authored("Who says it.")]
    private Label nameLabel = null!;

    [Authored("Keeps the name away from the left, below the right one.")]
    private SceneObject plateSpace = null!;

    [Authored("Shown when a tap goes on.")]
    private SceneObject tapIconObject = null!;

    [Authored("Takes the taps.")]
    private Button tapAreaButton = null!;

    [Authored("Moves the two, and the window.")]
    private Animator npcTalkWindowAnimator = null!;

    private readonly Subject<Unit> viewClicked = new();
    private AvatarModel? leftAvatar;
    private AvatarModel? rightAvatar;
    /// <summary>
    /// The routine that holds back taps for the latest message; null before the first one.
    /// </summary>
    private Routine? pause;

    public enum TalkingSide
    {
        Left = 0,
        Right = 1,
    }

    /// <summary>
    /// Null while nothing has been loaded on that side, as for a missing avatar.
    /// </summary>
    public WidgetAvatarBase? LeftControl => leftAvatarPosition.Control;

    public WidgetAvatarBase? RightControl => rightAvatarPosition.Control;

    public Observable<Unit> OnViewClicked => viewClicked;

    /// <summary>Either may be missing. The window isn't opened yet.</summary>
    public static NpcTalkWindow Generate(AvatarModel? leftAvatar, AvatarModel? rightAvatar)
    {
        var window = UIManager.Instance.GenerateUI<NpcTalkWindow>();
        window.Initialize(leftAvatar, rightAvatar);
        return window;
    }

    public void Initialize(AvatarModel? leftAvatar, AvatarModel? rightAvatar)
    {
        // Kept because SetName and SwitchTalkingAvatar later look up who stands on which side.
        this.leftAvatar = leftAvatar;
        this.rightAvatar = rightAvatar;
        Show(leftAvatarPosition, leftAvatar);
        Show(rightAvatarPosition, rightAvatar);
    }

    public void SetMessage(string message) => SetMessage(message, usualSize);

    public void SetMessageInLargeSize(string message) => SetMessage(message, largeSize);

    /// <summary>Shows who speaks, on that one's side.</summary>
    public void SetName(string name)
    {
        nameLabel.Text = name;
        // The side is found by comparing names, so the name must be written just as in the
        // avatar's model. With no avatar on the right, or a name that belongs to neither, the
        // plate stays on the left.
        plateSpace.SetActive(name == rightAvatar?.name);
    }

    /// <summary>Moves the listening character back. Does nothing for a character that isn't on the stage.</summary>
    public void SwitchTalkingAvatar(TalkingSide side)
    {
        // The check comes before name and animation are touched, so an empty side leaves the
        // former speaker in place.
        if ((side == TalkingSide.Left ? leftAvatar : rightAvatar) is not { } speaker)
        {
            return;
        }

        SetName(speaker.name);
        // Both sides get a trigger. For Left these are "speak_L" and "silence_R", for Right
        // "silence_L" and "speak_R".
        TriggerWindowAnimation(side == TalkingSide.Left ? "speak_L" : "silence_L");
        TriggerWindowAnimation(side == TalkingSide.Left ? "silence_R" : "speak_R");
    }

    public void TriggerWindowAnimation(string name) => npcTalkWindowAnimator.SetTrigger(name);

    /// <summary>The tap area was clicked.</summary>
    public void OnTap()
    {
        SoundManager.Instance.PlaySound("se_common_shop_close", 0);
        // Tells the subscribers that the talk may go on; what comes next is up to them.
        viewClicked.OnNext(Unit.Default);
    }

    private static void Show(UIAvatarView view, AvatarModel? avatar)
    {
        if (avatar is null)
        {
            return;
        }

        view.Load(avatar);
        // Loading has to come first, because it is what gives the view its Control.
        view.Control!.SetShadowActive(false);
    }

    private void SetMessage(string message, int size)
    {
        words.SetActive(true);
        label.FontSize = size;
        label.Text = message;
        // Without this, the routine of the previous message would end the new pause early: with
        // messages at 0 and 0.4 seconds, taps would be let through at 0.5, just 0.1 after the
        // second one.
        StopRoutine(pause);
        pause = StartRoutine(PauseInput());
    }

    private IEnumerator PauseInput()
    {
        // Button and icon change together, so the icon is seen just when a tap is accepted.
        tapAreaButton.Enabled = false;
        tapIconObject.SetActive(false);
        // The lines below run when the pause is over, unless a newer message has stopped this
        // routine.
        yield return inputPause;
        tapAreaButton.Enabled = true;
        tapIconObject.SetActive(true);
    }
}
