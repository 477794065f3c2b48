using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The fruit of one place in a tree's crown.</summary>
public class TreeSlot : FacilitySlot
{
    private const string folder = "Field/Fruit/";

    [Authored("Shows it.")]
    private SpriteRenderer viewRenderer = null!;

    private List<SpriteAnimation.Data> viewLevelSprites = [];

    /// <summary>The stage that shows now; at first none of them.</summary>
    private int currentViewIndex = -99;

    /// <summary>The whole tree is being ripened for crystals.</summary>
    private bool isRipening;

    private TreeFacility Tree => (TreeFacility)Facility;

    public override void Initialize(UtilityFacilityBase facility, FacilitySlotModel? facilitySlotModel)
    {
        if (viewLevelSprites.Count == 0)
        {
            var path = facility.MstData!.AssetPath;
            viewLevelSprites = SpriteAnimation.LoadFrames($"{folder}{path[(path.LastIndexOf('/') + 1)..]}_", 0);
        }

        base.Initialize(facility, facilitySlotModel);
        UpdateView();
    }

    /// <summary>Begins to grow, from now on. The server knows that without being told.</summary>
    public void Grow(MstItemRecipe recipe)
    {
        Take(FacilitySlotModel.CreateTo(Facility.Model, null, recipe));
        UpdateView();
        UpdateOrders();
    }

    public override void OnTap(bool isHome) => Tree.OnTap(isHome);

    /// <summary>Fruit goes to the harvest, not to the yard.</summary>
    public override void InstantiateProduct()
    {
    }

    public override bool Collect() => !Facility.Model.IsWithered && base.Collect();

    public override void OnCollecte()
    {
        base.OnCollecte();
        if (viewLevelSprites.Count > 0)
        {
            SharedPrefab.Find("ReapWheat")!.InstantiateTo<ReapWheatEffect>(Object).Initialize(viewLevelSprites[^1].sprite);
        }

        Refresh();
        Facility.Model.totalCollected++;
    }

    public override void OnProgress()
    {
        base.OnProgress();
        Refresh();
    }

    /// <summary>The fruit is ripe. The server isn't told, because it knows when the fruit began to grow.</summary>
    public override void OnComplete()
    {
        if (!isRipening)
        {
            SlotModel!.TreeComplete();
        }

        Refresh();
        HideToolTip();
        Tree.OnProduceCompleted();
        isRipening = false;
    }

    public override void OnCompleteSuccess()
    {
        if (this.IsAlive())
        {
            EndUpdating();
            Refresh();
        }
    }

    public override void OnChopTime(int needCrystal, Action<int, Vector3> applyMethod) => Tree.OnChopTime(needCrystal, applyMethod);

    /// <summary>Looks ripe until the server agrees.</summary>
    public void OnChopTimeTree()
    {
        if (!IsUtilizing)
        {
            return;
        }

        BeginUpdating();
        isRipening = true;
        OnComplete();
    }

    public void OnChopTimeTreeSuccess()
    {
        SlotModel?.TreeComplete();
        OnCompleteSuccess();
        Tree.UpdateHarvestEffect();
    }

    public override void UpdateOrders()
    {
        if (Parent is { } tree)
        {
            SetOrderInLayer(tree.OrderInLayer + 1);
            SetDepth(0);
        }
    }

    /// <summary>Bud, growing or ripe.</summary>
    public void UpdateView()
    {
        var ripe = viewLevelSprites.Count - 1;
        var index = CurrentStatus switch
        {
            Status.Completed or Status.Updating => ripe,
            Status.Utilizing => (int)(Math.Clamp(Counter!.ProgressRate(), 0, 1) * ripe),
            _ => -1,
        };
        if (index == currentViewIndex)
        {
            return;
        }

        currentViewIndex = index;
        viewRenderer.Object.SetActive(index >= 0);
        if (index < 0)
        {
            return;
        }

        viewRenderer.Sprite = viewLevelSprites[index].sprite;
        if (Tree.Object.GetComponent<SwingTree>()?.Material is { } swaying)
        {
            viewRenderer.SharedMaterial = swaying;
        }
    }

    protected override void OnStarted() => UpdateOrders();

    private void Refresh()
    {
        UpdateView();
        UpdateOrders();
    }
}
