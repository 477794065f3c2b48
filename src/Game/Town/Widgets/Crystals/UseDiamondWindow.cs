using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// Asks the player to confirm spending crystals. The caller starts its action in <see cref="onUseCrystal"/>, and calls what it gets
/// there when the server has agreed: that takes the crystals and closes the window.
/// </summary>
public class UseDiamondWindow : ConfirmWindow
{
    [Authored("One more line.")]
    private Label noticeLabel = null!;

    [Authored("The price.")]
    private Label diamondLabel = null!;

    [Authored("Holds the lines and the picture.", Optional = true)]
    private Container? labelGrid;

    [Authored("What it is about.", Optional = true)]
    private Picture? icon;

    [Authored(Optional = true)]
    private SceneObject? commonBackground;

    [Authored(Optional = true)]
    private SceneObject? churchBackground;

    [Authored("Whom a costume fits.", Optional = true)]
    private SceneObject? genderObj;

    [Authored(Optional = true)]
    private SceneObject? maleIcon;

    [Authored(Optional = true)]
    private SceneObject? femaleIcon;

    private int needCrystal;
    private RemainingCounter? counter;
    private WindowType type;
    private bool isPriceFixed;

    /// <summary>The player agreed and has enough. Gets what takes the crystals: how many, and the place where they fall.</summary>
    public Action<Action<int, Vector3>>? onUseCrystal;

    /// <summary>The player has been to the shop because there were too few crystals.</summary>
    public Action? onChargeCrystal;

    public enum WindowType
    {
        Common = 0,
        Church = 1,
    }

    public WindowType Type
    {
        get => type;
        set
        {
            type = value;
            commonBackground?.SetActive(value == WindowType.Common);
            churchBackground?.SetActive(value == WindowType.Church);
        }
    }

    // ---- Factories

    public static UseDiamondWindow GenerateYesNo(string message, int needCrystal, string noticeMessage = "")
    {
        var window = GenerateYesNo<UseDiamondWindow>(message);
        window.Initialize(needCrystal, noticeMessage);
        return window;
    }

    /// <summary>The price falls with the time that is left.</summary>
    public static UseDiamondWindow GenerateYesNo(string message, RemainingCounter counter, string noticeMessage = "")
    {
        var window = GenerateYesNo<UseDiamondWindow>(message);
        window.Initialize(counter, noticeMessage);
        return window;
    }

    public static UseDiamondWindow Generate(string message, int needCrystal, string okString, string cancelString, string noticeMessage = "")
    {
        var window = Generate<UseDiamondWindow>(message, okString, cancelString);
        window.Initialize(needCrystal, noticeMessage);
        return window;
    }

    /// <inheritdoc cref="GenerateYesNo(string, RemainingCounter, string)"/>
    public static UseDiamondWindow Generate(
        string message, RemainingCounter counter, string okString, string cancelString, string noticeMessage = "")
    {
        var window = Generate<UseDiamondWindow>(message, okString, cancelString);
        window.Initialize(counter, noticeMessage);
        return window;
    }

    public void Initialize(int needCrystal, string noticeMessage = "") => InitializeCommon(needCrystal, noticeMessage);

    public void Initialize(RemainingCounter counter, string noticeMessage = "")
    {
        this.counter = counter;
        InitializeCommon(counter.CalculateAmountOfCrystal(), noticeMessage);
    }

    // ---- What it shows

    /// <summary>Without a picture the lines close up.</summary>
    public void SetIconActive(bool active)
    {
        if (icon.IsAlive())
        {
            icon.Object.SetActive(active);
        }
    }

    public void SetItemIcon(int mstItemId)
    {
        if (icon.IsAlive() && MstItem.FindById(mstItemId) is { } item)
        {
            new SpriteLoader(icon, SpriteLoader.LoadingType.None).Load(item.ImagePath).Done(_ => SetIconActive(true));
        }
    }

    public void SetCostumeIcon(MstCostume costume, MstCostumeColor color)
    {
        if (icon.IsAlive())
        {
            new SpriteLoader(icon, SpriteLoader.LoadingType.None).Load(costume.ThumbnailPath(color));
            SetIconActive(true);
        }
    }

    public void SetGenderIcon(AvatarModel.Gender gender)
    {
        genderObj?.SetActive(true);
        maleIcon?.SetActive(gender == AvatarModel.Gender.Male);
        femaleIcon?.SetActive(gender != AvatarModel.Gender.Male);
    }

    /// <summary>Orders the lines.</summary>
    public void SortLabelLayer(Comparison<SceneObject> comparison)
    {
        if (!labelGrid.IsAlive())
        {
            return;
        }

        var lines = labelGrid.Object.Children.ToList();
        lines.Sort(comparison);
        for (var i = 0; i < lines.Count; i++)
        {
            lines[i].SiblingIndex = i;
        }
    }

    // ---- Answers

    public override void OnOKButtonClicked()
    {
        if (onOK is not null)
        {
            Debug.LogError("Invalid onOK delegate. Instead use onUseCrystal.");
        }

        isOK = true;
        LockButtons();
        needCrystal = counter?.CalculateAmountOfCrystal() ?? needCrystal;
        CrystalSpending.TryConsumeCrystal(needCrystal, OnConsumed, OnCharged);
    }

    /// <summary>The action came to nothing: the player may answer again, and the price falls on with the time that is left.</summary>
    public void CancelUseCrystal()
    {
        // One that is closing already keeps its price.
        isPriceFixed = IsAnimating;
        UnlockButtons();
    }

    public override void Close(bool animation)
    {
        isPriceFixed |= !IsAnimating;
        base.Close(animation);
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        this.TakeAnswersWhenRead();
    }

    protected override void OnUpdate()
    {
        if (counter is null || isPriceFixed)
        {
            return;
        }

        ShowPrice(counter.CalculateAmountOfCrystal());
        if (counter.IsCompleted())
        {
            Close();
        }
    }

    private void InitializeCommon(int needCrystal, string noticeMessage)
    {
        diamondLabel.Text = "";
        ShowPrice(needCrystal);
        noticeLabel.Text = noticeMessage;
        noticeLabel.Object.SetActive(noticeMessage.Length > 0);
        SetIconActive(false);
    }

    private void ShowPrice(int price)
    {
        if (price != needCrystal || diamondLabel.Text.Length == 0)
        {
            needCrystal = price;
            diamondLabel.Text = price.ToString();
        }
    }

    private void OnConsumed(Action<int, Vector3> apply)
    {
        if (onUseCrystal is null)
        {
            return;
        }

        // The price that the player agreed to stands from now on.
        isPriceFixed = true;
        onUseCrystal((amount, position) =>
        {
            apply(amount, position);
            UnlockButtons();
            Close();
        });
    }

    private void OnCharged()
    {
        UnlockButtons();
        onChargeCrystal?.Invoke();
    }
}
