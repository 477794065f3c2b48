/*
 * Shows a rise in rank and also carries it out: Initialize enlarges facilities, reloads the order
 * board and hands out rewards for each rank gained. It also works out isRankNameUp, which later
 * decides on new music and on the show in the field. After the window has gone, the tutorial goes
 * straight to onFinish; otherwise the field show, if due, is followed by the lessons, then perhaps
 * the request for a review, and at last onFinish. Each step is given the next one as its callback.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// The town has reached a new rank. Every fifth rank begins a class with a name and music of its own; then the town's large
/// buildings change before the player's eyes, too.
/// </summary>
public class CutinRankUpWindow : ProgressCutinWindow
{
    [Authored]
    private Picture oldRankSprite = null!;

    [Authored]
    private Picture oldRankStarSprite = null!;

    [Authored]
    private Picture oldRankBgSprite = null!;

    [Authored]
    private Picture newRankSprite = null!;

    [Authored]
    private Picture newRankStarSprite = null!;

    [Authored]
    private Picture newRankBgSprite = null!;

    [Authored("What the rank is called.", Optional = true)]
    private Label? rankNameLabel;

    /// <summary>
    /// Set by Initialize before UpdateSprite reads them, and read again after the window has gone.
    /// </summary>
    private int oldValue;
    private int newValue;
    private bool isLoaded;
    private bool isRankNameUp;

    public void Initialize(int oldRank, int newRank)
    {
        ReceiveSettings(CutinType.RankUp);
        (oldValue, newValue) = (oldRank, newRank);
        // Compares the classes, not the ranks: a rise within one class gives equal values and
        // leaves this false.
        isRankNameUp = MstRank.CalcRankValue(newRank) > MstRank.CalcRankValue(oldRank);
        UpdateSprite();
        // Growths are held back until all ranks have been gone through, so their icons are made
        // after those of new things.
        var growths = new List<(string Key, int Amount)>();
        // From rank 4 to 6 this takes the rows of 5 and 6; the old rank's rows are left out.
        for (var rank = oldRank + 1; rank <= newRank; rank++)
        {
            foreach (var row in MstRankupActivation.FindAllByRank(rank))
            {
                // The amount tells two kinds of rows apart: with one, something existing grows;
                // without one, something new is unlocked. An amount of 0 still counts as growth,
                // as only null is tested.
                if (row.Amount is { } amount)
                {
                    Grow(row.MstFacilityId, amount);
                    Add(growths, row.ImagePath, amount);
                }
                else
                {
                    CreateUnlockIcon(row.ImagePath, 0, true);
                }
            }

            foreach (var row in MstRankupReward.FindAllByRank(rank))
            {
                AddReward(row.mstItemId, row.amount);
            }
        }

        foreach (var (path, amount) in growths)
        {
            CreateUnlockIcon(path, amount, false);
        }

        ObtainRewards();
    }

    /// <summary>The opening has been seen: the new music can be made ready.</summary>
    public void OnAnimationEnd() => LoadNewMusic();

    /// <summary>
    /// The flag lets the load happen once per window, however many callers ask for it.
    /// </summary>
    public void LoadBgm()
    {
        if (!isLoaded)
        {
            isLoaded = true;
            SoundUtil.LoadBGMWithUserRank(newValue);
        }
    }

    protected override void OnSeen() => OnAnimationEnd();

    protected override void OnDisappear()
    {
        base.OnDisappear();
        if (TutorialManager.InTutorial)
        {
            onFinish?.Invoke();
        }
        else if (isRankNameUp && SceneContext.IsHome)
        {
            // The camera's way to the house leads past whatever was open.
            UIManager.Instance.CloseAllUI();
            IngameController.Instance!.PlayRankUpField(OpenSupplementalTutorial);
        }
        else
        {
            OpenSupplementalTutorial();
        }
    }

    private void OpenSupplementalTutorial() => TutorialManager.Instance.ShowInOrderSupplementalTutorial(
        SupplementalTutorialModel.FindAllRankUpTutorial(oldValue, newValue), OpenAskForStoreReviewDialog);

    private static void Grow(int? mstFacilityId, int amount)
    {
        // A row without a facility, or for one that has no model, changes nothing here; its icon
        // is made by Initialize all the same.
        if (mstFacilityId is not { } id || FacilityManager.Instance.FindModelByMstFacilityId(id) is not { } model)
        {
            return;
        }

        // Holds the whole facility row, not only its category. The row must exist for an id that
        // has a model.
        var category = MstFacility.FindByID(id)!;
        if (category.IsRankFacility)
        {
            // Adds to the present capacity, so rows of several ranks sum up: 2 and then 3 make it
            // 5 larger.
            model.Capacity += amount;
        }
        else if (category.Category == FacilityCategory.Board)
        {
            // The board doesn't use the amount; it is only told to reload.
            OrderBoardManager.Instance.RankUpReload();
        }
    }

    private void UpdateSprite()
    {
        oldRankSprite.SpriteName = MstRank.GetRankIconPath(oldValue);
        oldRankStarSprite.SpriteName = MstRank.GetRankStarIconPath(oldValue);
        oldRankBgSprite.SpriteName = MstRank.GetRankBgIconPath(oldValue);
        newRankSprite.SpriteName = MstRank.GetRankIconPath(newValue);
        newRankStarSprite.SpriteName = MstRank.GetRankStarIconPath(newValue);
        newRankBgSprite.SpriteName = MstRank.GetRankBgIconPath(newValue);
        // Without a row for the new rank, the label keeps the template's text.
        if (rankNameLabel.IsAlive() && MstRank.FindByRankLevel(newValue) is { } rank)
        {
            rankNameLabel.Text = MstRankDecorator.RankText(rank, false);
        }
    }

    private void LoadNewMusic()
    {
        if (isRankNameUp && !TutorialManager.InTutorial)
        {
            LoadBgm();
        }
    }

    /// <summary>Asks the player for a review of the game after reaching a certain rank.</summary>
    private void OpenAskForStoreReviewDialog()
    {
        // True only for the rise that crosses the threshold. If it were 10, 8 to 12 would count,
        // but 10 to 11 would not, so later ranks don't ask again.
        var isReached = oldValue < MstRank.ASK_FOR_STORE_REVIEW_RANK && MstRank.ASK_FOR_STORE_REVIEW_RANK <= newValue;
        if (!isReached || string.IsNullOrEmpty(OfficialSite.StoreURL))
        {
            onFinish?.Invoke();
            return;
        }

        var dialog = ConfirmWindow.Generate(
            Localization.Get("CutinRankupWindow.StoreReview.Title"),
            Localization.Get("CutinRankupWindow.StoreReview.OK"),
            Localization.Get("CutinRankupWindow.StoreReview.Cancel"));
        dialog.onOK = _ => Platform.Browser.Open(OfficialSite.StoreURL);
        // Tied to the dialog's disappearance and not to onOK, so that play goes on after a
        // refusal, too.
        dialog.OnDisappeared = () => onFinish?.Invoke();
    }
}
