namespace Marrowby;

/// <summary>The parties of the city where the ship lies. Each level of friendship admits one guest until the next arrival.</summary>
public class CityPartyModel(Data.CityParty data)
{
    private Data.CityParty data = data;

    public CityPartyModel()
        : this(new Data.CityParty { participatedAvatarIds = [] })
    {
    }

    /// <summary>What keeps a sailor from a party.</summary>
    public enum AvatarState
    {
        Married = 0,
        AgeOverLimit = 1,
        AgeNotReach = 2,
        Participated = 3,
        DressCodeNotEnough = 4,
        None = 5,
    }

    public int TradeShipId => data.tradeShipId;

    /// <summary>Whose partners wait for an answer.</summary>
    public int? CurrentAvatarId => data.currentAvatarId;

    /// <summary>Until when they wait.</summary>
    public GameTime? ExpiresAt => data.expiresAt;

    public List<int> ParticipatedAvatarIds => data.participatedAvatarIds ??= [];

    /// <summary>A place is still free.</summary>
    public bool IsParticipated => City.FriendshipLevel > ParticipatedAvatarIds.Count;

    private static TradeShipCityModel City => Game.User.TradeShip.CurrentCity!;

    public void Update(Data.CityParty record) => data = record;

    public void CreateOrClearParticipatedAvatars() => ParticipatedAvatarIds.Clear();

    public void UpdateExpiresAt(GameTime? expiresAt) => data.expiresAt = expiresAt;

    public void ClearCurrentAvatarId() => data.currentAvatarId = null;

    public AvatarState GetAvatarState(AvatarModel avatar) =>
        avatar.IsMarried ? AvatarState.Married
        : avatar.Age > CityRules.PartyMaxAge ? AvatarState.AgeOverLimit
        : avatar.Age < CityRules.PartyMinAge ? AvatarState.AgeNotReach
        : avatar.id is { } id && ParticipatedAvatarIds.Contains(id) ? AvatarState.Participated
        : avatar.costume.Mst.Rarity < City.MstCity.DressCode ? AvatarState.DressCodeNotEnough
        : AvatarState.None;
}
