/*
 * Lets the player choose a candidate and a ring, sends the proposal and generates the scene for
 * the answer. Initialize keeps the schedule and loads its candidates; InitializeForTutorial leaves
 * the schedule null, and that null later skips the expiry check and picks the tutorial's ring
 * window. The base class calls TryProposal when a candidate is picked and OnProposalConfirmed
 * after the approach window. From there the way leads to a ring window or, when the house is full,
 * to making room. OnRingSelected checks the time once more before the request goes out.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Those whom a friend has brought. One of them may be proposed to, once, with a ring that decides how sure the answer is.</summary>
public class BringFriendView : CandidateListView
{
    [Authored("Where the loading icon stands.")]
    private SceneObject loadingIconRoot = null!;

    [Authored("Shown at the number of beds when the house has grown.")]
    private Prefab expandEffect = null!;

    /// <summary>None in the first lessons.</summary>
    private NpcSpouseScheduleModel? schedule;
    private SelectRingWindow? ringWindow;
    private RetirableAvatarListWindow? retirableAvatarListWindow;

    /// <summary>Newcomers first, the others by their names.</summary>
    public static List<NpcAvatarModel> Sort(List<NpcAvatarModel> npcs) =>
    [
        .. npcs.Where(static npc => npc.IsNewComer),
        .. npcs.Where(static npc => !npc.IsNewComer).OrderBy(static npc => npc.name, StringComparer.Ordinal),
    ];

    /// <summary>The ring that the candidate can't refuse. Its price in crystals is that of the item.</summary>
    public static MstItem? GetMstRingItem(NpcAvatarModel avatar) =>
        Game.Mst.Items.Find(item => item.IsRingItem && item.Keyword == ProposalRings.KeywordFor(avatar.relationship.ToString()));

    public void Initialize(AvatarModel avatar, NpcSpouseScheduleModel schedule)
    {
        this.schedule = schedule;
        Load(avatar, schedule.Candidates().Select(Sort));
    }

    /// <summary>
    /// Not sorted, unlike the regular list: the tutorial wedding is later given the candidate's
    /// index in npcAvatars, which therefore matches the order that SpouseAvatarCandidates
    /// delivered.
    /// </summary>
    public void InitializeForTutorial(AvatarModel avatar) => Load(avatar, TutorialModel.SpouseAvatarCandidates().Select(static candidates => candidates.ToList()));

    protected override bool TryProposal()
    {
        // Only a schedule that exists and has expired stops a proposal. The pattern doesn't match
        // null, so the tutorial passes.
        if (schedule is not { IsExpired: true })
        {
            return true;
        }

        SequenceBringFriend.TellTimeIsOver(myAvatar).onClose = CloseNavigationUI;
        return false;
    }

    protected override void OnProposalConfirmed(AvatarModel avatarModel)
    {
        if (ringWindow.IsAlive())
        {
            return;
        }

        // Comes before the capacity check, so the tutorial is never interrupted by a full house.
        if (schedule is null)
        {
            OpenSelectTutorialRingWindow(selectedAvatar!);
        }
        else if (AvatarManager.Instance.IsCapacityOver)
        {
            MakeRoom();
        }
        else
        {
            OpenSelectRingWindow(selectedAvatar!, schedule);
        }
    }

    private void Load(AvatarModel avatar, Promise<List<NpcAvatarModel>> candidates)
    {
        LeftContentsSet(avatar);
        var icon = LoadingIcon.InstantiateTo(loadingIconRoot);
        // Done and Fail both take the loading icon away. On a conflict the player is told why, and
        // dismissing that message closes the navigation.
        candidates.AddTo(this).Done(RightContentsSet).Done(_ => icon.Destroy()).Fail(_ => icon.Destroy()).Conflict(TellAndClose);
    }

    /// <summary>The house grows, or an avatar has to leave it. Then the player proposes again.</summary>
    private void MakeRoom()
    {
        const string texts = "BringFriendView.MyHouseCapacityOver.";
        // An expansion is offered only if there is a next step and the player's level reaches it.
        // With a RequiredLevel of 20, level 20 is enough; level 19, or a house without a next
        // step, leads to the list of avatars that may leave.
        if (Game.User.Facilities.MyHouse is { NextExpansion: { } next } house && Game.User.Level >= next.RequiredLevel)
        {
            ConfirmAvatarCommentWindow.GenerateYesNo(Localization.Get(texts + "Expandable.ConfirmExpand"), myAvatar, Localization.Get(texts + "Expandable.AvatarMessage")).onOK = _ =>
                UIManager.Instance.PresentUI<InventoryExtensionWindow>(window => window.Initialize(house, PlayExpandAnimation, null));
        }
        else
        {
            AvatarConfirmWindow.GenerateYesNoAsButler(Localization.Get(texts + "UnExpandable.ButlerMessage")).onOK = _ => OpenRetirableAvatarList();
        }
    }

    private void PlayExpandAnimation()
    {
        expandEffect.InstantiateTo(myHouseCapacity.Object);
        UpdateCapacityLabel();
    }

    private void OpenRetirableAvatarList()
    {
        if (retirableAvatarListWindow.IsAlive())
        {
            return;
        }

        // Without the first condition the player could send away the very avatar that is about to
        // marry.
        var people = AvatarManager.Instance.Workers.FindAll(avatar => avatar != myAvatar && avatar.CanRetire && !Game.User.Proposals.Hesitant(avatar) && !Game.User.GiftedAction.IsGiftedAvatar(avatar));
        people.SortBirthday(false);
        people.HeadToFirst();
        retirableAvatarListWindow = UIManager.Instance.PresentUI<RetirableAvatarListWindow>();
        retirableAvatarListWindow.Initialize(people);
        // Somebody may have left the house by then, so the capacity is read again.
        retirableAvatarListWindow.OnDisappeared = UpdateCapacityLabel;
    }

    private void OpenSelectTutorialRingWindow(NpcAvatarModel candidate)
    {
        ringWindow = UIManager.Instance.PresentUI<SelectRingWindow>();
        // The price is only shown: onRing goes straight to the wedding scene, without a request or
        // a payment step in this class.
        ringWindow.InitializeTutorial(GetMstRingItem(candidate)!.Crystal);
        ringWindow.onRing = () => OnMarryRequestSuccsessForTutorial(candidate);
    }

    private void OpenSelectRingWindow(NpcAvatarModel candidate, NpcSpouseScheduleModel schedule)
    {
        var ring = GetMstRingItem(candidate)!;
        var owned = Game.User.Items.AmountOfItem(ring.Id);
        ringWindow = UIManager.Instance.PresentUI<SelectRingWindow>();
        // A single ring in stock makes the window offer the item; only with none does it show the
        // price in crystals.
        if (owned > 0)
        {
            ringWindow.InitializeItem(ring, owned, isParty: false);
        }
        else
        {
            ringWindow.InitializeCrystal(ring.Crystal);
        }

        // The three callbacks differ in their request and their payment. The plain ring passes
        // null, the owned ring pays 1 item, and the expensive one pays ring.Crystal. The latter
        // two ask the player first, and their payment is only handed on here, not yet made.
        ringWindow.onRing = () => OnRingSelected(schedule.Propose, candidate, null);
        ringWindow.onItemRing = apply =>
            Courtship.AskAboutRing("BringFriendView.UseItemRing.Message", ring.Name, () => OnRingSelected(schedule.ProposeWithRing, candidate, () => apply(1, Vector3.Zero)));
        ringWindow.onExpensiveRing = apply =>
            Courtship.AskAboutRing("BringFriendView.UseExpensiveRing.Message", ring.Crystal, () => OnRingSelected(schedule.ProposeWithCrystal, candidate, () => apply(ring.Crystal, Vector3.Zero)));
    }

    /// <summary>
    /// A null pay stands for the plain ring. Otherwise pay runs only when the answer has come, so a
    /// refused request or a conflict never triggers it; that it isn't null also marks the wedding
    /// as one with a better ring.
    /// </summary>
    private void OnRingSelected(Func<NpcAvatarModel, Promise<AvatarModel>> request, NpcAvatarModel candidate, Action? pay)
    {
        // Time may have run out while the ring window was open. TryProposal has then already told
        // the player, so only that window is left to close.
        if (!TryProposal())
        {
            ringWindow.Alive()?.Close();
            return;
        }

        request(candidate).WithLock().AddTo(this)
            .Done(answer =>
            {
                pay?.Invoke();
                // The answer is an avatar in either case; its IsNew flag decides between the
                // failure scene and the wedding. The payment above is made for both.
                if (answer.IsNew)
                {
                    SequenceManager.Instance.Generate<SequenceMarriageFail>().Initialize(myAvatar, answer, null);
                }
                else
                {
                    OnMarryRequestSuccsess(answer, candidate, isBetterRing: pay is not null);
                }

                Courtship.ShowOutcome(navigation);
            })
            .Conflict(message =>
            {
                // Closed first, so that no ring can be chosen behind the message.
                ringWindow.Alive()?.Close();
                TellAndClose(message);
            });
    }

    private void OnMarryRequestSuccsess(AvatarModel spouse, NpcAvatarModel candidate, bool isBetterRing)
    {
        var wedding = SequenceManager.Instance.Generate<SequenceMarriageSuccess>();
        wedding.Initialize(myAvatar, spouse, candidate.MarriageRankPoint());
        wedding.IsBetterRing = isBetterRing;
        // Without a panel mission nothing is counted.
        IngameController.PanelMission?.UpdatePanelMission(PanelMissionCategory.MarriageInBringFriend);
    }

    private void OnMarryRequestSuccsessForTutorial(NpcAvatarModel candidate)
    {
        SequenceManager.Instance.Generate<SequenceTutorialMarriageSuccess>().Initialize(myAvatar, candidate, npcAvatars.IndexOf(candidate));
        Courtship.ShowOutcome(navigation);
    }

    private void TellAndClose(string message) => ConfirmWindow.GenerateOK(message).Then(this, CloseNavigationUI);
}
