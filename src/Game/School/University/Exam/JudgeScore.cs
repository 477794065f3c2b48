using Marrowby.Engine;

namespace Marrowby;

/// <summary>All examinees in a row from the worst to the best: where ours stands, and from where on they pass.</summary>
public class JudgeScore : Component
{
    [Authored("The end of the best.")]
    private SceneObject AObject = null!;

    [Authored("The other end.")]
    private SceneObject EObject = null!;

    [Authored]
    private SceneObject passLineSprite = null!;

    [Authored]
    private SceneObject currentLineSprite = null!;

    [Authored("The band within which he stands.")]
    private Widget candidateScoreRangeSprite = null!;

    [Authored("The width of a band that is a single point.")]
    private float minMaxRankBarRange = 16;

    public void AdjustJudgePosition(UniversityEntryModel.Rank rank, int passRate)
    {
        var (from, to) = (EObject.LocalPosition.X, AObject.LocalPosition.X);
        var range = to - from;
        var width = rank.lowerPercentile == rank.upperPercentile ? minMaxRankBarRange : range * (rank.upperPercentile - rank.lowerPercentile);
        var middle = from + Math.Clamp(range * (rank.upperPercentile + rank.lowerPercentile) / 2, width / 2, Math.Max(width / 2, range - (width / 2)));
        candidateScoreRangeSprite.Size = candidateScoreRangeSprite.Size with { X = (int)width };
        Put(candidateScoreRangeSprite.Object, middle);
        Put(currentLineSprite, middle);
        Put(passLineSprite, Math.Clamp(from + (range * (100 - passRate) / 100), from, to));

        // Until the server has told his place, nothing says that he is the last.
        candidateScoreRangeSprite.Object.SetActive(rank.id != 0);
        currentLineSprite.SetActive(rank.id != 0);
    }

    private static void Put(SceneObject marker, float x) => marker.LocalPosition = marker.LocalPosition with { X = x };
}
