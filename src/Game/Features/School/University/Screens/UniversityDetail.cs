/*
 * Shows one university's name and text, and fills a row for each of the three abilities.
 * UpdateDetail does it in two passes, first what is asked and then what is gained; each pass tests
 * IsOpenToPlayer and locks the rows if it is false. The name and the description are shown in
 * either case.
 */
using Marrowby.Engine;
using Model;
using Categories = Model.MstUniversityRequirement.Categories;

namespace Marrowby;

/// <summary>What a university asks of the three abilities, and what it does to them. One that isn't open to the player keeps that to itself.</summary>
public class UniversityDetail : Component
{
    [Authored]
    private UniversityNameView universityName = null!;

    [Authored]
    private Label descriptionLabel = null!;

    [Authored]
    private UniversityAbilityRow vitalityLabel = null!;

    [Authored]
    private UniversityAbilityRow intelligenceLabel = null!;

    [Authored]
    private UniversityAbilityRow charmLabel = null!;

    public void UpdateDetail(MstUniversity mstUniversity, AvatarModel avatar)
    {
        universityName.Show(mstUniversity);
        descriptionLabel.Text = mstUniversity.Description;
        UpdateRequirements(mstUniversity, avatar);
        UpdateResult(mstUniversity);
    }

    private void UpdateRequirements(MstUniversity mstUniversity, AvatarModel avatar)
    {
        Update(vitalityLabel, Categories.Vitality);
        Update(intelligenceLabel, Categories.Intelligence);
        Update(charmLabel, Categories.Charm);

        // The lock is written out each time, because the rows are used again and would otherwise
        // keep the values of the university shown before.
        void Update(UniversityAbilityRow row, Categories ability)
        {
            if (mstUniversity.IsOpenToPlayer)
            {
                // FindRequirement may give null, which the row shows as an ability that doesn't
                // matter. Requirements of other categories, such as personality, have no row here.
                row.UpdateCondition(mstUniversity.FindRequirement(ability), avatar);
            }
            else
            {
                row.LockCondition();
            }
        }
    }

    private void UpdateResult(MstUniversity mstUniversity)
    {
        if (!mstUniversity.IsOpenToPlayer)
        {
            vitalityLabel.LockResult();
            intelligenceLabel.LockResult();
            charmLabel.LockResult();
            return;
        }

        // Each ability brings its own least and greatest change; the university goes along for the
        // limits.
        vitalityLabel.UpdateResult(mstUniversity.AppliedVitalityMin, mstUniversity.AppliedVitalityMax, mstUniversity);
        intelligenceLabel.UpdateResult(mstUniversity.AppliedIntelligenceMin, mstUniversity.AppliedIntelligenceMax, mstUniversity);
        charmLabel.UpdateResult(mstUniversity.AppliedCharmMin, mstUniversity.AppliedCharmMax, mstUniversity);
    }
}
