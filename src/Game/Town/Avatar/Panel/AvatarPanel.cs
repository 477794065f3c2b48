/*
 * Shows an avatar's figure, the signs of its state, and numbers that rise or fall when it gains or
 * loses something. Initialize loads the figure and then picks the signs from the model, the
 * proposals and Option, so Option has to be set before it. Changes of ability go another way: they
 * are queued, and a routine launches them one after another so that they don't cover each other.
 * The signs are optional in the template, and a missing one is passed over.
 */
using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// An avatar with the signs of what goes on in its life. Shows what it was given last; changes of the model don't show by
/// themselves.
/// </summary>
public class AvatarPanel : Component
{
    /// <summary>How far a number has faded when the next one starts.</summary>
    private const float nextEffectAt = 0.55f;

    /// <summary>
    /// Numbers that haven't started yet, in the order in which they were asked for.
    /// </summary>
    private readonly Queue<EffectRequest> requestList = new();

    [Authored("Where the avatar stands.")]
    private UIAvatarView avatarView = null!;

    [Authored("The avatar has a proposal to answer.", Optional = true)]
    private SceneObject? iconOfferOfMarrige;

    [Authored("The avatar can't decide on a proposal.", Optional = true)]
    private SceneObject? iconAgony;

    [Authored("Leads the family.", Optional = true)]
    private SceneObject? iconFamilyHead;

    [Authored(Optional = true)]
    private SceneObject? iconMarried;

    [Authored("The avatar has proposed.", Optional = true)]
    private SceneObject? iconPropose;

    [Authored("Looks for a partner.", Optional = true)]
    private LookingPartnerIcon? iconKonkatu;

    [Authored("Has retired.", Optional = true)]
    private SceneObject? iconOB;

    [Authored("The butler brings people to meet the avatar.", Optional = true)]
    private SceneObject? iconBringFriend;

    [Authored("Lies above the figure.", Optional = true)]
    private WidgetAvatarIcon? avatarIcon;

    [Authored("Shown around an avatar that has grown.", Optional = true)]
    private Prefab? growthEffect;

    private AvatarModel? avatar;
    /// <summary>
    /// Null when the caller has none to give; the three signs about proposals then stay hidden.
    /// </summary>
    private List<ProposalModel>? proposals;
    /// <summary>
    /// The number launched last, while the routine still waits for it. Request tells by it whether
    /// a routine is at work.
    /// </summary>
    private IconEffect? drawEffect;

    /// <summary>Which signs may show.</summary>
    public IconOption Option { get; set; } = IconOption.Default;

    public LoadingIcon.Type LoadingIconType
    {
        set => avatarView.LoadingIconType = value;
    }

    public UIAvatarView AvatarView => avatarView;

    public WidgetAvatarBase? Control => avatarView.Control;

    public bool IsReady => avatarView.IsReady;

    /// <summary>Without a request the figure does what the avatar is doing in the town.</summary>
    public virtual void Initialize(AvatarModel avatar, List<ProposalModel>? proposals, bool flip, AnimationRequest? animRequest)
    {
        (this.avatar, this.proposals) = (avatar, proposals);
        // Loads before the animation is chosen, since that goes to the view's Control. While there
        // is no Control, no animation is set here.
        avatarView.Load(avatar);
        avatarView.Flip = flip;
        if (animRequest is { } request)
        {
            avatarView.Control?.ChangeAnimation(request);
        }
        else
        {
            avatarView.Control?.SyncAnimation(avatar);
        }

        UpdateIcon();
    }

    /// <summary>For screens that still wait for the model.</summary>
    public void Prepare()
    {
        avatarView.PrepareLoadingIcon();
        HideIcon();
    }

    /// <summary>A helper bears the sign of the retired, whether retired or not.</summary>
    public void ShowAsOB()
    {
        // Passes over Option as well. The sign stays until the next Initialize or HideIcon.
        HideIcon();
        iconOB?.SetActive(true);
    }

    public void SetScale(float scale) => Object.LocalScale = new Vector3(scale);

    public virtual void HideIcon()
    {
        // The avatarIcon isn't among them, as it belongs to the figure and not to the state of the
        // avatar.
        foreach (var icon in (SceneObject?[])[iconOfferOfMarrige, iconAgony, iconFamilyHead, iconMarried, iconPropose, iconKonkatu?.Object, iconOB, iconBringFriend])
        {
            icon?.SetActive(false);
        }
    }

    /// <summary>Plays the change after the search for a partner was begun or given up.</summary>
    public void UpdateLookingPartnerIcon()
    {
        // Reads the model, so MarriageActivity has to be changed before the call. Option isn't
        // asked, and without an avatar the sign leaves.
        if (avatar?.MarriageActivity == true)
        {
            iconKonkatu?.PlayEnableAnimation();
        }
        else
        {
            iconKonkatu?.PlayDisableAnimation();
        }
    }

    public void ShowPowerUpEffect(string label, int amount) => Request(new EffectRequest(label, amount, true));

    public void ShowPowerDownEffect(string label, int amount) => Request(new EffectRequest(label, amount, false));

    /// <summary>Another page has been laid over this one, which ended the numbers that were rising.</summary>
    protected override void OnDisabled()
    {
        // A number left here alive would make the next Request only queue, with no routine sure to
        // take it up. Requests left in the queue would turn up late, together with the next one.
        drawEffect = null;
        requestList.Clear();
    }

