using Newtonsoft.Json;

namespace Marrowby;

/// <summary>A refusal with what the server says about it.</summary>
public class ApiErrorResponse : HTTPErrorResponse
{
    private readonly Info info;

    public ApiErrorResponse(HTTPErrorResponse res)
        : base(res)
    {
        if (Data is null)
        {
            return;
        }

        try
        {
            info = JsonStreamDeserializer.Read<Info?>(Data) ?? default;
        }
        catch (JsonException e)
        {
            info = new Info { message = e.Message, trace = e.StackTrace };
        }
    }

    /// <summary>The server's words; the reader's when the answer was no JSON; null when there are none.</summary>
    public string? Message => info.message;

    public string? StackTrace => info.trace;

    private struct Info
    {
        public string? message;
        public string? trace;
    }
}
