using Data;

namespace Marrowby;

/// <summary>The couples from whom a family descends.</summary>
public class FamilyTreeModel : BaseModel
{
    public CoupleData[] children = [];
}