    private void UpdateIcon()
    {
        // Clears the signs of the avatar shown before, since the branches below don't touch each
        // of them.
        HideIcon();
        // Retirement outweighs the rest: even a married head of the family bears only this sign,
        // or none if Option.ob is off.
        if (avatar!.retired)
        {
            iconOB?.SetActive(Option.ob);
            return;
        }

        if (avatar.IsMarried)
        {
            iconMarried?.SetActive(Option.married);
        }
        else
        {
            // Only for the unmarried, so a proposal still in the list puts no sign on a married
            // avatar.
            ShowCourtship(avatar);
        }

        iconFamilyHead?.SetActive(Option.head && avatar.IsHead);
        if (avatarIcon.IsAlive() && avatarView.Control is { } figure)
        {
            avatarIcon.SetWidgetAvatar(figure);
        }
    }

    private void ShowCourtship(AvatarModel avatar)
    {
        var isOwn = avatar.userId == Game.User.Id;
        // Proposals of another family's avatar show only if the option asks for it. An avatar
        // without an id can't be matched with a proposal.
        if (proposals is not null && avatar.id is { } id && (isOwn || Option.enableProposalIfOtherAvatar))
        {
            // A sent proposal counts in whatever state it is, while received ones are told apart:
            // Pending gives the offer sign, Hesitant the other. An avatar with one of each can
            // bear both.
            iconPropose?.SetActive(Option.proposalSent && proposals.Exists(proposal => proposal.fromAvatarId == id));
            iconOfferOfMarrige?.SetActive(Option.proposalReceived && proposals.Exists(proposal => proposal.Pending && proposal.toAvatarId == id));
            iconAgony?.SetActive(Option.proposalHesitant && proposals.Exists(proposal => proposal.Hesitant && proposal.toAvatarId == id));
        }

        // The schedules are the player's own, so they say nothing about avatars of other families.
        iconBringFriend?.SetActive(Option.bringFriend && isOwn
            && Game.User.NpcSpouseSchedules.Exists(schedule => schedule.AvatarId == avatar.id && schedule.IsVisible));
        // Only switches the sign on or off; the animated change is left to
        // UpdateLookingPartnerIcon.
        iconKonkatu?.Object.SetActive(Option.marriageActivity && avatar.MarriageActivity);
    }

    private void Request(EffectRequest request)
    {
        // Queued in either case: a routine at work takes it from there, and a new one finds it as
        // its first.
        requestList.Enqueue(request);
        if (!drawEffect.IsAlive())
        {
            StartRoutine(ShowEffects());
        }
    }

    private IEnumerator ShowEffects()
    {
        while (requestList.TryDequeue(out var request))
        {
            // Declared inside the loop, so each number has its own flag. An earlier number that is
            // still fading can't set the flag of the one after it.
            var next = false;
            // The callback returns true up to a progress of 0.55; beyond that, say at 0.6, it sets
            // the flag and returns false.
            drawEffect = ShowIconEffect(request, progress => !(next = progress > nextEffectAt));
            // Also ends when the number is gone before it got that far, or the queue would wait
            // forever.
            while (!next && drawEffect.IsAlive())
            {
                yield return null;
            }
        }

        // The last number may still be fading, but a request that comes now needn't wait for it
        // and starts a routine of its own.
        drawEffect = null;
    }

    /// <summary>The middle of the body, anywhere in the panel.</summary>
    private Vector3 GetAvatarCenterPosition() => Object.ToLocal(avatarView.Object.ToWorld(avatarView.Center));

    private IconEffect ShowIconEffect(EffectRequest request, Func<float, bool> onProgress)
    {
        // The same point is needed twice: in the panel's space for the growth effect, which
        // becomes a child of the panel, and in world space for the launcher.
        var center = GetAvatarCenterPosition();
        var start = Object.ToWorld(center);
        // A loss returns here, so the growth effect comes only with a rise.
        if (!request.IsUp)
        {
            return IconLauncher.Instance.CreateFallTextIcon(start, request.Label, request.Amount, onProgress);
        }

        if (growthEffect is not null)
        {
            growthEffect.InstantiateTo(Object).LocalPosition = center;
        }

        return IconLauncher.Instance.CreatePopTextIcon(start, request.Label, request.Amount, onProgress);
    }

    /// <summary>Which signs may show, if there is a reason for them.</summary>
    public struct IconOption
    {
        public bool head;
        public bool married;
        public bool marriageActivity;
        public bool bringFriend;
        public bool ob;
        public bool proposalSent;
        public bool proposalReceived;
        public bool proposalHesitant;

        /// <summary>Proposals also show with people of other families.</summary>
        public bool enableProposalIfOtherAvatar;

        /// <summary>
        /// Leaves proposalSent and enableProposalIfOtherAvatar off; a screen that wants them has to
        /// set them itself.
        /// </summary>
        public static IconOption Default => new()
        {
            head = true,
            married = true,
            marriageActivity = true,
            bringFriend = true,
            ob = true,
            proposalReceived = true,
            proposalHesitant = true,
        };

        /// <summary>
        /// Every flag is false, so UpdateIcon shows no sign at all.
        /// </summary>
        public static IconOption None => default;
    }

    private readonly record struct EffectRequest(string Label, int Amount, bool IsUp);
}
