/*
 * Hosts the pages of the avatar creation in a navigation controller of its own. OnCreated builds
 * that controller and loads the butler, and OnStarted asks for the name. After that the pages
 * drive the flow themselves: they reach this window through their Navigation's BaseUI and call Ask
 * for the page that follows, while Back pops the current one. Ask and Back both need the
 * controller, so neither works before OnCreated has run.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The butler welcomes the player and asks one question after the other.</summary>
public class AvatarCreateWindow : BaseUI
{
    [Authored("The butler.")]
    private UIAvatarView butler = null!;

    [Authored("Where the questions stand.")]
    private SceneObject questions = null!;

    [Authored("Heard when the next question comes."), Names(NamesAttribute.Sound)]
    private string forwardSe = "se_common_decide";

    [Authored("Heard on the way back."), Names(NamesAttribute.Sound)]
    private string backSe = "se_common_return";

    [Authored, Names(NamesAttribute.Sound)]
    private string openSe = "se_common_open";

    private AvatarNameSelectView? nameView;

    public override void Open(bool animation)
    {
        // A call during an animation is dropped, not queued, so it neither plays the sound nor
        // takes a new depth.
        if (IsAnimating)
        {
            return;
        }

        Play(openSe);
        BaseDepth = UIManager.NextUnusedPanelDepth();
        base.Open(animation);
    }

    public override void Close(bool animation)
    {
        if (!IsAnimating)
        {
            base.Close(animation);
        }
    }

    public void OnCloseButtonClicked() => Close();

    /// <summary>The next question, filled before it shows.</summary>
    public T Ask<T>(string name, Action<T>? fill = null, bool animation = true)
        where T : BaseUI
    {
        var view = UIManager.Instance.GenerateUI<T>(name);
        Util.Reparent(questions, view.Object);
        // One above the window's own depth, which Open takes anew each time.
        view.BaseDepth = BaseDepth + 1;
        localNavigation!.PushUI(view, animation);
        fill?.Invoke(view);
        return view;
    }

    /// <summary>The question before.</summary>
    public void Back() => localNavigation!.PopUI(true);

    protected override void OnCreated()
    {
        base.OnCreated();
        // Play ignores an empty name, so a push with Count at 1 or below makes no sound.
        localNavigation = new NavigationController(this, NavigationController.NavigationType.Switch)
        {
            OnPushUI = _ => Play(localNavigation!.Count > 1 ? forwardSe : ""),
            OnPopUI = _ => Play(backSe),
        };
        butler.Load(DummyAvatarModelFactory.Create(DummyType.Butler, 1)!);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        // Keeps a second start from asking for the name twice.
        nameView ??= Ask<AvatarNameSelectView>("AvatarCreate_01_Name", animation: false);
    }

    private static void Play(string sound)
    {
        if (sound.Length > 0)
        {
            SoundManager.Instance.PlaySound(sound);
        }
    }
}
