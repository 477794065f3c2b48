using Marrowby.Engine;

namespace Marrowby;

/// <summary>The candidates whom the butler has brought for an avatar of the family. They are paid for, so closing the window asks first.</summary>
public class ButlerBringFriendWindow : WindowUI
{
    private AvatarModel avatarModel = null!;

    public void Initialize(AvatarModel avatar, List<FianceAvatarModel> models) => this.MakeRoot<ButlerBringFriendView>().Initialize(avatarModel = avatar, models);

    protected override bool AsksBeforeClosing => true;

    public override void OnCloseButtonClicked()
    {
        if (TutorialManager.InTutorial || IsAnimating)
        {
            return;
        }

        ConfirmWindow.GenerateYesNo(Localization.Get("ButlerBringFriend.ConfirmMessage.Pass")).onOK = _ =>
            Api.AvatarFianceApi.Pass(avatarModel).WithLock().AddTo(this).Done(_ => Close());
    }
}

/// <summary>The candidates whom the butler has brought. All of them accept a proposal.</summary>
public class ButlerBringFriendView : CandidateListView
{
    private ButlerBringFriendSelectRingWindow? ringWindow;
    private bool isDecided;

    /// <summary>Newcomers first, then those of one's dreams, then the others by their kinds.</summary>
    public static List<NpcAvatarModel> SortAvatarModels(IEnumerable<NpcAvatarModel> models) =>
        [.. models.OrderBy(static model => model.IsNewComer ? -2 : model.relationship == NpcAvatarModel.Relationship.dreamboat ? -1 : (int)model.relationship)];

    /// <summary>The server has refused. If that is because another family has said yes meanwhile, that wedding follows.</summary>
    public static void TellConflict(string message, Action close) => ButlerMenuView.ReloadProposals(() => AvatarConfirmWindow.GenerateOKAsButler(message).OnDisappeared = () =>
    {
        close();
        AvatarEventChecker.Instance.CheckProposalEvent(false);
    });

    public void Initialize(AvatarModel avatar, List<FianceAvatarModel> fianceAvatars)
    {
        LeftContentsSet(avatar);
        RightContentsSet(SortAvatarModels(fianceAvatars));
    }

    protected override bool TryProposal() => !isDecided;

    protected override void OnProposalConfirmed(AvatarModel avatarModel)
    {
        if (!ringWindow.IsAlive())
        {
            ringWindow = UIManager.Instance.PresentUI<ButlerBringFriendSelectRingWindow>();
            ringWindow.onRing = OnRingSelected;
        }
    }

    private void OnRingSelected() => Api.AvatarFianceApi.Propose((FianceAvatarModel)selectedAvatar!).WithLock().AddTo(this)
        .Done(OnMarryRequestSuccsess)
        .Conflict(message => TellConflict(message, CloseNavigationUI));

    private void OnMarryRequestSuccsess(AvatarModel spouse)
    {
        isDecided = true;
        var sequence = SequenceManager.Instance.Generate<SequenceMarriageSuccess>();
        sequence.Initialize(myAvatar, spouse, selectedAvatar!.MarriageRankPoint());
        sequence.onSequenceFinish = OnMarriageCutinFinish;
        SequenceManager.Instance.StartSequence();
    }

    private void OnMarriageCutinFinish()
    {
        CloseNavigationUI();
        IngameController.PanelMission?.UpdatePanelMission(PanelMissionCategory.MarriageInBringFriend);
    }
}
