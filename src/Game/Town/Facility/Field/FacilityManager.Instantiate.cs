using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

// Making the objects of facilities out of their templates.
public partial class FacilityManager
{
    private const string rankFacilityRoot = "Prefabs/RankFacility";
    private const string facilityLayer = "Facility";

    [Authored("A building site.")]
    private Prefab construction3x3 = null!;

    [Authored("A building site for what needs less room.")]
    private Prefab construction2x2 = null!;

    [Authored("The tailor's workshop before it is repaired.")]
    private Prefab apparelBreak = null!;

    [Authored("The mine before it is opened.")]
    private Prefab constructionPit = null!;

    [Authored("The mountain before it is opened.")]
    private Prefab constructionMountain = null!;

    [Authored("The jetty before it is repaired.")]
    private Prefab constructionSea = null!;

    // What holds the place of a facility while it loads, by its tiles along u and v.
    [Authored]
    private Prefab shopMock1x1 = null!;

    [Authored]
    private Prefab shopMock1x2 = null!;

    [Authored]
    private Prefab shopMock1x3 = null!;

    [Authored]
    private Prefab shopMock2x1 = null!;

    [Authored]
    private Prefab shopMock2x2 = null!;

    [Authored]
    private Prefab shopMock2x3 = null!;

    [Authored]
    private Prefab shopMock3x1 = null!;

    [Authored]
    private Prefab shopMock3x2 = null!;

    [Authored]
    private Prefab shopMock3x3 = null!;

    [Authored]
    private Prefab shopMock4x4 = null!;

    /// <summary>Where the looks for a rank are kept.</summary>
    public static string GetRankFacilityAssetRootPath(int rankLevel) => $"{rankFacilityRoot}/{RankLook(rankLevel)}";

    public static FacilityBase GenerateFacility(SceneObject template) => template.Copy().GetComponent<FacilityBase>()!;

    /// <summary>Decorations get the component that suits them when they are made: their templates only say what they can do.</summary>
    public static FacilityBase GenerateDecoFacility(SceneObject template, bool applySwingTree)
    {
        var deco = template.Copy();
        deco.Layer = Layers.Number(facilityLayer);
        foreach (var swing in deco.GetComponentsInChildren<SwingTreeProperty>(includeInactive: true))
        {
            swing.Enabled = applySwingTree;
        }

        return deco.GetComponent<DecoFacilityProperty>() switch
        {
            { connection.IsValid: true } => deco.AddComponent<ConnectableFacility>(),
            { avatarAnimation.Length: > 0 } => deco.AddComponent<ActionDecorationFacility>(),
            _ => deco.AddComponent<DecorationFacility>(),
        };
    }

    /// <summary>
    /// Makes the object of a model and calls back when it is ready. One that is neither built nor opened shows its building site
    /// if <paramref name="applyConstruction"/>; with <paramref name="create"/> those who work there are brought back; with
    /// <paramref name="hide"/> it sleeps until the caller wakes it.
    /// </summary>
    public void InstantiateFacility(Vector3 position, FacilityModel model, Action<FacilityBase>? onSuccess, bool applyConstruction, bool create, bool hide)
    {
        if (onSuccess is null or { Target: EngineObject { IsDestroyed: true } })
        {
            return;
        }

        StartRoutine(InstantiateFacilityRoutine(model.MstFacility, applyConstruction && !model.activated, applySwingTree: true, OnCreate, OnSuccess));

        void OnCreate(SceneObject created)
        {
            var facility = created.GetComponent<FacilityBase>()!;
            facility.Model = model;
            facility.Position = position;
            if (hide)
            {
                if (created.GetComponent<TouchShape>() is { } shape)
                {
                    shape.Enabled = false;
                }

                created.SetActive(false);
            }
        }

        void OnSuccess(SceneObject created)
        {
            var facility = created.GetComponent<FacilityBase>()!;
            if (create)
            {
                facility.Restore(resting: false);
            }

            onSuccess(facility);
        }
    }

    /// <summary>Makes a facility for a screen. Nothing is left of what it does in the town.</summary>
    public void InstantiateUIFacility(MstFacility mstFacility, Action<WidgetFacility> onSuccess)
    {
        StartRoutine(InstantiateFacilityRoutine(mstFacility, applyConstruction: false, applySwingTree: false, OnCreate, OnSuccess));

        static void OnCreate(SceneObject created)
        {
            created.GetComponent<FacilityBase>()!.Enabled = false;
            created.GetComponent<TouchShape>()?.Enabled = false;
        }

        void OnSuccess(SceneObject created)
        {
            var (facility, widget) = (created.GetComponent<FacilityBase>()!, created.AddComponent<WidgetFacility>());
            widget.Initialize(facility, mstFacility);
            facility.DestroyNow();
            onSuccess(widget);
        }
    }

