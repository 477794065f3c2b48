#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A field of the wheel: one decoration or one item.</summary>
public class OprRoulettePrize
{
    public int wheelIndex;
    public int? mstDecorationFacilityId;
    public int? mstItemId;
}
