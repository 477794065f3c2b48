namespace Marrowby;

/// <summary>A request failed. The player has been told already.</summary>
public sealed class HTTPException(HTTPErrorResponse response) : Exception
{
    public readonly HTTPErrorResponse response = response;
}
