using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A block of land that isn't open yet, with everything that grows wild on it.</summary>
public class UntappedLandBlock : TileObject
{
    [Authored("Clears the land when it is opened; rests until then.")]
    private Animator animator = null!;

    private TouchShape tapCollider = null!;
    private TappedLandWindow? window;

    public MstUntappedLand MstUntappedLand { get; private set; } = null!;

    public override string RootName => FarmRoot.untappedRootName;

    /// <summary>
    /// The middle of the block: what borders on its back sides lies behind its trees, what borders on its front sides before
    /// them.
    /// </summary>
    public override Vector3 GroundPoint
    {
        get
        {
            var (tiles, uvs) = (FarmRoot.Territory.Tiles, GetUVList());
            return (tiles.UVToWorld(uvs[0]) + tiles.UVToWorld(uvs[^1])) / 2;
        }
    }

    public void Initialize(MstUntappedLand mst) => MstUntappedLand = mst;

    /// <summary>A roof in front of the wood belongs to the house: everything else is tapped first.</summary>
    public override int RaycastPriority(List<SceneObject> hitObjs) => int.MinValue + 1;

    /// <summary>Offers to open the land, or tells why that can't be yet.</summary>
    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (!isHome)
        {
            SoundManager.Instance.PlaySound("se_common_ng", 0);
            return;
        }

        if (!FarmRoot.UntappedLand.TapOkFlg)
        {
            return;
        }

        var level = UntappedLandController.ExtensionRequiredRankLevel;
        if (Game.User.Rank.Level < level)
        {
            NoticeFieldMessage(string.Format(
                Localization.Get("UntappedLandLockedMessage"), MstRankDecorator.RankText(MstRank.FindByRankLevel(level)!, false)));
            return;
        }

        if (!FarmRoot.UntappedLand.IsTapped(this))
        {
            NoticeFieldMessage(Localization.Get("UntappedLandCantTappedMessage"));
            return;
        }

        if (!window.IsAlive())
        {
            OpenWindow();
        }
    }

    public override List<GridUV> GetUVList()
    {
        var first = FarmRoot.UntappedLand.BaseGrid - GridUV.one;
        return [.. MstUntappedLand.UVs.Select(uv => uv + first)];
    }

    public override void SetSortingLayer()
    {
        foreach (var renderer in renderers)
        {
            renderer.SortingLayer = bgSprites.Contains(renderer) ? OrderInLayerManager.FacilityGroundLayerName : OrderInLayerManager.DefaultLayerName;
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        tapCollider = Object.GetComponent<TouchShape>()!;
        if (Object.GetComponent<AnimationControl>() is { } control)
        {
            control.onDestroyDeadTree = DestroyOneself;
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        AdjustGridPosition();
        UpdateOrders();
    }

    private void OpenWindow()
    {
        Object.GetComponent<MoveBlinkEffect>()?.DestroyNow();
        var blink = Object.AddComponent<MoveBlinkEffect>();
        blink.Play(FarmRoot.Instance.MoveEffectParameter);
        window = UIManager.Instance.PresentUI<TappedLandWindow>(window => window.Initialize(MstUntappedLand));
        window.TappedCallback = () =>
        {
            FarmRoot.UntappedLand.Tapped(this);
            TappedLandAnimation();
        };
        window.TappedWithUseCrystalCallback = (needCrystal, applyMethod) =>
        {
            FarmRoot.UntappedLand.TappedWithUseCrystal(this, needCrystal, applyMethod);
            TappedLandAnimation();
        };
        window.CloseCallback = () => blink.Alive()?.Destroy();
    }

    /// <summary>Clears the block away. Until that is done no other one can be opened.</summary>
    private void TappedLandAnimation()
    {
        SoundManager.Instance.PlaySound("se_common_fief_up");
        FarmRoot.UntappedLand.TapOkFlg = false;
        tapCollider.Enabled = false;
        animator.Enabled = true;
    }

    private void DestroyOneself()
    {
        FarmRoot.UntappedLand.TapOkFlg = true;
        Object.Destroy();
    }
}
