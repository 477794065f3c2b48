#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>Something the server keeps under an id. New things have none until it answers.</summary>
public class BaseModel
{
    public int? id;

    public int? Id => id;

    public bool IsNew => id is null;
}
