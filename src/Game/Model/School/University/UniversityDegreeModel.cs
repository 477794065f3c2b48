#nullable disable // What an answer leaves out stays null.

using Model;

namespace Marrowby;

/// <summary>An avatar's time at a university.</summary>
public class UniversityDegreeModel
{
    public State state;
    public int mstUniversityId;
    public int universityId;

    /// <summary>1 is the top graduate.</summary>
    public int rank;

    public bool IsTop => rank == 1;

    public enum State
    {
        Undergraduate = 0,
        Graduated = 1,
        Received = 2,
    }

    /// <summary>The degree of an avatar that the client makes up; null when there is no such university.</summary>
    public static UniversityDegreeModel CreateReceived(MstUniversity.Categories category, bool isTop) =>
        Game.Mst is null || MstUniversity.FindByCategory(category) is not { } university ? null : new UniversityDegreeModel
        {
            state = State.Received,
            mstUniversityId = university.Id,
            rank = isTop ? 1 : 2,
        };

    public void Graduate() => state = State.Graduated;

    public void Receive() => state = State.Received;
}
