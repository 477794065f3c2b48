using R3;

namespace Marrowby;

/// <summary>The facilities of the town on the screen.</summary>
public abstract class FacilityManager : SingletonBehaviour<FacilityManager>
{
    /// <summary>Brings back what goes on in the facilities, and who works there.</summary>
    public abstract void SetupFarm();

    /// <summary>Brings the facilities back to where the player's data says they are.</summary>
    public abstract Promise<Unit> SwitchUserData(UserModel user);
}
