/*
 * Keeps a name plate and a tap window for a visiting neighbour. History must be set before
 * Initialize, because that calls Enter, which reads the nickname for the plate.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A neighbour on a visit, with the name over the head.</summary>
public class VisitedNeighborHeadAvatar : VisitedAvatar
{
    private static readonly Vector3 namePlateOffset = new(0, 80, 0);

    private AvatarNamePlate? namePlate;
    private NeighborHeadAvatarWindow? window;

    public VisitingUserModel History { get; set; } = null!;

    /// <summary>Opens the window about the neighbour, once at a time.</summary>
    public override void OnTap(bool isHome)
    {
        // A tap counts only at home, and while the last window is alive another isn't opened.
        if (isHome && !window.IsAlive())
        {
            window = UIManager.Instance.PresentUI<NeighborHeadAvatarWindow>();
            window.Initialize(History);
        }
    }

    protected override void Enter(Vector2 place)
    {
        Control.SetVisitedNeighbor(place);
        namePlate = UIManager.Instance.GenerateUI<AvatarNamePlate>();
        namePlate.Initialize(Control.Object, namePlateOffset, UserDecorator.FamilyName(History.Nickname));
        namePlate.Open(false);
    }

    /// <summary>
    /// Plate and window are made through UIManager, not as parts of this object, so they are closed
    /// here; either may be gone already.
    /// </summary>
    protected override void OnDestroyed()
    {
        if (namePlate.IsAlive())
        {
            namePlate.Close(false);
        }

        if (window.IsAlive())
        {
            window.Close();
        }

        base.OnDestroyed();
    }
}
