/*
 * Shows a rise in level, gathers the unlocks and rewards of the levels gained, and decides what
 * follows once the window has gone. Initialize keeps the old and new level, because OnDisappear
 * needs them later to find opened landmarks and lessons. From there the way leads straight to
 * onFinish during the tutorial, to a landmark by camera if one has opened, or else to the lessons;
 * onFinish is handed along as the last step.
 */
using System.Globalization;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The player has reached a new level, or several at once.</summary>
public class CutinLevelUpWindow : ProgressCutinWindow
{
    /// <summary>Places outside the town that a level opens. Of several, the first is shown.</summary>
    private static readonly FacilityCategory[] landmarks = [FacilityCategory.Mine, FacilityCategory.Mountain, FacilityCategory.Sea];

    [Authored("The level before.", Optional = true)]
    private Label? oldLvLabel;

    [Authored("The level now.")]
    private Label newLvLabel = null!;

    /// <summary>
    /// The old level is exclusive and the new one inclusive wherever this window compares them.
    /// </summary>
    private int oldLevel;
    private int newLevel;

    public void Initialize(int oldLv, int newLv)
    {
        ReceiveSettings(CutinType.LevelUp);
        (oldLevel, newLevel) = (oldLv, newLv);
        newLvLabel.Text = newLv.ToString(CultureInfo.InvariantCulture);
        if (oldLvLabel.IsAlive())
        {
            oldLvLabel.Text = oldLv.ToString(CultureInfo.InvariantCulture);
        }

        // From level 3 to 5 this goes through 4 and 5, so a jump skips no level's rows.
        for (var level = oldLv + 1; level <= newLv; level++)
        {
            foreach (var row in MstLevelupActivation.FindAllByLevel(level))
            {
                CreateUnlockIcon(row.ImagePath, row.Amount ?? 0, row.NewIcon);
            }

            foreach (var row in MstLevelupReward.FindAllByLevel(level))
            {
                AddReward(row.MstItemId, row.Amount);
            }
        }

        // Stands after the loop, when the rewards of all levels gained have been added.
        ObtainRewards();
        IngameController.RefreshShop();
    }

    protected override void OnDisappear()
    {
        base.OnDisappear();
        // Array.Find returns the enum's default value if no landmark has opened, so default means
        // none here, and landmarks must not hold a category with that value.
        if (TutorialManager.InTutorial)
        {
            onFinish?.Invoke();
        }
        else if (Array.Find(landmarks, IsOpened) is var category && category != default)
        {
            FocusUnlockFacility(category == FacilityCategory.Mine ? SupplementalTutorialModel.Categories.ActivateMine : null, category);
        }
        else
        {
            Explain(SupplementalTutorialModel.FindAllLevelUpTutorial(oldLevel, newLevel), onFinish);
        }
    }

    private static void Explain(List<SupplementalTutorialModel.Categories> lessons, Action? onEnd) =>
        TutorialManager.Instance.ShowInOrderSupplementalTutorial(lessons, onEnd);

    /// <summary>
    /// Leads the eye to a place that can be used from now on, and explains it there. Whatever else has to be said comes before.
    /// </summary>
    private void FocusUnlockFacility(SupplementalTutorialModel.Categories? supplementalTutorialCategory, FacilityCategory facilityCategory)
    {
        var lessons = SupplementalTutorialModel.FindAllLevelUpTutorial(oldLevel, newLevel);
        // Remove both asks whether the lesson is due and takes it out of the list. For the mine,
        // the other lessons come first, then the camera's visit, then ActivateMine, then onFinish.
        if (supplementalTutorialCategory is { } target && lessons.Remove(target))
        {
            Explain(lessons, () => Visit(facilityCategory, () => Explain([target], onFinish)));
        }
        else
        {
            Visit(facilityCategory, onFinish);
        }
    }

    private static void Visit(FacilityCategory facilityCategory, Action? onEnd) => IngameController.Instance!.FocusFacility(facilityCategory, () =>
    {
        // Camera and input are given back before onEnd runs; unlocking afterwards would undo a
        // lock that onEnd had taken.
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, clearDrag: true);
        SceneController.Current.UnlockInput();
        onEnd?.Invoke();
    });

    /// <summary>
    /// True only for the rise that crosses the required level: with 10 required, 9 to 10 counts and
    /// 10 to 11 doesn't. Without a manager, such a facility or its data, it is false.
    /// </summary>
    private bool IsOpened(FacilityCategory category) =>
        FacilityManager.Exist
        && FacilityManager.Instance.Find(facility => facility.Category == category)?.MstData is { } place
        && oldLevel < place.RequiredLevel && place.RequiredLevel <= newLevel;
}
