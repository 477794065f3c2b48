#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>Something the server keeps under an id. New things have none until it answers.</summary>
public class BaseModel
{
    public int? id;

    public bool IsNew => id is null;

    /// <summary>Throws while the model is new.</summary>
    public int Id => id.Value;

    /// <summary>The path of an action on something the server keeps.</summary>
    public static string EntryPoint(string resourcePath, int resourceID, string action) =>
        $"{resourcePath}/{resourceID}/{action}";

    /// <summary>Throws while the model is new.</summary>
    public string EntryPoint(string resourcePath, string action) => EntryPoint(resourcePath, Id, action);
}
