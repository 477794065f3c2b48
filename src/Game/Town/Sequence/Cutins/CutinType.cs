namespace Marrowby;

/// <summary>What a cut-in celebrates or regrets. People in it act by its name.</summary>
public enum CutinType
{
    Invalid = -1,
    Marry = 0,
    Marriage = 1,
    Retire = 2,
    Inheritance = 3,
    RankUp = 4,
    LevelUp = 5,
    ProposeSuccess = 6,
    ProposeFail = 7,
    AdoptedChild = 10,
    AssignOB = 11,
    GetMvp = 12,
    UniversityPass = 13,
    UniversityFail = 14,
    ActivateOceanRoute = 15,
    LevelUpCityFriendship = 16,
    ExchangePerform = 17,
    CityOrderSuccess = 18,
    CityOrderFailure = 19,
}
