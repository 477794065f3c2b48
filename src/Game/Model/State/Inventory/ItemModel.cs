using Model;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>How many of an item the player owns.</summary>
public class ItemModel : BaseModel
{
    public static readonly int AmountMax = 999999999;

    public int mstItemId;
    public int amount;
    public bool isUngained;

    private MstItem? mst;

    /// <summary>The player has never had any.</summary>
    public bool IsUngained
    {
        get => isUngained;
        set => isUngained = value;
    }

    /// <summary>Null when the tables lack the item.</summary>
    public MstItem? Mst => mst ??= MstItem.FindById(mstItemId);

    public void IncreaseAmount(int v)
    {
        amount = Clamp((long)amount + v);
        isUngained = false;
    }

    public void DecreaseAmount(int v) => amount = Clamp((long)amount - v);

    public bool IsEnough(int useAmount) => amount >= useAmount;

    /// <summary>The item can still raise (or lower) something in that avatar.</summary>
    public bool IsAvailable(AvatarModel? avatar)
    {
        if (avatar is null || Mst is not { } item
            || (item.IsUsableOnlyMale && !avatar.IsMale)
            || (item.IsUsableOnlyFemale && !avatar.IsFemale))
        {
            return false;
        }

        return item.IsAbilityItem ? CanChangeAbility(item, avatar.ability)
            : item.IsSkillItem && item.IsSkillUp && avatar.skill.GetSkillLevelInType(item.SkillType) < item.LimitValue;
    }

    /// <summary>
    /// Buys missing ones. They count at once, and not any more when the server refuses. The caller takes the crystals when the
    /// promise resolves. Nothing happens when the player can't pay.
    /// </summary>
    public Promise<Unit> Vend(int requireAmount, int? mstFacilityId)
    {
        if ((long)Game.User.Crystal < (long)requireAmount * Mst!.Crystal)
        {
            return UnitPromise.Resolved;
        }

        IncreaseAmount(requireAmount);
        return Api.ItemApi.Vend(Mst, requireAmount, mstFacilityId).Fail(_ => DecreaseAmount(requireAmount));
    }

    private static int Clamp(long amount) => (int)Math.Clamp(amount, 0, AmountMax);

    private static bool CanChangeAbility(MstItem item, AvatarModel.Ability ability)
    {
        if (item.IsPersonality)
        {
            return item.Power >= 1 ? ability.Personality < item.LimitValue : ability.Personality > item.LimitValue;
        }

        return (item.IsVitality && ability.Vitality < item.LimitValue)
            || (item.IsIntelligence && ability.Intelligence < item.LimitValue)
            || (item.IsCharm && ability.Charm < item.LimitValue);
    }
}
