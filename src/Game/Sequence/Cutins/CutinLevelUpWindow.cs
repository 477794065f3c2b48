/*
 * Announces a rise in level with what it unlocks and rewards. Initialize gathers both and keeps
 * the two levels, which IsOpened needs when the window goes. OnDisappear then either ends the
 * sequence through onFinish or first leads the camera to a newly opened place, in which case
 * onFinish waits for the end of that focus.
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

        // Starts above the old level, whose rows belong to the rise before: from 4 to 6 this
        // covers 5 and 6.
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

        // Comes after the loop, so that the rewards of several levels are obtained together.
        ObtainRewards();
        IngameController.RefreshShop();
    }

    protected override void OnDisappear()
    {
        base.OnDisappear();
        // Array.Find gives the default category when no landmark matches, so that value stands for
        // "none opened".
        if (!Game.User.InTutorial && Array.Find(landmarks, IsOpened) is var category && category != default)
        {
            FocusUnlockFacility(category);
        }
        else
        {
            onFinish?.Invoke();
        }
    }

    /// <summary>Leads the eye to a place that can be used from now on.</summary>
    private void FocusUnlockFacility(FacilityCategory facilityCategory) => IngameController.Instance!.FocusFacility(facilityCategory, () =>
    {
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, clearDrag: true);
        SceneController.Current.UnlockInput();
        onFinish?.Invoke();
    });

    /// <summary>
    /// True if the required level lies within this rise. For a place at level 6, going from 4 to 6
    /// opens it, but going from 6 to 7 does not. A place that is not found gives false.
    /// </summary>
    private bool IsOpened(FacilityCategory category) =>
        FacilityManager.Exist
        && FacilityManager.Instance.Find(facility => facility.Category == category)?.MstData is { } place
        && oldLevel < place.RequiredLevel && place.RequiredLevel <= newLevel;
}
