using Marrowby.Engine;

namespace Marrowby;

/// <summary>An avatar of the family in the church's list. A template for each way in which things can stand.</summary>
public class ChurchContentBase : Component
{
    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored("What the avatar does in its row.")]
    private string mood = AnimationRequest.idleTag;

    public AvatarModel avatarModel { get; private set; } = null!;

    /// <summary>The row's one button was pressed.</summary>
    public Action<ChurchContentBase, AvatarModel>? onButton { get; set; }

    public void Initialize(AvatarModel avatar)
    {
        avatarModel = avatar;
        nameView.Initialize(avatar);
        avatarPanel.Initialize(avatar, Game.User.Proposals.Received, true, new AnimationRequest(mood));
    }

    public void OnButton() => onButton?.Invoke(this, avatarModel);
}

/// <summary>The avatar has proposed, and there is no answer yet or only half a one.</summary>
public class ChurchApproaching : ChurchContentBase
{
    [Authored("Shown when the church has brought them together.")]
    private SceneObject arrangedMarriageLabel = null!;

    [Authored("Shown while the other thinks about it.")]
    private List<SceneObject> waiting = [];

    [Authored("Shown while the other hesitates.")]
    private List<SceneObject> hesitating = [];

    [Authored]
    private AvatarPanel partnerPanel = null!;

    public void Initialize(AvatarModel avatar, ProposalModel proposal)
    {
        Initialize(avatar);
        arrangedMarriageLabel.SetActive(proposal.approach == ProposalModel.Approach.Arranged);
        waiting.ForEach(part => part.SetActive(!proposal.Hesitant));
        hesitating.ForEach(part => part.SetActive(proposal.Hesitant));
        partnerPanel.Option = AvatarPanel.IconOption.Default with { proposalReceived = false, enableProposalIfOtherAvatar = true };
        partnerPanel.Initialize(proposal.toAvatar, Game.User.Proposals.Sent, false, AnimationRequest.Idle());
    }
}

/// <summary>The avatar may look for a partner, has to wait for a place, or has been refused.</summary>
public class ChurchNotApproach : ChurchContentBase
{
    [Authored("What another place costs.", Optional = true)]
    private Label? diamondLabel;

    public void Initialize(AvatarModel avatar, int? diamond)
    {
        Initialize(avatar);
        diamondLabel?.Text = diamond?.ToString() ?? "-";
    }
}
