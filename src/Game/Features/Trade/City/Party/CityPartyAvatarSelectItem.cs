/*
 * Shows a sailor in the choice of guests for a party, with either a price or a caution. Initialize
 * asks the ship's current party for the sailor's state, which decides the pose and which of the
 * two texts is visible. Clicks go back to the owner through two callbacks; the item doesn't change
 * its own Selection.
 */
using Marrowby.Engine;
using AvatarState = Marrowby.CityPartyModel.AvatarState;

namespace Marrowby;

/// <summary>A sailor with the price of the party, or the reason for staying aboard.</summary>
public class CityPartyAvatarSelectItem : Component
{
    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored]
    private SceneObject chosenLook = null!;

    [Authored]
    private SceneObject priceContent = null!;

    [Authored]
    private Label priceLable = null!;

    [Authored]
    private Label cautionLabel = null!;

    [Authored]
    private SceneObject captainIcon = null!;

    [Authored]
    private SceneObject marriedIcon = null!;

    private Action<TradeShipAvatarContainerModel>? onSelect;
    private Action<TradeShipAvatarContainerModel>? onDetail;

    public TradeShipAvatarContainerModel Container { get; private set; } = null!;

    public bool Selection
    {
        set => chosenLook.SetActive(value);
    }

    public void Initialize(TradeShipAvatarContainerModel container, bool selected, Action<TradeShipAvatarContainerModel> onSelect, Action<TradeShipAvatarContainerModel> onDetail)
    {
        (Container, Selection, this.onSelect, this.onDetail) = (container, selected, onSelect, onDetail);
        // The container must hold an avatar and the ship must lie in a city, as both are used
        // without a null test.
        var (avatar, ship) = (container.Avatar!, Game.User.TradeShip);
        var state = ship.CurrentCityParty.GetAvatarState(avatar);
        avatarPanel.Option = AvatarPanel.IconOption.None;
        // None stands idle and Married has a pose of its own; the remaining states share the tired
        // one.
        avatarPanel.Initialize(avatar, null, false, state switch
        {
            AvatarState.None => AnimationRequest.Idle(),
            AvatarState.Married => new AnimationRequest(AnimationRequest.unskillful),
            _ => TradeConfirm.Tired,
        });
        nameView.Initialize(avatar);
        captainIcon.SetActive(container.IsCaptain);
        // Follows the avatar and not the state, so it doesn't depend on which caution is shown.
        marriedIcon.SetActive(avatar.IsMarried);
        priceContent.SetActive(state == AvatarState.None);
        // Worked out for each state, though its content is visible only with None.
        priceLable.Text = ship.CurrentCity!.MstCity.CalcPartyPrice(avatar).ToString("N0");
        cautionLabel.SetActive(state != AvatarState.None);
        if (state != AvatarState.None)
        {
            // The state's name is part of the text key: Married gives
            // CityParty.AvatarSelect.ItemLabel.Married, so renaming a state also changes the key.
            // AgeNotReach borrows the key of AgeOverLimit.
            cautionLabel.Text = TradeDecorator.Text($"CityParty.AvatarSelect.ItemLabel.{(state == AvatarState.AgeNotReach ? AvatarState.AgeOverLimit : state)}");
        }
    }

    /// <summary>
    /// Passes the sailor on whatever the state, so the callback also hears of those with a caution.
    /// </summary>
    public void OnSelect() => onSelect?.Invoke(Container);

    public void OnDetail() => onDetail?.Invoke(Container);
}
