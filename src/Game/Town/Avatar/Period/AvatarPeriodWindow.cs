using Marrowby.Engine;

namespace Marrowby;

/// <summary>A length of time on offer, and its price.</summary>
/// <param name="id">Tells the choice.</param>
/// <param name="period">In days.</param>
/// <param name="needCrystal">Below 1 it is free.</param>
public record AvatarPeriodOption(int id, int period, int needCrystal, bool isEnabled);

/// <summary>An avatar, usually the butler, offers something for one of several lengths of time.</summary>
public class AvatarPeriodWindow : WindowUI
{
    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored("The avatar's comment.")]
    private Label commentLabel = null!;

    [Authored("What it is about.")]
    private Label messageLabel = null!;

    [Authored("An offer.")]
    private Prefab itemPrefab = null!;

    [Authored("Holds them.")]
    private Grid itemGrid = null!;

    private bool selectWithClose = true;

    public Action<AvatarPeriodWindow, int>? onSelect { get; set; }

    /// <param name="selectWithClose">The window goes with the choice.</param>
    public static AvatarPeriodWindow Generate(
        AvatarModel avatar, string comment, string message, IEnumerable<AvatarPeriodOption> options, AnimationRequest? animRequest = null, bool selectWithClose = true)
    {
        var window = UIManager.Instance.PresentUI<AvatarPeriodWindow>();
        window.Initialize(avatar, comment, message, options, animRequest ?? AnimationRequest.Idle(), selectWithClose);
        return window;
    }

    public void Initialize(
        AvatarModel avatar, string comment, string message, IEnumerable<AvatarPeriodOption> options, AnimationRequest animRequest, bool selectWithClose)
    {
        this.selectWithClose = selectWithClose;
        avatarView.Load(avatar);
        avatarView.AnimationRequest = animRequest;
        (commentLabel.Text, messageLabel.Text) = (comment, message);
        foreach (var option in options)
        {
            var item = itemPrefab.InstantiateTo<AvatarPeriodItem>(itemGrid.Object);
            item.Initialize(option);
            item.onSelect = OnSelect;
        }

        itemGrid.Reposition();
    }

    private void OnSelect(int id)
    {
        onSelect?.Invoke(this, id);
        if (selectWithClose)
        {
            Close();
        }
    }
}
