using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>A souvenir with its price; or with the word that it is sold out, or the friendship that it needs.</summary>
public class TradeShipSouvenirShopElement : Component
{
    [Authored]
    private SpriteIcon productIcon = null!;

    [Authored("One of them is shown.")]
    private SceneObject crystalView = null!, souldOutView = null!, friendshipLevelView = null!;

    [Authored]
    private Label crystalAmountLabel = null!, friendshipLevelLabel = null!;

    [Authored("People can play at it.")]
    private SceneObject actionDecoration = null!;

    private TradeShipCityModel? city;
    private IDisposable? watch;

    public MstCitySouvenir MstCitySouvenir { get; private set; } = null!;

    public SelectionMark SelectIcon => GetComponent<SelectionMark>()!;

    public bool IsSoldOut => IsOwned(MstCitySouvenir);

    /// <summary>Whether the player owns the pattern already; it is sold only once.</summary>
    public static bool IsOwned(MstCitySouvenir souvenir) => souvenir.IsCostumePattern && !Game.User.Items.FindByMstID(souvenir.ProductId).IsUngained;

    /// <summary>Only to be looked at.</summary>
    /// <param name="city">Null for one where the ship hasn't been.</param>
    public void Initialize(TradeShipCityModel? city, MstCitySouvenir souvenir)
    {
        (this.city, MstCitySouvenir) = (city, souvenir);
        (SelectIcon.Enabled, SelectIcon.Selected) = (false, false);
        GetComponent<LongPressDetailView>()!.Initialize(souvenir);
        productIcon.Load(souvenir.IsCostumePattern ? MstCostume.FindByPatternID(souvenir.ProductId)!.ThumbnailPath(null) : souvenir.ImagePath);
        UpdateView();
    }

    /// <param name="selected">The souvenir that is chosen in the shop.</param>
    public void Initialize(TradeShipCityModel city, MstCitySouvenir souvenir, Observable<MstCitySouvenir?> selected, Action<TradeShipSouvenirShopElement, bool> onSelect)
    {
        Initialize(city, souvenir);
        SelectIcon.Enabled = souvenir.IsExchangable(city);
        SelectIcon.Initialize(isSelected => onSelect(this, isSelected));
        watch?.Dispose();
        watch = selected.Subscribe(chosen => SelectIcon.Selected = chosen == souvenir).AddTo(this);
    }

    public void UpdateView()
    {
        var isOpen = city is not null && MstCitySouvenir.IsExchangable(city);
        actionDecoration.SetActive(MstCitySouvenir.IsDecorationFacility && MstShop.FindByFacilityID(MstCitySouvenir.ProductId)?.Playable == true);
        (crystalAmountLabel.Text, friendshipLevelLabel.Text) = ($"{MstCitySouvenir.CrystalAmount}", $"{MstCitySouvenir.MstCityFriendShipActivation?.RequiredLevel}");
        crystalView.SetActive(isOpen && !IsSoldOut);
        souldOutView.SetActive(isOpen && IsSoldOut);
        friendshipLevelView.SetActive(!isOpen);
        if (isOpen)
        {
            productIcon.ToneUp();
        }
        else
        {
            productIcon.ToneDown();
        }
    }
}
