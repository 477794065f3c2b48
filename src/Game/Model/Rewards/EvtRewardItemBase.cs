/*
 * Fills a reward cell with a name, description, amount and picture, and handles the mark on
 * costumes. The public setters find the texts and picture for their kind of reward and pass them
 * to SetElement, which first clears what the cell showed before, so one cell can be filled again
 * and again. A costume pattern needs CreateCostumeItem afterwards, because SetElement resets
 * Costume and hides the costume's place. Whether a mark can appear depends on Costume, and
 * OnUpdate takes it away once the cell has moved too far.
 */
using System.Globalization;
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Shows one thing that an event pays. A costume can be marked; the mark goes when the list moves.</summary>
public class EvtRewardItemBase : Component
{
    private const string coinNameKey = "EvtRewardItem.Coin";
    private const string crystalNameKey = "EvtRewardItem.Crystal";
    private const string itemIconName = "PresentIcon_Item";
    private const string moneyIconName = "PresentIcon_Money";
    private const string crystalIconName = "PresentIcon_Diamond";
    private const string decorationconName = "PresentIcon_DecoObject";
    private const string patternName = "PresentIcon_Costume";
    private const string moneyIconPath = "Icons/Item/Coin_0000";
    private const string crystalIconPath = "Icons/Item/Crystal_0000";

    [Authored("Pixels that it may move on the screen until its mark goes.")]
    private float autoCloseThreshold = 20;

    [Authored]
    private Label nameLabel = null!;

    [Authored("What the thing is.")]
    private Label infoLabel = null!;

    [Authored]
    private Label amountLabel = null!;

    [Authored("The kind of the thing.")]
    private Picture iconSprite = null!;

    [Authored("Marks a costume whose colours are shown.")]
    private Picture selectFrameSprite = null!;

    [Authored("The thing itself.")]
    private Picture itemSprite = null!;

    [Authored]
    private Prefab costumeIconPrefab = null!;

    [Authored("Where a costume is shown instead of the picture.")]
    private SceneObject costumeItemPos = null!;

    /// <summary>
    /// Made for the first costume pattern, then reused for later ones.
    /// </summary>
    private InventoryCostumeItem? costumeItem;
    private SpriteLoader? iconLoader;
    /// <summary>
    /// Where the cell, not the finger, was on the screen when IsSelect was last set.
    /// </summary>
    private Vector3 tapPosition;

    /// <summary>The costume whose pattern is shown; null for any other thing.</summary>
    public MstCostume? Costume { get; private set; }

    /// <summary>What bubbles point at.</summary>
    public SceneObject Anchor => itemSprite.Object;

    /// <summary>
    /// The frame's own active state is the only record of the mark. Setting true without a Costume
    /// leaves it hidden.
    /// </summary>
    public bool IsSelect
    {
        get => selectFrameSprite.Object.IsActiveSelf;
        set
        {
            tapPosition = UIManager.WorldToScreenPoint(Object.Position);
            selectFrameSprite.Object.SetActive(value && Costume is not null);
        }
    }

    public void SetDecorationIcon(int mstDecorationFacilityId, int? amount)
    {
        // An unknown facility gives empty texts and no path, so the cell shows no picture.
        var article = MstShop.FindByFacilityID(mstDecorationFacilityId);
        SetElement(article?.Name ?? "", article?.Description ?? "", article?.ImagePath, decorationconName, amount);
    }

    public void SetItemIcon(int mstItemId, int? amount)
    {
        // The item must exist, as the result is used without a null check.
        var item = MstItem.FindById(mstItemId)!;
        if (item.IsCostumePattern)
        {
            // The null path switches the flat picture off, leaving room for the costume.
            SetElement(item.Name, item.Description, null, patternName, amount);
            CreateCostumeItem(item.Id);
        }
        else
        {
            SetElement(item.Name, item.Description, item.ImagePath, itemIconName, amount);
        }
    }

    public void SetMoneyIcon(int money) => SetElement(Localization.Get(coinNameKey), "", moneyIconPath, moneyIconName, money);

    public void SetCrystalIcon(int crystal) => SetElement(Localization.Get(crystalNameKey), "", crystalIconPath, crystalIconName, crystal);

    public void SetTalismanIcon(int mstTalismanId, int? amount)
    {
        var talisman = MstTalisman.FindById(mstTalismanId)!;
        SetElement(talisman.Name, talisman.Description, talisman.ImagePath, decorationconName, amount);
    }

    public void ToggleSelectIcon() => IsSelect = !IsSelect;

    public void HideSelectIcon() => selectFrameSprite.Object.SetActive(false);

    public virtual void OnSelfClick() => ToggleSelectIcon();

    public virtual void OnSelfPressUp()
    {
    }

    public virtual void OnSelfDrag() => HideSelectIcon();

    public virtual void OnSelfLongPress() => HideSelectIcon();

    protected override void OnUpdate()
    {
        // The distance must exceed the threshold. At 20, a shift of 12 by 16 pixels is exactly 20
        // and keeps the mark; 12 by 17 is about 20.8 and hides it.
        if (IsSelect && Vector3.Distance(UIManager.WorldToScreenPoint(Object.Position), tapPosition) > autoCloseThreshold)
        {
            HideSelectIcon();
        }
    }

    private void SetElement(string name, string info, string? spritePath, string iconName, int? amount)
    {
        Costume = null;
        HideSelectIcon();
        nameLabel.Text = name;
        infoLabel.Text = info;
        // Without a description the whole label object is switched off.
        infoLabel.Object.SetActive(info.Length > 0);
        iconSprite.SpriteName = iconName;
        // Null, zero and negative amounts leave the label empty; 1500 becomes "1500", whatever the
        // player's culture.
        amountLabel.Text = amount > 0 ? amount.Value.ToString(CultureInfo.InvariantCulture) : "";
        itemSprite.Enabled = !string.IsNullOrEmpty(spritePath);
        costumeItemPos.SetActive(false);
        // The loader is made with the first picture and kept for the next ones.
        if (itemSprite.Enabled)
        {
            (iconLoader ??= new SpriteLoader(itemSprite).AddTo(this)).Load(spritePath!);
        }
    }

    private void CreateCostumeItem(int costumePatternId)
    {
        // No costume may match the pattern. Costume then stays null, so the cell can't be marked,
        // and the item below is initialized with null.
        Costume = MstCostume.FindByPatternID(costumePatternId);
        costumeItemPos.SetActive(true);
        costumeItem ??= costumeIconPrefab.InstantiateTo<InventoryCostumeItem>(costumeItemPos);
        costumeItem.Initialize(Costume is null ? null : Game.User.Costumes.FindByMstCostume(Costume));
        costumeItem.EnabledAmountLabel = false;
    }
}
