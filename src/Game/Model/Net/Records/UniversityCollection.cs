/*
 * Wraps the list of universities, which is null when the answer leaves it out.
 */
#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>The universities.</summary>
public class UniversityCollection
{
    public List<UniversityModel> universities;
}
