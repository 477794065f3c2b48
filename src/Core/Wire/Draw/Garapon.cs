#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>The player's prize drum.</summary>
public class Garapon
{
    /// <summary>Garapon points the player holds.</summary>
    public int currentPoint;

    /// <summary>Draws played.</summary>
    public int playCount;

    /// <summary>The state of the draw.</summary>
    public GaraponGacha garaponGacha;

    /// <summary>The state of the recycling.</summary>
    public GaraponRecycle garaponRecycle;
}

/// <summary>The prize last drawn.</summary>
public class GaraponGacha
{
    public bool received;

    /// <summary>The prize drawn (a Data.OprGaraponPrize).</summary>
    public int oprGaraponPrizeId;
}

/// <summary>A draw.</summary>
public class GaraponGachaResult
{
    public int oprGaraponPrizeId;
}

/// <summary>Decorations recycled into points.</summary>
public class GaraponRecycle
{
    public bool received;

    /// <summary>Points gained by the last recycling.</summary>
    public int point;

    /// <summary>Decorations recycled.</summary>
    public int count;

    /// <summary>How well the recycling went.</summary>
    public GaraponRecycleResultType result;
}

/// <summary>A recycling.</summary>
public class GaraponRecycleResult
{
    public int point;

    /// <summary>How well the recycling went.</summary>
    public GaraponRecycleResultType resultType;

    /// <summary>Decorations recycled.</summary>
    public int count;
}

/// <summary>The drum of the current campaign.</summary>
public class OprGarapon
{
    /// <summary>The point rules.</summary>
    public OprGaraponSetting setting;

    /// <summary>Left empty: the prizes come by a request of their own.</summary>
    public List<OprGaraponPrize> prizes;

    /// <summary>Left empty: the words come by a request of their own.</summary>
    public List<OprGaraponSisterWord> sisterWords;
}

/// <summary>Price and limit of the drum's points.</summary>
public class OprGaraponSetting
{
    /// <summary>Points one draw costs.</summary>
    public int requiredGaraponPoint;

    /// <summary>The most points the player can hold.</summary>
    public int limitGaraponPoint;
}

/// <summary>A prize of the drum; the amount that is set tells its kind.</summary>
public class OprGaraponPrize
{
    public int id;
    public int money;
    public int mstItemId;
    public int itemAmount;
    public int mstDecorationFacilityId;
    public int decorationFacilityAmount;

    /// <summary>The prize's rank.</summary>
    public GaraponRarity rarity;
}

/// <summary>A line one of the two hostesses says.</summary>
public class OprGaraponSisterWord
{
    /// <summary>The screen the line belongs to.</summary>
    public GaraponSisterWordCategory category;

    /// <summary>When the line is said.</summary>
    public GaraponSisterWordType wordType;

    /// <summary>Which hostess says it.</summary>
    public GaraponSisterWordCharacterType characterType;

    public string word;

    /// <summary>The hostess's gesture with it.</summary>
    public GaraponSisterWordActionType actionType;
}
