#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A costume pattern on sale in the harbour.</summary>
public class CostumePatternLineupModel : BaseModel
{
    public int mstItemId;
    public bool soldout;
}
