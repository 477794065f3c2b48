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

    [Authored("The band within which the examinee stands.")]
    private Widget candidateScoreRangeSprite = null!;

    [Authored("The width of a band that is a single point.")]
    private float minMaxRankBarRange = 16;

    private UniversityEntryModel.Rank rank;

    private float PositionRange => AObject.LocalPosition.X - EObject.LocalPosition.X;

    public void AdjustJudgePosition(UniversityModel university, UniversityEntryModel entry)
    {
        rank = entry.LatestRank;
        var width = CalcBarWidth();
        candidateScoreRangeSprite.Size = candidateScoreRangeSprite.Size with { X = (int)width };
        Put(candidateScoreRangeSprite.Object, CalcCurrentLinePos(), width / 2);
        Put(currentLineSprite, CalcCurrentLinePos(), width / 2);
        Put(passLineSprite, CalcPassedLinePos(university.MstUniversity.PassRate), 0);

        // Until the server has told the place, nothing says that the examinee is the last.
        candidateScoreRangeSprite.Object.SetActive(rank.id != 0);
        currentLineSprite.SetActive(rank.id != 0);
    }

    private float CalcBarWidth() =>
        rank.lowerPercentile == rank.upperPercentile ? minMaxRankBarRange : PositionRange * (rank.upperPercentile - rank.lowerPercentile);

    private float CalcCurrentLinePos() => PositionRange * (rank.upperPercentile + rank.lowerPercentile) / 2;

    private float CalcPassedLinePos(int passRate) => PositionRange * (100 - passRate) / 100;

    /// <param name="marker">What is put there.</param>
    /// <param name="pos">How far from the worst.</param>
    /// <param name="margin">How far it stays from both ends.</param>
    private void Put(SceneObject marker, float pos, float margin) => marker.LocalPosition = marker.LocalPosition with
    {
        X = EObject.LocalPosition.X + Math.Clamp(pos, margin, Math.Max(margin, PositionRange - margin)),
    };
}
