using R3;

namespace Marrowby;

/// <summary>Smaller values of the player.</summary>
public class UserSubStatusModel
{
    private readonly Data.UserSubStatus data;

    public UserSubStatusModel(Data.UserSubStatus data) => this.data = data;

    /// <summary>Shares the values of the other.</summary>
    public UserSubStatusModel(UserSubStatusModel other)
        : this(other.data)
    {
    }

    /// <summary>The family's children in the nursery can be praised.</summary>
    public bool Praisable
    {
        get => data.praisable;
        set => data.praisable = value;
    }

    public bool ExistTutor => data.existTutor;

    public bool ExistChild => data.existChild;

    public bool AppearSocialMission => data.appearSocialMission;

    public Promise<Unit> PraisableUpdate(bool changedPraisable) =>
        Api.SubStatusApi.Update(changedPraisable).Done(_ => Praisable = changedPraisable);
}
