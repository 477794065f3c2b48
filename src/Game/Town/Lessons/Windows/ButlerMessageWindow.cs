using Marrowby.Engine;

namespace Marrowby;

/// <summary>The butler says one thing after the other. A tap goes on; after the last one the window closes, which ends the step.</summary>
public class ButlerMessageWindow : TutorialBaseWindow
{
    private const string keepsMoving = "Loop";

    [Authored("Takes the taps.")]
    private Button tapArea = null!;

    [Authored("What he says.")]
    private Label label = null!;

    [Authored("Invites to go on.")]
    private SceneObject tapIconObject = null!;

    [Authored("The butler, as large as he gets.")]
    private UIAvatarView butlerJumboObject = null!;

    private List<string> messages = [];
    private List<string>? animationTypes;
    private int messageIndex;
    private int animationIndex;

    /// <summary>It only brings news: closing it ends no step.</summary>
    public bool NoticeMessageMode { get; set; }

    /// <param name="animationTypes">The butler's movement for each of them; "Loop": as before. Null: the butler stands still.</param>
    public void Initialize(List<string> messages, List<string>? animationTypes)
    {
        (this.messages, this.animationTypes) = (messages, animationTypes);
        ShowMessage(messageIndex);
        PlayAnimation(animationIndex);
    }

    public void OnClick()
    {
        if (IsAnimating)
        {
            return;
        }

        if (messageIndex >= messages.Count - 1)
        {
            Close();
            return;
        }

        PlayAnimation(++animationIndex);
        ShowMessage(++messageIndex);
    }

    /// <summary>Does what a tap does.</summary>
    public override bool OnEscapeKeyPress(bool animation)
    {
        if (disableBackButton || IsAnimating)
        {
            return false;
        }

        OnClick();
        return true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        tapArea.Click.Add(OnClick);
        tapIconObject.SetActive(false);
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        tapIconObject.SetActive(true);
    }

    protected override void OnGone()
    {
        if (!NoticeMessageMode)
        {
            TutorialManager.Instance.CompleteOneStep();
        }
    }

    private void ShowMessage(int index) => label.Text = messages[index];

    private void PlayAnimation(int index)
    {
        if (animationTypes?[index] is not keepsMoving)
        {
            butlerJumboObject.AnimationRequest = new AnimationRequest(animationTypes?[index] ?? AnimationRequest.idleTag);
        }
    }
}
