/*
 * Loads the candidates of a visit, lists them, and carries a proposal from the choice of a ring to
 * the marriage sequence. Initialize must come first: it stores the avatar and the schedule and
 * sends the request whose answer Show puts into the grid. OnProposal checks time and room, then
 * ties the three buttons of the ring window to Propose, each with its own request and payment.
 */
using System.Globalization;
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// A friend has brought some people to somebody of the family. He may propose to one of them, once; closing the window sends
/// them all away.
/// </summary>
public class BringFriendWindow : WindowUI
{
    [Authored("Whose friend it is.")]
    private UIAvatarView avatarView = null!;

    [Authored]
    private UIAvatarNameView avatarNameView = null!;

    [Authored("Somebody who has come.")]
    private Prefab bringFriendItemPrefab = null!;

    [Authored("Holds them.")]
    private Grid contentsGrid = null!;

    [Authored("Where the loading icon stands.")]
    private SceneObject loadingIconRoot = null!;

    private AvatarModel myAvatar = null!;
    private NpcSpouseScheduleModel schedule = null!;
    private List<NpcAvatarModel> npcAvatars = [];
    private SelectRingWindow? ringWindow;

    public void Initialize(AvatarModel avatar, NpcSpouseScheduleModel schedule)
    {
        (myAvatar, this.schedule) = (avatar, schedule);
        avatarView.Load(avatar);
        avatarView.Flip = true;
        avatarNameView.Initialize(avatar);
        LoadingIcon.InstantiateTo(loadingIconRoot);
        // A failure only removes the loading icon and leaves the window open without candidates,
        // while a conflict shows its message and closes the window on OK.
        schedule.Candidates()
            .AddTo(this)
            .Done(Show)
            .Fail(_ => Util.DeleteAllChildren(loadingIconRoot))
            .Conflict(TellAndClose);
    }

    /// <summary>Newcomers first, the others by their names.</summary>
    public static List<NpcAvatarModel> Sort(List<NpcAvatarModel> npcs) =>
    [
        .. npcs.Where(static npc => npc.relationship == NpcAvatarModel.Relationship.newComer),
        .. npcs.Where(static npc => npc.relationship != NpcAvatarModel.Relationship.newComer)
            .OrderBy(static npc => npc.name, StringComparer.Create(CultureInfo.CurrentCulture, false)),
    ];

    public override bool OnEscapeKeyPress(bool animation)
    {
        // Escape takes the way of the close button, so it can't skip the question. The key counts
        // as handled even when a running animation makes the click do nothing.
        OnCloseButtonClicked();
        return true;
    }

    public override void OnCloseButtonClicked()
    {
        if (IsAnimating)
        {
            return;
        }

        // The candidates are given up only after OK. A conflict closes the window just as success
        // does.
        AvatarConfirmWindow.GenerateYesNoAsButler(Localization.Get("BringFriendWindow.ConfirmCloseDialog.Message")).onOK = _ =>
            schedule.IgnoreCandidates().WithLock().AddTo(this).Done(_ => Close()).Conflict(_ => Close());
    }

    private void Show(List<NpcAvatarModel> candidates)
    {
        Util.DeleteAllChildren(loadingIconRoot);
        // Kept in the order shown, because OnDetail takes its index from this list.
        npcAvatars = Sort(candidates);
        for (var i = 0; i < npcAvatars.Count; i++)
        {
            var item = bringFriendItemPrefab.InstantiateTo<BringFriendItem>(contentsGrid.Object);
            // Padding to four digits keeps the names in list order when compared as text: 0002_
            // comes before 0010_, whereas 10_ would come before 2_.
            item.Object.Name = $"{i:D4}_{item.Object.Name}";
            item.Initialize(npcAvatars[i]);
            item.onProposal = OnProposal;
            item.onDetailButton = OnDetail;
        }

        contentsGrid.Reposition();
    }

    private void OnDetail(NpcAvatarModel candidate) => AvatarWindow.Present(view =>
    {
        // The detail window gets a copy of the list, opened at the tapped candidate.
        view.Initialize([.. npcAvatars], npcAvatars.IndexOf(candidate));
        view.AbilityWidget.ClarifyingAvatar = myAvatar;
    });

