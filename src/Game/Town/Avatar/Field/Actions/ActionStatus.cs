namespace Marrowby;

/// <summary>What a body does.</summary>
public enum ActionStatus
{
    /// <summary>None: leaves the action as it is.</summary>
    Invalid = 0,
    Wait = 1,
    Walk = 2,
    LeaveFacility = 3,
    EnterFacility = 4,
    Working = 5,
    Working2 = 6,
    Working3 = 7,
    Happy = 8,
    Sleep = 9,
    Invisible = 10,
    Totter = 11,
    Tired = 12,
    StatusCount = 13,
}

/// <summary>What several actions have in common.</summary>
public enum ActionGroup
{
    /// <summary>Goes in at a door; all further errands wait until that is over.</summary>
    EnterFacility = 0,

    /// <summary>Comes out of a door.</summary>
    LeaveFacility = 1,
    CanTap = 2,
    Working = 3,

    /// <summary>A feeling that figures in screens show as well.</summary>
    Unique = 4,
    GroupCount = 5,
}