    /// <summary>Makes a mock-up that holds the place of a facility. The caller puts it on the field and lets it load.</summary>
    public FacilityShopMockup InstantiateMockup(Vector3 position, FacilityModel model)
    {
        var mst = model.MstFacility;
        var prefab = (mst.SizeU, mst.SizeV) switch
        {
            (4, 4) => shopMock4x4,
            (3, 3) => shopMock3x3,
            (3, 2) => shopMock3x2,
            (3, 1) => shopMock3x1,
            (2, 3) => shopMock2x3,
            (2, 2) => shopMock2x2,
            (2, 1) => shopMock2x1,
            (1, 3) => shopMock1x3,
            (1, 2) => shopMock1x2,
            _ => shopMock1x1,
        };
        var mockup = (FacilityShopMockup)GenerateFacility(prefab.gameObject!);
        mockup.Model = model;
        mockup.Position = position;
        return mockup;
    }

    /// <summary>An animal that belongs to no pen yet.</summary>
    public FacilitySlot InstantiateFacilitySlot(Vector3 position, MstFacility pen)
    {
        var template = ShippedContent.Templates.Find(pen.AssetPath)!;
        var animal = template.GetComponent<UtilityFacilityBase>()!.GetSlotPrefab().InstantiateTo<FacilitySlot>(FarmRoot.Instance.Object);
        animal.Object.Position = position;
        return animal;
    }

    /// <summary>Makes the mock-up that the player carries while buying a facility.</summary>
    public FacilityBase CreateShopMockUp(Vector3 position, FacilityModel model)
    {
        var mockup = InstantiateMockup(position, model);
        mockup.LoadForShopPurchase();
        return mockup;
    }

    /// <summary>Finds the template of a facility. If there is none, an error is logged and the callback isn't called.</summary>
    public void GetFacilityPrefab(MstFacility mstFacility, bool applyConstruction, Action<SceneObject> onSuccess)
    {
        if (applyConstruction && !mstFacility.IsActivatedException)
        {
            onSuccess(ConstructionOf(mstFacility).gameObject!);
            return;
        }

        var path = mstFacility.AssetPath;
        if (mstFacility.IsRankFacility)
        {
            var level = IngameController.Instance!.User.Rank.Level;
            path = $"{GetRankFacilityAssetRootPath(level)}/{path}_{RankLook(level)}";
        }

        AssetManager.Instance.Get<SceneObject>(path, template =>
        {
            if (IsDestroyed)
            {
                return;
            }

            if (template is null)
            {
                Debug.LogError("[FacilityManager:GetFacilityPrefab] asset not found : " + path);
                return;
            }

            onSuccess(template);
        });
    }

    /// <summary>
    /// Makes an object of a kind of facility: calls back when it is there, and again when it is ready, in the same frame if it
    /// needs no time. Its pictures are fetched before, so that no frame has to wait for them.
    /// </summary>
    public IEnumerator InstantiateFacilityRoutine(MstFacility mstFacility, bool applyConstruction, bool applySwingTree, Action<SceneObject>? onCreate, Action<SceneObject>? onSuccess)
    {
        SceneObject? template = null;
        GetFacilityPrefab(mstFacility, applyConstruction, found => template = found);
        while (template is null)
        {
            yield return null;
        }

        var pictures = FieldLook.Find(template.Name)?.Load();
        while (pictures is { IsCompleted: false })
        {
            yield return null;
        }

        var facility = mstFacility.IsDecoration ? GenerateDecoFacility(template, applySwingTree) : GenerateFacility(template);
        onCreate?.Invoke(facility.Object);
        while (!facility.IsStandBy())
        {
            yield return null;
        }

        onSuccess?.Invoke(facility.Object);
    }

    /// <summary>Five ranks share their looks.</summary>
    private static int RankLook(int rankLevel) => MstRank.CalcRankValue(rankLevel) - 1;

    private Prefab ConstructionOf(MstFacility mstFacility) => mstFacility.Category switch
    {
        FacilityCategory.Mountain => constructionMountain,
        FacilityCategory.Sea => constructionSea,
        FacilityCategory.Mine => constructionPit,
        FacilityCategory.Workshop => apparelBreak,
        _ => mstFacility is { SizeU: < 3, SizeV: < 3 } ? construction2x2 : construction3x3,
    };
}
