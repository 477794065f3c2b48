using R3;

namespace Marrowby;

/// <summary>The first-run tutorial, as the server keeps it.</summary>
public static class TutorialModel
{
    /// <summary>For the wedding of a relative.</summary>
    public const int marryRankPoint = 20;

    /// <summary>For the wedding with a computer-run avatar.</summary>
    public const int marriageNpcRankPoint = 11;

    private const int candidateRank = 8;

    /// <summary>The prologue has been seen.</summary>
    public static Promise<Unit> NextState() => Api.TutorialApi.NextState();

    /// <summary>People who may found the family.</summary>
    public static Promise<AvatarModel[]> HeadAvatarCandidates(AvatarModelEnums.Gender gender) => Api.TutorialApi.HeadAvatarCandidates(gender);

    /// <summary>Founds the family around one of the last candidates, and tells who belongs to it.</summary>
    public static Promise<AvatarModel[]> CreateAvatars(int index, string userName) => Api.TutorialApi.CreateAvatars(index, userName);

    /// <summary>Fails with a conflict when the name isn't allowed.</summary>
    public static Promise<Unit> CheckNickname(string nickname) => Api.TutorialApi.CheckNickname(nickname);

    public static Promise<NpcAvatarModel[]> SpouseAvatarCandidates() => Api.TutorialApi.SpouseAvatarCandidates().Select(static candidates =>
    {
        Array.ForEach(candidates, static candidate => candidate.rankLevel = candidateRank);
        return candidates;
    });

    /// <summary>The head marries one of the last candidates.</summary>
    public static Promise<AvatarModel> CreateSpouseAvatars(int num) => Api.TutorialApi.CreateSpouseAvatars(num);

    /// <summary>The relative marries and leaves the house.</summary>
    public static Promise<Unit> AuntMarriage(AvatarModel avatar) => Api.TutorialApi.AuntMarriage(avatar);

    /// <summary>Tells the server that the whole tutorial is over. From its answer on the town gets all that the lessons held back.</summary>
    public static Promise<Unit> Done() => Api.TutorialApi.Done();
}
