using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Asks the player. It is made by the factories, which open it at once; set the callbacks right after that. Closing it by
/// the back key or the backdrop answers nothing, so what has to follow a mere notice belongs in <see cref="Then"/>.
/// </summary>
public class ConfirmWindow : WindowUI
{
    [Authored("The question.", Optional = true)]
    protected Label? descriptionLabel;

    [Authored("Agrees.")]
    protected SceneObject okButton = null!;

    [Authored("Refuses.")]
    protected SceneObject cancelButton = null!;

    [Authored]
    protected Label okButtonLabel = null!;

    [Authored]
    protected Label cancelButtonLabel = null!;

    /// <summary>The player agreed; called after the window has begun to close.</summary>
    public Action<ConfirmWindow>? onOK;

    /// <summary>The player pressed the button that refuses.</summary>
    public Action<ConfirmWindow>? onCancel;

    protected bool isOK;

    /// <summary>Keeps the window open when the player agrees; the caller closes it.</summary>
    public bool OKWithoutClose { get; set; }

    /// <summary>Asked once more before it counts that the player agreed.</summary>
    public string? ReConfirmMessage { get; set; }

    public Label? DescriptionLabel => descriptionLabel;

    public SceneObject OkButton => okButton;

    public bool IsOK => isOK;

    // ---- Factories

    public static T Instanciate<T>(string? prefabName = null)
        where T : ConfirmWindow =>
        UIManager.Instance.PresentUI<T>(string.IsNullOrEmpty(prefabName) ? typeof(T).Name : prefabName, null);

    public static T Generate<T>(string message, string? okString, string? cancelString = null, string? prefabName = null)
        where T : ConfirmWindow
    {
        var window = Instanciate<T>(prefabName);
        window.UpdateView(message, okString, cancelString);
        return window;
    }

    public static T GenerateOK<T>(string message, string? prefabName = null)
        where T : ConfirmWindow => Generate<T>(message, Text("OK"), null, prefabName);

    public static T GenerateOKCancel<T>(string message, string? prefabName = null)
        where T : ConfirmWindow => Generate<T>(message, Text("OK"), Text("Cancel"), prefabName);

    public static T GenerateYesNo<T>(string message, string? prefabName = null)
        where T : ConfirmWindow => Generate<T>(message, Text("Yes"), Text("No"), prefabName);

    public static ConfirmWindow Generate(string message, string? okString, string? cancelString = null, string? prefabName = null) =>
        Generate<ConfirmWindow>(message, okString, cancelString, prefabName);

    public static ConfirmWindow GenerateOK(string message, string? prefabName = null) => GenerateOK<ConfirmWindow>(message, prefabName);

    public static ConfirmWindow GenerateOKCancel(string message, string? prefabName = null) =>
        GenerateOKCancel<ConfirmWindow>(message, prefabName);

    public static ConfirmWindow GenerateYesNo(string message, string? prefabName = null) => GenerateYesNo<ConfirmWindow>(message, prefabName);

    // ---- The window

    /// <summary>
    /// Calls the operation when the window has gone, whichever way the player closed it. For notices, which have only one way on.
    /// </summary>
    public ConfirmWindow Then(Action? next)
    {
        OnDisappeared += next;
        return this;
    }

    /// <inheritdoc cref="Then(Action)"/>
    /// <param name="owner">Nothing follows if it has been destroyed by then.</param>
    /// <param name="next">Called when the window has gone.</param>
    public ConfirmWindow Then(Component owner, Action next) => Then(() =>
    {
        if (!owner.IsDestroyed)
        {
            next();
        }
    });

    /// <summary>Closes this question and tells the player why the server refused what they had agreed to.</summary>
    public void CloseRefused(string reason)
    {
        Close();
        GenerateOK(reason);
    }

    /// <summary>Without a text the agreeing button keeps its own, and the refusing one isn't shown.</summary>
    public virtual void UpdateView(string message, string? okString = null, string? cancelString = null)
    {
        if (descriptionLabel.IsAlive())
        {
            descriptionLabel.Text = message;
        }

        if (!string.IsNullOrEmpty(okString))
        {
            okButtonLabel.Text = okString;
        }

        cancelButton.SetActive(!string.IsNullOrEmpty(cancelString));
        if (!string.IsNullOrEmpty(cancelString))
        {
            cancelButtonLabel.Text = cancelString;
        }
    }

    public virtual void OnOKButtonClicked()
    {
        if (ReConfirmMessage is null)
        {
            OnOK();
        }
        else
        {
            GenerateYesNo(ReConfirmMessage).onOK = _ => OnOK();
        }
    }

    public virtual void OnCancelButtonClicked()
    {
        Close();
        onCancel?.Invoke(this);
    }

    private static string Text(string key) => Localization.Get("Common.ConfirmWindow.Default." + key);

    private void OnOK()
    {
        isOK = true;
        if (!OKWithoutClose)
        {
            Close();
        }

        onOK?.Invoke(this);
    }
}
