/*
 * Receives the presses of the butler's menu and starts the service behind each button.
 * OnButtonClick picks a handler by type, and most handlers pass through Explain, which hands the
 * real work to the tutorial manager as a continuation. Praying for a child is carried out here: a
 * couple is chosen, the price is asked for, the player confirms, and the baby is taken to church.
 * The candidates and the room have their steps in the other parts of the class. Initialize must
 * run first, as it connects the buttons and supplies the speech label.
 */
using System.Numerics;
using Marrowby.Engine;
using Lesson = Marrowby.SupplementalTutorialModel.Categories;

namespace Marrowby;

/// <summary>The butler's services. Each is explained before it is first used.</summary>
public partial class ButlerMenuView : WindowPage
{
    [Authored("One for each service.")]
    private List<ButlerMenuButton> menuButtons = [];

    /// <summary>
    /// Belongs to the window and is lent to this page, which passes it on to the list of tutorials.
    /// Null until Initialize.
    /// </summary>
    private Label? butlerSpeechLebel;
    private MarriedCoupleSelectWindow? coupleSelectWindow;
    private SupplementalTutorialAgainView? supplementalTutorialAgainView;

    public void Initialize(Label speechLebel)
    {
        butlerSpeechLebel = speechLebel;
        menuButtons.ForEach(button => button.Initialize(OnButtonClick));
    }

    /// <summary>The page before may have had its own words.</summary>
    public override void Resume(bool animation)
    {
        base.Resume(animation);
        // The list of tutorials writes its own words into the same label, so the menu's words must
        // be put back on return.
        butlerSpeechLebel?.Text = ButlerMenuWindow.MenuMessage;
    }

    /// <summary>
    /// The service itself goes in as the continuation, so callers must put nothing after this call
    /// that relies on the service having started.
    /// </summary>
    private static void Explain(Lesson lesson, Action then) => TutorialManager.Instance.Insert(lesson, then, true);

    private static void GoToChurch(AvatarCouple couple, AvatarModel baby) => AvatarManager.Avatars.GoPraingBaby(couple, baby);

    private void OnButtonClick(ButlerMenuButton.Type type)
    {
        switch (type)
        {
            case ButlerMenuButton.Type.ButlerBringFriend:
                OnButlerBringFriend();
                break;
            case ButlerMenuButton.Type.ConceptionPray:
                OnConceptionPray();
                break;
            case ButlerMenuButton.Type.MyhouseBonusExpansion:
                OnMyHouseBonusExpansion();
                break;
            case ButlerMenuButton.Type.TicketRoulette:
                OnTicketRoullete();
                break;
            case ButlerMenuButton.Type.SupplementalTutorialAgain:
                OnSupplementalTutorialAgain();
                break;
        }
    }

    private void OnButlerBringFriend() => Explain(Lesson.FianceSelected, OpenAvatarMenu);

    private void OnConceptionPray() => Explain(Lesson.ForceBirthAvatar, OpenAvatarMenuCaseBornBaby);

    private void OnMyHouseBonusExpansion() => Explain(Lesson.MyHouseBonusExpansion, OnMyHouseBonusExpansionFlow);

    /// <summary>
    /// The one service without a lesson before it. The check keeps a second press from pushing the
    /// page twice.
    /// </summary>
    private void OnSupplementalTutorialAgain()
    {
        if (!supplementalTutorialAgainView.IsAlive())
        {
            supplementalTutorialAgainView = navigation!.Push<SupplementalTutorialAgainView>();
            supplementalTutorialAgainView.Initialize(butlerSpeechLebel);
        }
    }

    private void OnTicketRoullete()
    {
        // Checked before the lesson, so that nobody is taught about a roulette that isn't there.
        if (OprRoulette.ActiveTicketRoulette is null)
        {
            AvatarConfirmWindow.GenerateOKAsButler(Localization.Get("ButlerMenuView.NoTicketRoulette"));
            return;
        }

        Explain(Lesson.TicketRoulette, () =>
        {
            // Must be attached before the navigation is closed, since that closing is what leads
            // to the roulette. It is added to the handlers already there and doesn't replace them.
            navigation!.BaseUI!.OnDisappeared += static () => UIManager.Instance.PresentUI<RouletteWindow>().InitializeForTicket(null);
            CloseNavigationUI();
        });
    }

    /// <summary>A couple prays for a child. Both must have time for it.</summary>
    private void OpenAvatarMenuCaseBornBaby()
    {
        if (coupleSelectWindow.IsAlive())
        {
            return;
        }

        var couples = Game.User.Avatars.CollectCouples().FindAll(static couple => couple.husband.IsAvailable && couple.wife.IsAvailable);
        if (couples.Count == 0)
        {
            ButlerMessagePopup.Generate(Localization.Get("BornBaby.NoCouple.Message"));
            return;
        }

        // Highest MaxAge first: a couple with 40 comes before one with 25. The window preselects
        // its first entry, so this order also decides which couple is chosen at the start.
        couples.Sort(static (one, other) => other.MaxAge.CompareTo(one.MaxAge));
        coupleSelectWindow = UIManager.Instance.PresentUI<MarriedCoupleSelectWindow>();
        coupleSelectWindow.Initialize(Localization.Get("MarriedCoupleSelectWindow.Title"), couples);
        coupleSelectWindow.onDecide = OnDecideBearAvatar;
    }

    /// <summary>
    /// The price comes from a request, and the confirmation opens only when it has arrived.
    /// </summary>
    private void OnDecideBearAvatar(AvatarCouple couple) => couple.wife.CheckCrystalsRequiredForImpregnate().WithLock().AddTo(this).Done(price => ConfirmBearBaby(couple, price));

    private void ConfirmBearBaby(AvatarCouple couple, int price)
    {
        // The same price goes into the text, the dialog and the request, so the player agrees to
        // exactly what is sent.
        var dialog = UseDiamondWindow.GenerateYesNo(string.Format(Localization.Get("BornBaby.Confirm.Message"), price), price);
        dialog.onUseCrystal = apply => couple.wife.Impregnate(price)
            .WithLock()
            .AddTo(this)
            .Done(baby =>
            {
                // The price is applied only after the birth has been granted. A conflict closes
                // the dialog and leaves it unapplied.
                apply(price, Vector3.Zero);
                GoToChurch(couple, baby);
                CloseNavigationUI();
            })
            .Conflict(message =>
            {
                dialog.Close();
                ButlerMessagePopup.Generate(message, CloseNavigationUI);
            });
    }
}
