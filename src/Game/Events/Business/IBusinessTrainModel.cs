namespace Marrowby;

/// <summary>A train that waits for the goods of its customers.</summary>
public interface IBusinessTrainModel
{
    /// <summary>In the order in which they are shown.</summary>
    IReadOnlyList<IBusinessRequestModel> Requests { get; }
}
