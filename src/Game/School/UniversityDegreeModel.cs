#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>An avatar's time at a university.</summary>
public class UniversityDegreeModel
{
    public State state;
    public int mstUniversityId;
    public int universityId;

    /// <summary>1 is the top graduate.</summary>
    public int rank;

    public enum State
    {
        Undergraduate = 0,
        Graduated = 1,
        Received = 2,
    }
}
