/*
 * Fills one row of the help list from a BalloonHelpModel and opens the owner's balloon window when
 * its button is pressed. That window gets the list's RemoveHelpCargo as its callback, so a packed
 * cargo leaves the list. Closing the window, or the notice that the event has ended, closes the
 * whole list if the event is over.
 */
using System.Globalization;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A player who asks for help, with the cargo.</summary>
public class BalloonHelpListItem : Component
{
    [Authored("The head of the family.")]
    private AvatarIconView iconView = null!;

    [Authored]
    private Label nameLabel = null!;

    [Authored]
    private Label levelLabel = null!;

    [Authored]
    private Label amountLabel = null!;

    [Authored]
    private Picture itemSprite = null!;

    [Authored("The player has enough for it.")]
    private SceneObject possibleIcon = null!;

    [Authored("Tells that another helper was quicker.")]
    private SceneObject sellingUserObj = null!;

    [Authored]
    private Label sellingUserLabel = null!;

    private BalloonHelpModel model = null!;
    private BalloonHelpView view = null!;

    public void Initialize(BalloonHelpModel model, BalloonHelpView view)
    {
        (this.model, this.view) = (model, view);
        var (owner, cargo) = (model.UserProfile, model.cargo);
        if (owner.HeadAvatar is { } head)
        {
            iconView.GenerateIcon(head);
        }

        nameLabel.Text = UserDecorator.FamilyName(owner);
        levelLabel.Text = owner.Level.ToString(CultureInfo.InvariantCulture);
        amountLabel.Text = cargo.amount.ToString(CultureInfo.InvariantCulture);
        new SpriteLoader(itemSprite).AddTo(this).Load(cargo.MstItem.ImagePath);
        // A packed cargo does not get the icon, however much the player has in stock.
        possibleIcon.SetActive(!cargo.IsPacked && cargo.Stock.IsEnough(cargo.amount));
        // A cargo that the player packed shows neither this mark nor the icon above.
        sellingUserObj.SetActive(cargo.IsPacked && cargo.packedUserId != Game.User.Id);
        sellingUserLabel.Text = EvtDecorator.FamilyName(cargo);
    }

    public void OnShowNeighborCargoListButton()
    {
        // The rows are made anew after each cargo; the list outlives them.
        var list = view;
        if (!EvtBalloon.Current.IsActive)
        {
            // The list may have stayed open past the end of the event; confirming the notice
            // closes it through CloseIfOver.
            ConfirmWindow.GenerateOK(Localization.Get("Balloon.EventEnd")).OnDisappeared += CloseIfOver;
        }
        else if (IngameController.Balloon is { IsOpenedWindow: false } manager)
        {
            // A further press while a balloon window is open does nothing.
            manager.OpenWindowForAssistance(model.UserProfile, list.RemoveHelpCargo).OnDisappeared += CloseIfOver;
        }

        void CloseIfOver()
        {
            // Checked at closing, because the event can end while the window is open. While it
            // still runs, the list stays for the next cargo.
            if (!EvtBalloon.Current.IsActive)
            {
                list.Alive()?.Navigation?.BaseUI?.Close();
            }
        }
    }
}
