using Marrowby.Engine;

namespace Marrowby;

/// <summary>A container: what is in it, whether it is locked, and to which city the ship's order sends it.</summary>
public class TradeShipProductContainerWidget : Component
{
    [Authored]
    private SpriteIcon productIcon = null!;

    [Authored]
    private SceneObject lockIcon = null!;

    [Authored("The flag of that city.")]
    private TradeCityIcon destinationIcon = null!;

    [Authored("Its own, or that of the cell in which it stands.")]
    private LongPressDetailView detailView = null!;

    private TradeShipProductContainerModel container = null!;

    public void Initialize(TradeShipProductContainerModel container)
    {
        this.container = container;
        detailView.Initialize(container);
        SetupView();
    }

    public void SetupView()
    {
        productIcon.Load(container.ImagePath);
        lockIcon.SetActive(container.Locked);
        ShowDestination();
        ToneUp();
    }

    public void ToneUp() => productIcon.ToneUp();

    public void ToneDown() => productIcon.ToneDown();

    /// <summary>A plan of the cargo has containers of its own, with the same data.</summary>
    private void ShowDestination()
    {
        var ship = Game.User.TradeShip;
        var isEntrusted = ship.EntrustedContainers.Exists(cargo => cargo.Data == container.Data);
        destinationIcon.SetActive(isEntrusted);
        if (isEntrusted)
        {
            destinationIcon.MstCity = ship.CityOrder.CurrentValue!.MstCityOrder.DestinationMstCity;
        }
    }
}
