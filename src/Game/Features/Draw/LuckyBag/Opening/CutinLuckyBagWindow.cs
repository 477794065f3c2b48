/*
 * Plays the opening of a bag as steps of an animator. Initialize fills the list of results and
 * hooks the state handler; taps then fire triggers, and the handler puts in the next costume when
 * the one before has been hidden. showedCount is the number already revealed and so also the index
 * of the next. isCutinAnimating holds taps back during a move. Once the last has been seen, or on
 * a skip, the skip state brings the close button, and OnGone sends the costumes flying.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>A bag is opened, one costume for each tap, and at last all are seen together. They are the player's when it closes.</summary>
public class CutinLuckyBagWindow : WindowUI
{
    private const int iconsInRow = 5, dearCrystal = 100;

    /// <summary>
    /// These hashes are compared with FullPathHash, so layer and state names must match the
    /// animator controller exactly.
    /// </summary>
    private static readonly int showingState = AnimatorController.HashOf("Base Layer.Showing");
    private static readonly int shownState = AnimatorController.HashOf("Base Layer.Shown");
    private static readonly int hidingState = AnimatorController.HashOf("Base Layer.Hide");
    private static readonly int skipState = AnimatorController.HashOf("Base Layer.Skip");

    [Authored]
    private Animator cutinAnimator = null!;

    [Authored]
    private SceneObject closeButton = null!;

    [Authored]
    private SceneObject skipButton = null!;

    [Authored]
    private UI2DSpriteLoader luckyBagIcon = null!;

    [Authored("The costume that has just come out.")]
    private LuckyBagResultItem revealed = null!;

    [Authored("The how manieth it is.")]
    private Label countLabel = null!;

    [Authored]
    private Grid itemParent = null!;

    [Authored]
    private Prefab resultItemPrefab = null!;

    [Authored("Between the pictures that fly to the wardrobe.")]
    private float iconSpace = 90;

    [Authored]
    private float iconScale = 1;

    [Authored, Names(NamesAttribute.Sound)]
    private string luckyBagLowTapSe = "";

    [Authored("For a dear bag."), Names(NamesAttribute.Sound)]
    private string luckyBagHiTapSe = "";

    [Authored, Names(NamesAttribute.Sound)]
    private string luckyBagAllResultSe = "";

    private List<LuckyBagResultModel> results = [];
    private int crystal;
    private int showedCount;
    private bool isCutinAnimating;
    private bool isSkipped;

    /// <summary>The list of all is filled at once; that also fetches the pictures that are shown one by one, and no tap counts until they are there.</summary>
    public void Initialize(List<LuckyBagResultModel> results, int crystal, string luckyBagImagePath)
    {
        (this.results, this.crystal) = (results, crystal);
        // Comes back when the skip state is entered, so the bag can't be closed with this button
        // before that.
        closeButton.SetActive(false);
        skipButton.SetActive(false);
        luckyBagIcon.Load(luckyBagImagePath);
        cutinAnimator.Object.NeedComponent<AnimatorEventHandler>().OnStateChanged = OnAnimationStateChanged;
        // Up to 6 results stand in one row and more are split over two: 7 gives 4 columns, 10
        // gives 5, 12 gives 6. From 13 on the limit of 6 holds and further rows follow. No results
        // still give 1 column.
        itemParent.Columns = Math.Clamp(results.Count > 6 ? (results.Count + 1) / 2 : results.Count, 1, 6);
        var pictures = results.ConvertAll(result => resultItemPrefab.InstantiateTo<LuckyBagResultItem>(itemParent.Object).Initialize(result));
        itemParent.Reposition();
        // The lock is taken only if some picture is still on its way.
        if (pictures.Exists(static picture => picture.IsPending))
        {
            Promises.AllDone(pictures).WithLock(UIManager.LockType.Normal).AddTo(this);
        }
    }

    public void OnTap()
    {
        if (isCutinAnimating || isSkipped)
        {
            return;
        }

        // With no results the first tap goes to OpenNextResult as well, which finds nothing left
        // and moves straight to the final view.
        if (showedCount == 0 && results.Count > 0)
        {
            OpenFristResult();
        }
        else
        {
            OpenNextResult();
        }
    }

    /// <summary>
    /// Reached from the skip button and from the tap after the last costume. Raising showedCount to
    /// the end keeps the state handler from putting in another costume if the animator leaves the
    /// hiding state afterwards, and isSkipped makes further taps do nothing.
    /// </summary>
    public void OnSkipAllResult()
    {
        (isSkipped, showedCount) = (true, results.Count);
        skipButton.SetActive(false);
        cutinAnimator.SetTrigger("skip");
        SoundManager.Instance.PlaySound(luckyBagAllResultSe, 1);
    }

    /// <summary>At once: of the sounds of a frame one is heard, and that would be the payment.</summary>
    protected override void PlayOpenSound() => SoundManager.Instance.PlaySoundImmediate(openSe);

    protected override void OnGone()
    {
        for (var i = 0; i < results.Count; i++)
        {
            // Lays the starting points out in rows of 5. With a spacing of 90, result 7 is in row
            // 1 at place 2, so x = 90 * (2 - 2.5) = -45 and y = 90.
            var (row, place) = Math.DivRem(i, iconsInRow);
            var start = WidgetRoot.Current!.Object.ToWorld(new Vector3(iconSpace * (place - (iconsInRow / 2f)), iconSpace * row, 0));
            IngameController.ObtainCostumeWithHomingIcon(results[i].MstCostume, results[i].MstCostumeColor, 1, start).Object.LocalScale *= iconScale;
        }
    }

    private void OpenFristResult()
    {
        // The first costume is put in before the move, because the state handler changes it only
        // after a hide.
        ChangeResultView();
        skipButton.SetActive(true);
        Move("show");
    }

    private void OpenNextResult()
    {
        if (showedCount < results.Count)
        {
            // Just hides the present costume; OnAnimationStateChanged puts the next one in.
            Move("hide");
        }
        else
        {
            OnSkipAllResult();
        }
    }

    private void Move(string trigger)
    {
        // Set here and not left to the state handler, since the trigger takes effect later and a
        // quick second tap would fire another one.
        isCutinAnimating = true;
        cutinAnimator.SetTrigger(trigger);
        // A bag of 100 crystals already sounds dear, one of 99 doesn't.
        SoundManager.Instance.PlaySound(crystal >= dearCrystal ? luckyBagHiTapSe : luckyBagLowTapSe);
    }

    private void ChangeResultView()
    {
        // The index is read before the count is raised: with 10 results the first call shows
        // results[0] and then "1 / 10". Callers must make sure that showedCount is below the
        // number of results.
        revealed.Initialize(results[showedCount++]);
        countLabel.Text = $"{showedCount} / {results.Count}";
    }

    private void OnAnimationStateChanged(AnimatorStateInfo oldState, AnimatorStateInfo currentState)
    {
        var now = currentState.FullPathHash;
        // Any other state, such as Shown, lets taps through again.
        isCutinAnimating = now == showingState || now == hidingState;
        closeButton.SetActive(now == skipState);
        // The change waits until the hiding state is left, so the old costume isn't replaced in
        // plain sight. The next state may be Showing or already Shown. The last check keeps
        // ChangeResultView within the list.
        if (oldState.FullPathHash == hidingState && (now == showingState || now == shownState) && showedCount < results.Count)
        {
            ChangeResultView();
        }
    }
}
