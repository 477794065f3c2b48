namespace Marrowby;

/// <summary>A player's trains.</summary>
public interface IBusinessModel
{
}

/// <summary>What can be done with them.</summary>
public interface IBusinessAction
{
}

/// <inheritdoc cref="IBusinessModel"/>
public class BusinessModel(int userId) : IBusinessModel, IBusinessAction
{
    private readonly int userId = userId;
}