    private void OnProposal(NpcAvatarModel candidate)
    {
        if (IsTooLate() || ringWindow.IsAlive())
        {
            return;
        }

        // With a full house no ring window opens and no request is sent.
        if (AvatarManager.Instance.IsCapacityOver)
        {
            MakeRoom();
            return;
        }

        // The better ring depends on the candidate: the name of his relationship, such as
        // charming, gives the keyword to look for. A match must exist, since the ring window reads
        // its id at once.
        var ring = Game.Mst.Items.Find(item => item.IsRingItem && item.Keyword == ProposalRings.KeywordFor(candidate.relationship.ToString()))!;
        ringWindow = UIManager.Instance.PresentUI<SelectRingWindow>();
        ringWindow.Initialize(myAvatar, candidate, ring);
        // The plain ring has nothing to pay and asks no further question.
        ringWindow.onRing = () => Propose(schedule.Propose, candidate, null);
        ringWindow.onItemRing = () => Ask("BringFriendView.UseItemRing.Message", ring.Name, () =>
            Propose(schedule.ProposeWithRing, candidate, () => Game.User.Items.UseItem(ring.Id, 1)));
        // The apply callback is held back until the proposal request is done, so a conflict leaves
        // it uncalled.
        ringWindow.onExpensiveRing = () => CrystalSpending.TryConsumeCrystal(ring.Crystal, apply => Ask("BringFriendView.UseExpensiveRing.Message", ring.Crystal, () =>
            Propose(schedule.ProposeWithCrystal, candidate, () => apply(ring.Crystal, Vector3.Zero))), null);
    }

    private static void Ask(string question, object about, Action onYes) =>
        ConfirmWindow.GenerateYesNo(string.Format(Localization.Get(question), about)).onOK = _ => onYes();

    /// <summary>The house is full. It grows, or somebody has to leave it first.</summary>
    private static void MakeRoom()
    {
        // Growing is offered only if a next step exists and the player has its level; if that is
        // 10, a player at 9 just gets the message.
        if (Game.User.Facilities.MyHouse is { NextExpansion: { } next } house && Game.User.Level >= next.RequiredLevel)
        {
            AvatarConfirmWindow.GenerateYesNoAsButler(Localization.Get("BringFriendView.MyHouseCapacityOver.Expandable.ConfirmExpand")).onOK = _ =>
                UIManager.Instance.PresentUI<InventoryExtensionWindow>(window => window.Initialize(house, null, null));
        }
        else
        {
            AvatarConfirmWindow.GenerateOKAsButler(Localization.Get("BringFriendView.MyHouseCapacityOver.UnExpandable.ButlerMessage"));
        }
    }

    private void Propose(Func<NpcAvatarModel, Promise<AvatarModel>> request, NpcAvatarModel candidate, Action? pay)
    {
        // Checked again because the visit may have run out while the player was choosing a ring or
        // answering.
        if (IsTooLate())
        {
            return;
        }

        request(candidate)
            .WithLock()
            .AddTo(this)
            .Done(answer =>
            {
                // Done means that the request went through, not that the answer was yes, so a
                // refused proposal is paid for too.
                pay?.Invoke();
                ringWindow?.Close();
                // An answer without an id is a refusal.
                if (answer.id is null)
                {
                    SequenceManager.Instance.Generate<SequenceMarriageFail>().Initialize(myAvatar, candidate, null);
                }
                else
                {
                    SequenceManager.Instance.Generate<SequenceMarriageSuccess>().Initialize(myAvatar, answer, candidate.MarriageRankPoint());
                }

                SequenceManager.Instance.StartSequence();
                Close();
            })
            .Conflict(message =>
            {
                ringWindow?.Close();
                TellAndClose(message);
            });
    }

    private bool IsTooLate()
    {
        // More than a test: it also tells the player, and closing that notice closes this window,
        // so callers need only return.
        if (schedule.IsExpired)
        {
            SequenceBringFriend.TellTimeIsOver(myAvatar).onClose = () => Close();
        }

        return schedule.IsExpired;
    }

    private void TellAndClose(string message) => ConfirmWindow.GenerateOK(message).onOK = _ => Close();
}
