using System.Globalization;
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// A reward on its way to the counter of its kind. It waits for its picture, flies on a wobbling arc, refreshes the counter
/// and is gone.
/// </summary>
public partial class HomingIcon : RewardIcon
{
    /// <summary>The curve's value at which it has arrived.</summary>
    private const float arrival = 0.6f;

    /// <summary>Frames a second for which the curve's steps are meant.</summary>
    private const float stepRate = 30;

    [Authored("Marks clothes as men's or women's.")]
    private Picture genderSprite = null!;

    [Authored("The part of the way left that a step covers, by seconds since the start. It has arrived when this reaches 0.6.")]
    private Curve curve = null!;

    private Mode mode;
    private int amount;
    private SceneObject? targetObj;
    private Vector3 targetPos;
    private ParticleSystem? followAnime;
    private string? getSE;
    private float cachedTime;
    private bool loaded = true;

    /// <summary>It is about to refresh its counter.</summary>
    public Action<HomingIcon>? onArrived { get; set; }

    public MstItem? mstItem { get; private set; }

    /// <summary>The counter of goods, which windows of rewards raise above themselves.</summary>
    public Panel? FacilityPanel => IconLauncher.Counters?.FacilityPanel;

    /// <param name="colorCode">Colour of the amount in square brackets; empty: the usual one.</param>
    public void Initialize(Mode mode, Vector3 start, int amount, MstItem? mstItem = null, string colorCode = "")
    {
        var target = IconLauncher.Counters?.FindTarget(mode);
        if (mode == Mode.Product && mstItem is not null)
        {
            IconLauncher.Counters?.OpenStore(mstItem.Stored);
        }

        Initialize(mode, start, target, amount, mstItem, colorCode);
    }

    /// <summary>Flies to a target that the caller names.</summary>
    public void Initialize(Mode mode, Vector3 start, SceneObject? target, int amount, MstItem? mstItem = null, string colorCode = "")
    {
        this.mstItem = mstItem;
        Launch(mode, start, target, amount, colorCode);
        if (mstItem is not null)
        {
            // Clothes are drawn with all their parts, and a bare amount would look like nothing.
            Load(mstItem.ImagePath, icon, waits: mstItem.Stored == ItemStoreType.InCostumeCabin);
        }
    }

    public void InitializeAsApparel(Vector3 start, MstItem mstItem, int amount)
    {
        IconLauncher.Counters?.OpenStore(ItemStoreType.InApparelWorkshop);
        Initialize(Mode.Product, start, IconLauncher.Counters?.FindTarget(Mode.Product), amount, mstItem);
        getSE = "se_common_item_get";
        genderSprite.Object.SetActive(true);
        Load(CostumeItemModel.ExtractGenderIconPath(mstItem.ImagePath), genderSprite, waits: false);
    }

    public void InitializeAsCostume(Vector3 start, MstCostume mstCostume, MstCostumeColor? mstCostumeColor, int amount)
    {
        IconLauncher.Counters?.OpenStore(ItemStoreType.InCostumeCabin);
        Launch(Mode.Costume, start, IconLauncher.Counters?.FindTarget(Mode.Costume), amount, "");
        Load(mstCostume.ThumbnailPath(mstCostumeColor), icon, waits: false);
    }

    public void InitializeForDecoration(Vector3 start, string imagePath, int amount)
    {
        Launch(Mode.Decoration, start, IconLauncher.Counters?.FindTarget(Mode.Decoration), amount, "");
        Load(imagePath, icon, waits: true);
    }

    public void InitializeForTalisman(Vector3 start, MstTalisman talisman)
    {
        IconLauncher.Counters?.OpenStore(ItemStoreType.InBarn);
        Launch(Mode.Product, start, IconLauncher.Counters?.FindTarget(Mode.Product), 1, "");
        Load(talisman.ImagePath, icon, waits: true);
    }

    /// <summary>Another picture than that of its kind.</summary>
    public void LookLike(string sprite) => ShowSprite(sprite);

    protected override void OnUpdate()
    {
        if (!loaded)
        {
            return;
        }

        var part = curve.Evaluate(cachedTime);
        cachedTime += FrameClock.Delta;
        Object.Position = Step(Object.Position, targetObj.Alive()?.Position ?? targetPos, part);
        if (followAnime.IsAlive())
        {
            followAnime.Object.Position = Object.Position;
        }

        if (part >= arrival)
        {
            Arrive();
        }
    }

    /// <summary>
    /// A part of the way that is left, on an arc around the middle of the screen that is drawn back towards the straight line,
    /// now more and now less.
    /// </summary>
    private static Vector3 Step(Vector3 from, Vector3 to, float part)
    {
        part = 1 - MathF.Pow(1 - Math.Clamp(part, 0, 1), FrameClock.Delta * stepRate);
        var arc = Numeric.Slerp(from, to, part);
        var flat = new Vector2(arc.X, arc.Y);
        var straight = new Segment2D(new Vector2(from.X, from.Y), new Vector2(to.X, to.Y)).GetNearestPoint(flat);
        return arc + new Vector3((straight - flat) * Dice.Range(0.4f, 0.8f), 0);
    }

    private void Launch(Mode mode, Vector3 start, SceneObject? target, int amount, string colorCode)
    {
        this.mode = mode;
        this.amount = amount;
        Attach();
        Object.Position = start with { Z = 0 };
        targetObj = target;
        targetPos = target.Alive()?.Position ?? Vector3.Zero;
        genderSprite.Object.SetActive(false);
        ShowSprite(kinds[mode].Sprite);
        var text = "+" + amount.ToString(CultureInfo.InvariantCulture);
        amountLabel.Text = colorCode.Length == 0 ? text : colorCode + text + "[-]";
        if (mode is Mode.Product or Mode.Costume or Mode.Decoration or Mode.TradeShipCityFriendShipPoint)
        {
            followAnime = SharedPrefab.Find("EffFollow")!.InstantiateTo<ParticleSystem>(UIManager.Instance.Camera.Object);
            followAnime.Object.Position = Object.Position;
        }
    }

    private void Load(string path, Picture into, bool waits)
    {
        into.Sprite = null;
        var waiting = waits ? LoadingIcon.InstantiateTo(Object, isMini: true) : null;
        loaded &= !waits;
        new SpriteLoader(into, SpriteLoader.LoadingType.None).AddTo(this).Load(path).Done(_ =>
        {
            waiting?.Destroy();
            loaded |= waits;
        });
    }

    private void Arrive()
    {
        onArrived?.Invoke(this);
        Object.Position = targetPos;
        if (followAnime.IsAlive())
        {
            // It removes itself when its last spark is gone.
            followAnime.Stop();
        }

        IconLauncher.Counters?.Refresh(mode, amount);
        Play(getSE ?? kinds[mode].Sound);
        Object.Destroy();
    }
}
