namespace Marrowby;

/// <summary>What a customer wants to be brought by train.</summary>
public interface IBusinessRequestModel
{
    int Id { get; }

    /// <summary>Null while nobody works on it.</summary>
    GameTime? EndAt { get; }
}
