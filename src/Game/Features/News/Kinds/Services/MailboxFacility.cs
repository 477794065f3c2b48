using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The mailbox. A letter above it calls for the player while one is unread.</summary>
public class MailboxFacility : FacilityBase
{
    [Authored("The letter.")]
    private SceneObject unreadEffectObject = null!;

    /// <summary>Letters are read, or new ones have come.</summary>
    public void UpdateView() =>
        unreadEffectObject.SetActive(!TutorialManager.InTutorial && IngameController.Instance?.User.popularity is { unreadLetterCount: > 0 });

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (isHome)
        {
            var window = UIManager.Instance.PresentUI<MailboxWindow>();
            window.OnReadListener = UpdateView;
            LetterModel.Load().WithLock().AddTo(window).Done(letters =>
            {
                // Some may have come since the town was loaded, such as the prizes of a parade.
                Game.User.popularity.unreadLetterCount = letters.Count(static letter => !letter.AlreadyReceived);
                UpdateView();
                window.Initialize(letters);
            });
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        UpdateView();
    }
}
