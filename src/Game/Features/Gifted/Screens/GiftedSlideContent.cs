/*
 * Fills the texts and avatar of one slide and plays its animation once. GiftedSlideWindow calls
 * Initialize right after creating the slide, and Show when the slide becomes the current page.
 * From then on OnUpdate watches the avatar until the animation has run through, and puts it back
 * to idle.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A slide of the gifted child's story.</summary>
public class GiftedSlideContent : Component
{
    [Authored("Key of its title.")]
    private string title = "Banner.gifted.Title";

    [Authored("It asks whether the child is a boy or a girl.")]
    private bool gender;

    [Authored("What is said. {0} stands for the child's name.")]
    private Label messageLabel = null!;

    [Authored("Where the child stands.", Optional = true)]
    private UIAvatarView? avatarView;

    [Authored("What the child does once when the slide comes; empty: nothing.")]
    private string overrideAnime = "";

    [Authored("They show the child's name.", Optional = true)]
    private List<Label> giftedNameLabel = [];

    private Action<AvatarModel.Gender> onSelectGender = null!;
    private bool isActing;

    public string Title => Localization.Get(title);

    public bool GenderPage => gender;

    public void Initialize(AvatarModel? gifted, Action<AvatarModel.Gender> onSelectGender)
    {
        this.onSelectGender = onSelectGender;
        var name = string.Format(Localization.Get("UI.Ingame.Event.Gifted.GiftedSlide.Contents.GiftedName"), gifted?.name);
        // The label's own text is the pattern, so it can be filled only once: afterwards {0} is
        // gone. Without a child the name is empty.
        messageLabel.Text = string.Format(messageLabel.Text, gifted?.name);
        giftedNameLabel.ForEach(label => label.Text = name);
        if (gifted is not null)
        {
            avatarView?.Load(gifted);
        }
    }

    public void Show()
    {
        isActing = overrideAnime.Length > 0 && avatarView?.Control is not null;
        if (isActing)
        {
            avatarView!.AnimationRequest = new AnimationRequest(overrideAnime);
        }
    }

    public void OnMaleButton() => onSelectGender(AvatarModel.Gender.Male);

    public void OnFemaleButton() => onSelectGender(AvatarModel.Gender.Female);

    protected override void OnUpdate()
    {
        // Waits while there is a Control that hasn't finished a loop. The first finished loop, or
        // a Control that has vanished, ends the act, and clearing isActing lets the idle request
        // go out only once.
        if (isActing && avatarView!.Control is not { CountOfPlayLoop: 0 })
        {
            isActing = false;
            avatarView.AnimationRequest = AnimationRequest.Idle();
        }
    }
}
