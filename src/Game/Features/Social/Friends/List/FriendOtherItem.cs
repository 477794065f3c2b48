/*
 * Hands a matched player's id to onGotoOther when the button is pressed. OnCreated disables the
 * button and Initialize enables it, once there is an id to pass.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The way to a player who may be a stranger.</summary>
public class FriendOtherItem : Component
{
    [Authored]
    private Button gotoOtherButton = null!;

    private int userId;

    public Action<int>? onGotoOther { get; set; }

    public void Initialize(NeighborMatchingModel matching)
    {
        userId = matching.UserId;
        gotoOtherButton.Enabled = true;
    }

    public void OnGotoOtherButton() => onGotoOther?.Invoke(userId);

    protected override void OnCreated() => gotoOtherButton.Enabled = false;
}
