/*
 * Credits rewards to the player on the client and launches the icons that show it. Gain takes a
 * reward apart and passes it to the method for its kind; those methods can also be called
 * directly, and decorations and items then take a starting point for the flight. Each of them ends
 * in SetHomingEffect, which hangs the trail on the icon.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Hands over, while a window is open, what the server has already given. Each thing is seen to fly to its counter.</summary>
public static class Presents
{
    /// <summary>
    /// The first field that is set wins, in the order decoration, item, talisman, money, crystal; a
    /// reward with none of them does nothing. Amount counts for decorations and items, and null
    /// becomes 0. Money and crystals carry their own number.
    /// </summary>
    public static void Gain(this IEvtRewardStandard reward)
    {
        if (reward.MstDecorationFacilityId is { } decoration)
        {
            GainDecoration(decoration, reward.Amount ?? 0);
        }
        else if (reward.MstItemId is { } item)
        {
            GainItem(MstItem.FindById(item)!, reward.Amount ?? 0);
        }
        else if (reward.MstTalismanId is { } talisman)
        {
            GainTalisman(MstTalisman.FindById(talisman)!);
        }
        else if (reward.Money is { } money)
        {
            GainMoney(money);
        }
        else if (reward.Crystal is { } crystal)
        {
            GainCrystal(crystal);
        }
    }

    /// <summary>Decorations go into storage, and are marked as new in the shop.</summary>
    public static void GainDecoration(int mstFacilityId, int amount, Vector3 from = default)
    {
        FacilityManager.Instance.AddPresentDecoration(mstFacilityId, amount);
        // Storage has been credited by now, so a decoration that no shop article sells is still
        // owned; it just gets no mark and no flying icon.
        if (MstShop.FindByFacilityID(mstFacilityId) is { } article)
        {
            ShopStorage.Record(article);
            IngameController.RefreshShop();
            SetHomingEffect(IconLauncher.Instance.CreateHomingDecorationIcon(from, article.ImagePath, amount));
        }
    }

    public static void GainItem(MstItem item, int amount, Vector3 from = default) => SetHomingEffect(item.IsCostumePattern
        ? IngameController.ObtainCostumePatternWithHomingIcon(item, amount, from)
        : IngameController.ObtainItemWithHomingIcon(item, amount, from));

    /// <summary>Talismans lie in the barn.</summary>
    public static void GainTalisman(MstTalisman talisman)
    {
        Game.User.ObtainTalisman(talisman.Id);
        SetHomingEffect(IconLauncher.Instance.CreateHomingTalismanIcon(default, talisman));
    }

    public static void GainMoney(int money) => SetHomingEffect(IngameController.ObtainMoneyWithHomingIcon(money, default));

    public static void GainCrystal(int crystal) => SetHomingEffect(IngameController.ObtainCrystalWithHomingIcon(crystal, default));

    /// <summary>The icon draws a trail.</summary>
    public static void SetHomingEffect(HomingIcon? icon)
    {
        // Without an icon there is nothing to hang the trail on.
        if (icon is not null)
        {
            Util.InstantiateTo<ParticleSystem>(icon.Object, ShippedContent.Templates.Find("UIEffFollow")!);
        }
    }
}
