using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using Model;
using Tutorial;

namespace Marrowby;

/// <summary>What grows on a field, from the seed to the harvest.</summary>
public class PlowFieldSlot : FacilitySlot
{
    private const string collectLesson = "FieldCollect";
    private const int empty = -1;
    private const int ripe = 3;

    [Authored("The pictures of all crops.")]
    private PlowFieldSlotResource resource = null!;

    [Authored("Shows what grows.")]
    private SpriteRenderer viewRenderer = null!;

    [Authored("Shows what is ripe.")]
    private SpriteRenderer completeViewRenderer = null!;

    private PlowFieldSlotResource.PlowFieldSlotSprites? slotSprites;

    /// <summary>Glitters over what is ripe.</summary>
    private SceneObject? effHarvest;

    /// <summary>The picture that shows now; at first none of them.</summary>
    private int currentViewIndex = -99;

    private SickleDialog? sickleDialog;

    /// <summary>The server knows what grows here. What was there when the town was loaded it knows.</summary>
    private bool isUtilizeSuccess = true;

    private PlowFieldFacility Field => (PlowFieldFacility)Facility;

    /// <summary>The middle of the field: words that rise from there stay under the seeds that are offered above it.</summary>
    public override Vector3 GroundPoint => Field.GroundPoint;

    public override void Initialize(UtilityFacilityBase facility, FacilitySlotModel? facilitySlotModel)
    {
        base.Initialize(facility, facilitySlotModel);
        effHarvest ??= SharedPrefab.Find("EffectHarvest")!.InstantiateTo(completeViewRenderer.Object);
        if (ProducingItem is { } crop)
        {
            SetViewSprite(crop);
        }

        if (IsUtilizing)
        {
            PlowFieldFacility.SetNotification();
        }

        UpdateView();
    }

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (isHome && IsCompleted)
        {
            OpenSickleMenu();
        }
    }

    /// <summary>What is ripe may glitter. Earth and blades fly in any case.</summary>
    public void LetGlitter(bool may) => effHarvest?.SetActive(may);

    /// <summary>Offers the sickle, which cuts everything that is ripe on its way.</summary>
    public void OpenSickleMenu() => sickleDialog = SickleDialog.Generate(Object, Facility.ToolTipPosition());

    public override void CloseAllRetainUI()
    {
        base.CloseAllRetainUI();
        if (sickleDialog.IsAlive())
        {
            sickleDialog.Close(animation: false);
        }

        sickleDialog = null;
    }

    public override void OnUtilize(MstItemRecipe mstItemRecipe, AvatarModel avatarModel)
    {
        base.OnUtilize(mstItemRecipe, avatarModel);
        SoundManager.Instance.PlaySound("se_farm_seed");
        SharedPrefab.Find("EffectSeed")!.InstantiateTo(Object);
        SetViewSprite(mstItemRecipe.MstItem);
        Refresh();
        if (PlowFieldFacility.IsTutorialStepSeed())
        {
            TutorialManager.Instance.CompleteOneStep();
        }
    }

    public override void OnUtilizeSuccess()
    {
        isUtilizeSuccess = true;
        if (SlotModel?.MstItemRecipe is { } recipe)
        {
            RecipeStorage.UpdateRecord(recipe);
        }

        base.OnUtilizeSuccess();
    }

    public override void OnProgress()
    {
        base.OnProgress();
        Refresh();
    }

    public override void OnComplete()
    {
        base.OnComplete();
        Refresh();
    }

    public override void OnCompleteSuccess()
    {
        base.OnCompleteSuccess();
        if (!IsDestroyed)
        {
            Refresh();
        }
    }

    public override void OnCollecte()
    {
        base.OnCollecte();
        SoundManager.Instance.PlaySound("se_farm_reap");
        if (slotSprites?.ripe is { } picture)
        {
            SharedPrefab.Find("ReapWheat")!.InstantiateTo<ReapWheatEffect>(Object).Initialize(picture);
        }

        Refresh();
        if (TutorialManager.EventTag == collectLesson)
        {
            TutorialManager.Instance.CompleteOneStep();
        }
    }

    /// <summary>Finishes the first harvest of a new player at once.</summary>
    public void OnEnterTutorial(Event e)
    {
        if (e.stepGroup.EventTag == collectLesson && IsUtilizing && Counter is not null)
        {
            StartRoutine(WaitForTutorialProductComplete());
        }
    }

    public override void Utilize(MstItemRecipe mstItemRecipe, AvatarModel avatarModel, bool allowAlchemize, Action? onSuccess, Action? onCancel, Action? onAlchemizeExecute)
    {
        isUtilizeSuccess = false;
        base.Utilize(mstItemRecipe, avatarModel, allowAlchemize, onSuccess, onCancel, onAlchemizeExecute);
    }

    public void SetViewSprite(MstItem? crop) => slotSprites = resource.Find(crop?.Keyword);

    /// <summary>Shows how far the crop has grown. It is ripe as soon as its time is over, whatever the server says yet.</summary>
    public void UpdateView()
    {
        var index = CurrentStatus switch
        {
            Status.Completed or Status.Updating => ripe,
            Status.Utilizing => Counter!.ProgressRate() is var rate && rate >= 1 ? ripe - 1 : Math.Max(0, (int)(rate * ripe)),
            _ => empty,
        };
        if (index == currentViewIndex)
        {
            return;
        }

        var view = index == ripe ? completeViewRenderer : viewRenderer;
        if (index != empty)
        {
            view.Sprite = slotSprites?.SpriteAtIndex(index);
        }

        viewRenderer.Object.SetActive(index is not (empty or ripe));
        completeViewRenderer.Object.SetActive(index == ripe);
        Field.ExtendTouch(index == empty ? 0 : view.Sprite?.Bounds.Top ?? 0);
        currentViewIndex = index;
    }

    protected override void OnStarted() => UpdateOrders();

    /// <summary>The server must know what grows before it can be ripe.</summary>
    private IEnumerator WaitForTutorialProductComplete()
    {
        while (!isUtilizeSuccess)
        {
            yield return null;
        }

        TutorialProductComplete();
    }

    private void TutorialProductComplete() => Counter!.ExecuteShortenTime();

    private void Refresh()
    {
        UpdateView();
        UpdateOrders();
    }
}
