using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// A modal window with its sounds, and a stack of views of which one is shown at a time. The back key closes it, unless its
/// template says otherwise.
/// </summary>
public class WindowUI : HalftoneBaseUI
{
    [Authored("A view within the window was left."), Names(NamesAttribute.Sound)]
    private string backSe = "se_common_return";

    [Authored, Names(NamesAttribute.Sound)]
    protected string openSe = "se_common_open";

    [Authored, Names(NamesAttribute.Sound)]
    private string closeSe = "se_common_close";

    [Authored("Closes a window with pages before the last one. It is hidden until the player may leave.", Optional = true)]
    private SceneObject? leaveButton;

    public WindowUI()
    {
        disableBackButton = false;
    }

    protected string OpenSe => openSe;

    /// <summary>The close button and the backdrop ask before they close.</summary>
    public bool ConfirmClose { get; set; }

    /// <summary>What they ask; a common question when it is empty.</summary>
    public string? ConfirmMessage { get; set; }

    /// <summary>True where the back key has to do what the close button does, because the window must not go without a question.</summary>
    protected virtual bool AsksBeforeClosing => false;

    public override bool OnEscapeKeyPress(bool animation)
    {
        if (!AsksBeforeClosing)
        {
            return base.OnEscapeKeyPress(animation);
        }

        if (!IsAnimating)
        {
            OnCloseButtonClicked();
        }

        return true;
    }

    /// <summary>A window with pages can be closed before the last one.</summary>
    protected bool MayLeave => leaveButton is { IsActiveSelf: true };

    /// <summary>Pages that are read to their end the first time can be left at once by a player who asks for them again.</summary>
    public void LetLeave()
    {
        leaveButton?.SetActive(true);
        disableHalftoneClose = disableBackButton = false;
    }

    public override void Open(bool animation)
    {
        if (IsAnimating)
        {
            return;
        }

        if (openSe.Length > 0)
        {
            PlayOpenSound();
        }

        base.Open(animation);
    }

    public override void Close(bool animation)
    {
        if (!IsAnimating && closeSe.Length > 0)
        {
            PlayCloseSound();
        }

        base.Close(animation);
    }

    public override void OnCloseButtonClicked()
    {
        if (!ConfirmClose)
        {
            base.OnCloseButtonClicked();
            return;
        }

        var dialog = ConfirmWindow.Generate(
            string.IsNullOrEmpty(ConfirmMessage) ? Localization.Get("Common.CheckCloseDialog.Message") : ConfirmMessage,
            Localization.Get("Common.CheckCloseDialog.OK"),
            Localization.Get("Common.CheckCloseDialog.Cancel"));
        dialog.OnDisappeared = () =>
        {
            if (dialog.IsOK && !AlreadyDestroyed())
            {
                Close();
            }
        };
    }

    /// <summary>The first view of the window. It is there at once, with the window.</summary>
    public void SetRootUI(BaseUI ui)
    {
        lockButtons.AddRange(ui.LockButtonsList);
        AddChild(ui, true);
        localNavigation!.PushUI(ui, false);
        if (IsAnimating)
        {
            // It opened empty, and its lock has to cover what has come into it.
            LockUI();
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        localNavigation = new NavigationController(this, NavigationController.NavigationType.Switch) { OnPopUI = OnPopUI };
    }

    protected virtual void PlayOpenSound() => Play(openSe);

    protected virtual void PlayCloseSound() => Play(closeSe);

    protected virtual void PlayBackSound() => Play(backSe);

    private static void Play(string sound)
    {
        if (SoundManager.Exist)
        {
            SoundManager.Instance.PlaySound(sound, -1);
        }
    }

    private void OnPopUI(BaseUI ui)
    {
        if (backSe.Length > 0)
        {
            PlayBackSound();
        }
    }
}
