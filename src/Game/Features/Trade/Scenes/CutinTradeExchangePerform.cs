/*
 * Plays a trade as flying icons: what was got leaves the city at once, and what was given leaves
 * the ship one container after another. Both public initializers lead to the private one, where a
 * charge differs from an exchange in the fuel icon and the text. Each TradeExchangePerformElement
 * reports the end of its flight through EndAnim, and the window counts these reports on
 * endAnimStream to know when to close.
 */
using System.Collections;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>What was given flies to the city, and what was got to the ship. It closes when the last has arrived.</summary>
public class CutinTradeExchangePerform : CutinWindowBase
{
    /// <summary>However much is given, it takes no longer than this to leave.</summary>
    private const float longestStream = 1.6f;

    [Authored]
    private TradeCityPlate city = null!;

    [Authored]
    private SpriteIcon shipIcon = null!;

    [Authored("Where the goods go: into the hold or the tank.")]
    private Label exchangeLabel = null!;

    [Authored]
    private SceneObject fuelIcon = null!;

    [Authored]
    private Prefab itemPrefab = null!;

    [Authored]
    private SceneObject cityRoot = null!;

    [Authored]
    private SceneObject containerRoot = null!;

    [Authored("Seconds between two containers.")]
    private float interval = 0.2f;

    private readonly Subject<Unit> endAnimStream = new();

    /// <summary>Tells of each thing that arrives.</summary>
    public Observable<Unit> EndAnimObserver => endAnimStream;

    /// <param name="selectedContainers">Null for a purchase.</param>
    public void InitializeExchange(MstCity mstCity, List<TradeShipProductContainerModel>? selectedContainers, MstCityProduct exchangeProducts, int amount) =>
        Initialize(mstCity, selectedContainers ?? [], exchangeProducts, amount, isFuel: false);

    public void InitializeCharge(MstCity mstCity, List<TradeShipProductContainerModel>? selectedContainers, MstCityProduct exchangeProducts, int amount) =>
        Initialize(mstCity, selectedContainers ?? [], exchangeProducts, amount, isFuel: true);

    private void Initialize(MstCity mstCity, List<TradeShipProductContainerModel> given, MstCityProduct got, int amount, bool isFuel)
    {
        ReceiveSettings(CutinType.ExchangePerform);
        exchangeLabel.Text = TradeDecorator.Text(isFuel ? "Exchange.Charge.Cutin.Target" : "Exchange.Cutin.Target");
        shipIcon.Load(Game.User.TradeShip.ImagePath);
        fuelIcon.SetActive(isFuel);
        city.Show(mstCity);
        // One flight for what was got and one for each container make given.Count + 1 arrivals.
        // With 3 containers three are skipped and the fourth closes the window; with none the
        // first does. The subscription comes before the launches, so that no arrival is missed.
        endAnimStream.Skip(given.Count).Take(1).Subscribe(_ => Close()).AddTo(this);
        Launch(cityRoot, got.ImagePath, isCityProduct: true, amount);
        StartRoutine(Stream());

        IEnumerator Stream()
        {
            // The paths are all read when the routine begins, so a container that changes during
            // the stream still flies with the picture it had then.
            foreach (var imagePath in given.ConvertAll(static box => box.ImagePath))
            {
                // The label is hidden for what is given, so this 0 isn't seen.
                Launch(containerRoot, imagePath, isCityProduct: false, 0);
                // Large loads leave faster: at an interval of 0.2, 4 containers wait 0.2 each, but
                // 16 wait 1.6 / 16 = 0.1.
                yield return new WaitForSeconds(Math.Min(interval, longestStream / given.Count));
            }
        }
    }

    private void Launch(SceneObject root, string imagePath, bool isCityProduct, int amount) =>
        itemPrefab.InstantiateTo<TradeExchangePerformElement>(root).Initialize(EndAnim, isCityProduct, imagePath, amount);

    private void EndAnim() => endAnimStream.OnNext(Unit.Default);
}

/// <summary>One thing on its way.</summary>
public class TradeExchangePerformElement : Component
{
    [Authored]
    private SpriteIcon icon = null!;

    [Authored]
    private Label amountLabel = null!;

    [Authored]
    private Animator animator = null!;

    /// <summary>
    /// Null before Initialize and again after the arrival, which keeps OnUpdate idle at both ends.
    /// </summary>
    private Action? onEndAnim;

    public void Initialize(Action onEndAnim, bool isCityProduct, string imagePath, int amount)
    {
        this.onEndAnim = onEndAnim;
        icon.Load(imagePath);
        amountLabel.SetActive(isCityProduct);
        amountLabel.Text = amount.ToString();
        animator.SetBool(isCityProduct ? "isLeft" : "isRight", true);
    }

    protected override void OnUpdate()
    {
        // A normalized time of 1 means that the state has played through once. Waiting is
        // excluded, because its own end would otherwise pass for an arrival.
        if (onEndAnim is { } arrived && animator.GetState() is { NormalizedTime: >= 1 } flight && !flight.IsName("Waiting"))
        {
            // Cleared before the call, so that one flight can't be counted twice, which would
            // close the window too early.
            onEndAnim = null;
            arrived();
            Object.Destroy();
        }
    }
}
