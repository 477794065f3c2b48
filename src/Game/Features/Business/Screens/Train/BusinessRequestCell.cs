/*
 * Draws what the different kinds of place on a train have in common. A subclass sets the request
 * and calls ShowRequest, which fills in the job and its progress, then adds riders with ShowAvatar
 * or ShowHelper. While the work is displayed as going on, OnUpdate keeps the remaining amount
 * current and switches to the completed look by itself.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>One place of a train: its job, who works on it, and how far it has come.</summary>
public abstract class BusinessRequestCell : Component
{
    [Authored("Who rides.")]
    protected AvatarIconView iconView = null!;

    [Authored("The player's helper on another player's train.")]
    private AvatarIconView helperIconView = null!;

    [Authored("Tells that a rider has been chosen.")]
    protected SceneObject appointmentObj = null!;

    [Authored("Lies over a place that can't be chosen.")]
    protected SceneObject disableObject = null!;

    [Authored("All that a free place hasn't got.")]
    private SceneObject requestObj = null!;

    [Authored("What it shows instead.", Optional = true)]
    private SceneObject? emptyLabel;

    [Authored]
    private Label businessLabel = null!;

    [Authored]
    private LevelStars stars = null!;

    [Authored("How much is left to do; only while the work goes on.")]
    private BusinessRemainCategoryObjects categoryObjects = null!;

    [Authored("How many help; only while the work goes on.")]
    private SceneObject assistCountArea = null!;

    [Authored]
    private Label assistCountLabel = null!;

    [Authored]
    private SceneObject completeObj = null!;

    /// <summary>
    /// Has to be set before any of the Show methods, the update of the state or a tap, as they all
    /// read it.
    /// </summary>
    protected IBusinessRequestModel request = null!;

    public Action<IBusinessRequestModel>? onTapped;

    protected SceneObject? EmptyLabel => emptyLabel;

    protected Button Button => Object.GetComponent<Button>()!;

    public void OnTap() => onTapped?.Invoke(request);

    /// <summary>False for a free place, which has nothing more to show.</summary>
    protected bool ShowRequest()
    {
        emptyLabel?.SetActive(request.IsEmpty);
        // A request that isn't enabled keeps this part hidden, yet the method goes on, fills the
        // labels and returns true. Only an empty one ends it early.
        requestObj.SetActive(!request.IsEmpty && request.IsEnable);
        if (request.IsEmpty)
        {
            return false;
        }

        stars.SetSprites(request.Star);
        businessLabel.Text = request.EvtBusinessRequest.name ?? "";
        UpdateStateAndMemberArea();
        return true;
    }

    /// <summary>Shows the avatar, whose face tells how well the job suits.</summary>
    protected void ShowAvatar(AvatarIconView icon, AvatarModel? avatar)
    {
        icon.Object.SetActive(avatar is not null);
        // Without an avatar the icon is hidden and no animation is worked out, since
        // BusinessAssignableAvatar needs one.
        icon.Show(avatar, avatar is null ? null : new BusinessAssignableAvatar(avatar).AnimationFor(request));
    }

    protected void ShowHelper(bool mayHaveOne = true)
    {
        // A helper appears only while the work is in progress. In other states, or when the caller
        // rules one out, the null hides both the mark and the icon.
        var helper = mayHaveOne && request.IsInProgress ? BusinessAvatarAction.RiderOf(request) : null;
        appointmentObj.SetActive(helper is not null);
        ShowAvatar(helperIconView, helper);
    }

    protected override void OnUpdate()
    {
        // The active object doubles as the sign that work is being shown, so cells without it do
        // nothing per frame. UpdateStateAndMemberArea turns it off when the request is no longer
        // in progress, which also ends this check.
        if (categoryObjects.Object.IsActive)
        {
            if (request.IsCompleted)
            {
                UpdateStateAndMemberArea();
            }
            else
            {
                categoryObjects.Follow(request);
            }
        }
    }

    /// <summary>How far the work is, and how many help.</summary>
    protected void UpdateStateAndMemberArea()
    {
        assistCountArea.SetActive(request.IsInProgress);
        categoryObjects.Object.SetActive(request.IsInProgress);
        completeObj.SetActive(request.IsCompleted);
        if (request.IsInProgress)
        {
            assistCountLabel.Text = BusinessTexts.Of("BusinessRequestItem.helperCount", request.AssistMemberCount);
            // For a request that isn't another's, this may blink the word and record the state, so
            // the same change doesn't blink again.
            categoryObjects.UpdateCategory(request, animation: !request.IsOthers);
        }
    }
}
