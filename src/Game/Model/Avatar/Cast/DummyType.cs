/*
 * Lists the characters that DummyAvatarModelFactory.Create can make; member names also become
 * parts of text keys and followers' atlas names, so renaming one changes what is looked up.
 */
namespace Marrowby;

/// <summary>The characters that the client makes itself.</summary>
public enum DummyType
{
    /// <summary>
    /// Create returns null for it.
    /// </summary>
    None = 0,
    Butler = 1,
    Maid = 2,
    PhysicalTeacher = 3,
    CharmTeacher = 4,
    BrainTeacher = 5,
    AlmightyTeacher = 6,
    Knight = 7,
    Minister = 8,
    Princess = 9,
    Prince = 10,
    Queen = 11,
    King = 12,
    KnightFollower = 13,
    MinisterFollower = 14,
    PrincessFollower = 15,
    PrinceFollower = 16,
    QueenFollower = 17,
    KingFollower = 18,
    Prince2 = 19,
    Prince2Follower = 20,
    Maron = 21,
    Caron = 22,
    MaronJumbo = 23,
    CaronJumbo = 24,
    ButlerJumbo = 25,
}
