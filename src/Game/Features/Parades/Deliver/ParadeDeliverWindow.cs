/*
 * Holds two panels for the current noble and shows the one that fits the mood. Initialize reloads
 * the noble behind a loading icon and then calls UpdateView, which both panels also get as their
 * callback, so a change chooses the panel afresh. The deliver panel gets Initialize too, for a
 * refused delivery that calls for a new reload. Sending the noble away goes through an explanation
 * and two questions.
 */
using Marrowby.Engine;
using Vowline.StreamBridge;
using Lesson = Marrowby.SupplementalTutorialModel.Categories;

namespace Marrowby;

/// <summary>The audience with the noble, who has a wish or is angry.</summary>
public class ParadeDeliverWindow : WindowUI
{
    [Authored("Where the noble stands.")]
    private UIAvatarView nobleView = null!;

    [Authored("Where sparks fly after a reception.")]
    private SceneObject effectPosition = null!;

    [Authored]
    private SceneObject contents = null!;

    [Authored]
    private SceneObject loadingIconRoot = null!;

    [Authored]
    private Label navigationLabel = null!;

    [Authored("What the noble says.")]
    private Label avatarCommentLabel = null!;

    [Authored]
    private ParadeDeliverPanel deliverPanel = null!;

    [Authored]
    private ParadeAngryNoblePanel angryPanel = null!;

    private ParadeNobleModel noble = null!;
    private LoadingIcon? loadingIcon;

    /// <summary>Asks first what friends have brought meanwhile.</summary>
    public void Initialize()
    {
        // Taken anew at each call; both a parade and a current noble must exist.
        noble = Game.User.ParadeBundle.Parade!.CurrentNoble!;
        var nobleAvatar = noble.ToAvatarModel();
        navigationLabel.Text = string.Format(Text("Navigation.Text"), nobleAvatar.name);
        SwitchLoading(true);
        // On a refusal the contents stay hidden, and the window closes once the message is gone.
        noble.Reload().Conflict(message => ConfirmWindow.GenerateOK(message).OnDisappeared = Close).AddTo(this).Done(_ =>
        {
            SwitchLoading(false);
            nobleView.Load(nobleAvatar);
            UpdateView();
        });
    }

    /// <summary>Asks twice.</summary>
    public void OnAbortNobleButtonTap() => ParadeManager.Explain(Lesson.ParadePenalty).AddTo(this).Done(_ => ConfirmExitNoble());

    internal static string Text(string key) => Localization.Get("ParadeDeliverWindow." + key);

    /// <summary>
    /// The question becomes part of two keys, one for the system's text and one for the butler's,
    /// so a new question needs both texts.
    /// </summary>
    private static void Ask(string question, AnimationRequest? pose, Action onYes) =>
        ConfirmAvatarCommentWindow.GenerateYesNo(Text("Abort.System." + question), DummyAvatarModelFactory.Butler(), Text("Abort.Bulter." + question), pose).onOK = _ => onYes();

    private void ConfirmExitNoble() => Ask("ConfirmMessage", null, ReConfirmExitNoble);

    private void ReConfirmExitNoble() => Ask("ReConfirmMessage", AnimationRequest.Avatar.Hate("Sweat"), () =>
    {
        IngameController.Parade!.ExitNobleAngry();
        Close();
    });

    private void SwitchLoading(bool isLoading)
    {
        contents.SetActive(!isLoading);
        // The old icon is removed in either case, so a repeated call with true leaves just one.
        loadingIcon?.Destroy();
        loadingIcon = isLoading ? LoadingIcon.InstantiateTo(loadingIconRoot) : null;
    }

    private void UpdateView()
    {
        // Read once, so that the visible panel and the initialized one agree even if the anger
        // ends in between.
        var isAngry = noble.IsAngry;
        angryPanel.Object.SetActive(isAngry);
        deliverPanel.Object.SetActive(!isAngry);
        if (isAngry)
        {
            angryPanel.Initialize(noble, effectPosition, UpdateView);
        }
        else
        {
            deliverPanel.Initialize(noble, this, UpdateView, Initialize);
        }

        UpdateNobleView();
    }

    private void UpdateNobleView()
    {
        avatarCommentLabel.Text = ParadeNobleDecorator.NobleEmotionalMessage(noble) ?? "";
        nobleView.AnimationRequest = AnimationRequest.Parade.FromEmotion(noble.CurrentEmotion);
    }
}
