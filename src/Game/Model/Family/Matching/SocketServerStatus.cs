namespace Marrowby;

/// <summary>The state of the server that brings players together.</summary>
public class SocketServerStatus
{
    public Code code;
    public string name = "";

    public enum Code
    {
        Available = 0,
        UnderMaintenance = 1,
        RoomCountOverLimit = 2,
        ConnectionOverLimit = 3,
        ErrorResponse = 4,
        OtherError = 5,
        CodeCount = 6,
    }
}
