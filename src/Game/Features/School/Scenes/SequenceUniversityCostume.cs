/*
 * Presents the top graduate window for one university and, once that window reports back, grants
 * the male costume pattern and then the female one. Initialize must come before the flow runs,
 * because Flow reads the university stored there.
 */
using System.Collections;
using System.Numerics;
using Model;

namespace Marrowby;

/// <summary>A university gives the patterns of its robes to the best of the year.</summary>
public class SequenceUniversityCostume : SequenceBase
{
    private const float betweenPatterns = 0.5f;

    private MstUniversity mstUniversity = null!;

    public void Initialize(MstUniversity university) => mstUniversity = university;

    protected override IEnumerator Flow()
    {
        yield return Await(done => UIManager.Instance.PresentUI<TopGraduateCostumeWindow>().Initialize(mstUniversity, done));
        GrantTopCostumePattern(mstUniversity.TopMaleCostumePattern);
        yield return betweenPatterns;
        GrantTopCostumePattern(mstUniversity.TopFemaleCostumePattern);
    }

    /// <summary>
    /// A university may lack either pattern; null is skipped, so the other one is still granted.
    /// </summary>
    private static void GrantTopCostumePattern(MstItem? patternItem)
    {
        if (patternItem is not null)
        {
            var icon = IngameController.ObtainCostumePatternWithHomingIcon(patternItem, 1, Vector3.Zero);
            Util.InstantiateTo(icon.Object, ShippedContent.Templates.Find("UIEffFollow")!);
        }
    }
}
