#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>The facilities of a town.</summary>
public class FacilityCollection : List<FacilityModel>
{
}
