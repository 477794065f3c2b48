/*
 * Puts the player's ship into the harbour and moves it as the model says. Initialize builds the
 * ship of the given grade and shows its present state without any sailing; afterwards
 * UpdateTradeShip chooses between coming in and going out. Touch and glitter are off while the
 * ship moves or is away, and a callback brings them back once it lies still.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The trade ship at its quay. It can only be touched while it lies there.</summary>
public class TradeShipFieldObject : FieldObject
{
    [Authored("Glitters while nothing is wrong with the ship.")]
    private SceneObject maxDurabilityEffect = null!;

    [Authored]
    private CircleShape circleCollider = null!;

    private Action<bool>? onTapListener;
    private TradeShipModel tradeShip = null!;
    private TradeShipBehaviour shipBehaviour = null!;

    public SceneObject PivotCenter => shipBehaviour.PivotCenter;

    public SceneObject BehaviourTransform => shipBehaviour.Object;

    public bool IsComingBack => shipBehaviour.IsComingBack;

    public void Initialize(int shipGrade, TradeShipModel tradeShip, Action<bool> onTapListener)
    {
        (this.tradeShip, this.onTapListener) = (tradeShip, onTapListener);
        shipBehaviour = TradeShipResources.Instance.GetMyShipWithGrade(shipGrade).InstantiateTo<TradeShipBehaviour>(Object);
        // Comes before BindModel, for it shows the ship whole; binding then picks the look that
        // fits the durability.
        shipBehaviour.InitializeField();
        shipBehaviour.BindModel(tradeShip);
        var middle = maxDurabilityEffect.LocalPosition = PivotCenter.LocalPosition;
        (circleCollider.Offset, circleCollider.Radius) = (new Vector2(middle.X, middle.Y), shipBehaviour.ColliderRadius);
        InitRender();
        UpdateOrders();
        UpdateTradeShip(true);
    }

    /// <summary>Only a departure from this harbour is seen.</summary>
    public void UpdateTradeShip(bool immediate)
    {
        if (tradeShip.IsHome)
        {
            ComeBack(immediate);
        }
        else
        {
            // A ship under way between two foreign cities is put at the end of its departure at
            // once. IsVoyaging is asked before Voyage is read.
            Departure(immediate || !tradeShip.IsVoyaging || !tradeShip.Voyage.FromCity.IsHome);
        }
    }

    public void ComeBack(bool immediate)
    {
        ShowMoored(false);
        // When immediate, the callback runs within this call; otherwise the ship can't be touched
        // until its arrival has played out.
        shipBehaviour.PlayComeBackAnimation(immediate, () => ShowMoored(true));
    }

    public void Departure(bool immediate)
    {
        shipBehaviour.PlayDepartureAnimation(immediate);
        ShowMoored(false);
        if (!immediate)
        {
            SoundManager.Instance.PlaySound("se_etc_ship_departure");
        }
    }

    public override void OnTap(bool isHome) => onTapListener?.Invoke(isHome);

    private void ShowMoored(bool isMoored)
    {
        circleCollider.Enabled = isMoored;
        maxDurabilityEffect.SetActive(isMoored && tradeShip.IsFullDurability);
    }
}
