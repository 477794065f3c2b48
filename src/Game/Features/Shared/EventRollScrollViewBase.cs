using System.Globalization;
using System.Numerics;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>
/// A list of an event's rewards below the player's own figure. A tap on a costume shows its colours, a resting finger what it is
/// sewn from.
/// </summary>
public abstract class EventRollScrollViewBase : BaseUI
{
    /// <summary>Rows that exist at a time.</summary>
    public const int DisplayCount = 8;

    /// <summary>From the middle of a cell to that of its bubble, whose tail then touches the cell.</summary>
    private const float detailDistance = 112;

    private static readonly Vector2 pickerOffset = new(0, 60);

    [Authored("A row.")]
    protected Prefab elementPrefab = null!;

    [Authored]
    protected UIMultiColumnRollScrollView scrollView = null!;

    [Authored("The player's figure.")]
    private Label achievedAmountLabel = null!;

    [Authored("What a costume is sewn from.")]
    private Prefab detailUIPrefab = null!;

    [Authored("Holds that, above the list.")]
    private SceneObject detailUIPrarent = null!;

    [Authored("A costume was tapped."), Names(NamesAttribute.Sound)]
    private string itemClickSe = "se_common_decide2";

    private readonly HashSet<EventRewardElement> watched = [];
    private CostumeColorPicker? colorPicker;
    private MstCostume? selectCostume;
    private ProduceDetailUI? detailUI;
    private EventRewardElement? detailElement;

    /// <summary>The player's figure in words.</summary>
    public string AchievedText
    {
        get => achievedAmountLabel.Text;
        set => achievedAmountLabel.Text = value;
    }

    /// <summary>The player's figure, with the unit of the list.</summary>
    public virtual int AchievedAmount
    {
        set => AchievedText = value.ToString(CultureInfo.InvariantCulture);
    }

    public void CloseColorPicker()
    {
        colorPicker.Alive()?.Close();
        (colorPicker, selectCostume) = (null, null);
    }

    public void CloseDetailUI()
    {
        Util.DeleteAllChildren(detailUIPrarent);
        detailElement.Alive()?.HideSelectIcon();
        (detailUI, detailElement) = (null, null);
    }

    /// <summary>Listens to a cell from now on. Cells that come round again are known already.</summary>
    protected void SetButtonAction(EventRewardElement element)
    {
        if (!watched.Add(element))
        {
            return;
        }

        element.OnTapCostumeIcon.Subscribe(_ => OnTapItemIcon(element)).AddTo(element);
        element.OnPressCostumeIcon.Subscribe(_ => OnItemLongPress(element)).AddTo(element);
        element.OnPressUpCostumeIcon.Subscribe(_ => CloseDetailUI()).AddTo(element);
        element.OnDragCostumeIcon.Subscribe(_ => CloseBubbles()).AddTo(element);
    }

    protected override void WillDisappear()
    {
        CloseBubbles();
        base.WillDisappear();
    }

    /// <summary>The bubble of colours isn't part of the window, and mustn't outlive it.</summary>
    protected override void OnDisabled() => CloseColorPicker();

    private void CloseBubbles()
    {
        CloseColorPicker();
        CloseDetailUI();
    }

    private void OnTapItemIcon(EventRewardElement element)
    {
        var wasShown = colorPicker.IsAlive() && selectCostume == element.Costume;
        CloseColorPicker();
        if (element.Costume is not { } costume || wasShown)
        {
            return;
        }

        SoundManager.Instance.PlaySound(itemClickSe);
        selectCostume = costume;
        OpenColorPicker(element, costume);
    }

    private void OpenColorPicker(EventRewardElement element, MstCostume costume)
    {
        var picker = colorPicker = CostumeColorPicker.FittingRoom(Game.User.Costumes.FindByMstCostume(costume), element.Anchor, pickerOffset);
        picker.OnDisappearing = () => element.Alive()?.HideSelectIcon();
        picker.OnAppeared = () =>
        {
            // A tap anywhere else closes it.
            var backdrop = UIManager.Instance.InstantiateHalftoneTo(picker, isTransparent: true);
            backdrop.OnClicked = CloseColorPicker;
            backdrop.Open();
        };
        picker.Open();
        element.IsSelect = true;
    }

    private void OnItemLongPress(EventRewardElement element)
    {
        CloseColorPicker();
        if (element.Costume is { } costume && !detailUI.IsAlive() && MstItemRecipe.FindByMstCostumeId(costume.Id) is { } recipe)
        {
            OpenDetailUI(recipe, element);
        }
    }

    /// <summary>Above a cell in the lower half of the screen, below one in the upper half.</summary>
    private void OpenDetailUI(MstItemRecipe recipe, EventRewardElement element)
    {
        detailUI = detailUIPrefab.InstantiateTo<ProduceDetailUI>(detailUIPrarent);
        detailUI.Initialize(recipe, null);
        var isLow = UIManager.WorldToScreenPoint(element.Anchor.Position).Y < UIManager.Instance.Camera.PixelHeight / 2f;
        detailUI.Object.LocalPosition = detailUIPrarent.ToLocal(element.Anchor.Position) + new Vector3(0, isLow ? detailDistance : -detailDistance, 0);
        if (!isLow)
        {
            detailUI.PointUp();
        }

        detailElement = element;
        element.IsSelect = true;
    }
}
