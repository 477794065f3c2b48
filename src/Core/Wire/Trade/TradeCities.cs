#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>The ship's standing in a city.</summary>
public class TradeShipCity
{
    public int mstCityId;

    /// <summary>Friendship level; sets the city's discount.</summary>
    public int friendshipLevel;

    public int friendshipPoint;
    public int trustPoint;

    /// <summary>The city's orders have been drawn.</summary>
    public bool orderDrawn;

    public MstCityOrder smallMstOrder;
    public MstCityOrder mediumMstOrder;
    public MstCityOrder largeMstOrder;
    public int arrivalCount;

    /// <summary>The city is open.</summary>
    public bool activated;
}

/// <summary>The city order on board.</summary>
public class TradeShipCityOrder
{
    /// <summary>The money that a failure costs, besides that for goods which don't come back.</summary>
    public int compensationMoney;

    public GameTime endAt;

    /// <summary>The order's master row.</summary>
    public MstCityOrder mstCityOrder;
}

/// <summary>How refining went.</summary>
public class TradeEnhanceResult
{
    /// <summary>One entry per enhancement tried: succeeded or not.</summary>
    public List<bool> successResults;

    /// <summary>The cargo places after the enhancement.</summary>
    public List<TradeShipProductContainer> productContainers;
}

/// <summary>A party in a city.</summary>
public class CityParty
{
    public int tradeShipId;

    /// <summary>The avatar at the party now.</summary>
    public int? currentAvatarId;

    /// <summary>Avatars that have taken part.</summary>
    public List<int> participatedAvatarIds;

    /// <summary>When the party ends.</summary>
    public GameTime? expiresAt;
}

/// <summary>What nature does by itself.</summary>
public class Ag
{
    /// <summary>The typhoons on the world map.</summary>
    public AgTyphoon[] typhoons;
}

/// <summary>A typhoon on the world map.</summary>
public class AgTyphoon
{
    public int id;

    /// <summary>The route it follows.</summary>
    public MstTyphoonRoute mstTyphoonRoute;

    /// <summary>When it starts.</summary>
    public GameTime startAt;

    /// <summary>When it ends.</summary>
    public GameTime endAt;
}
