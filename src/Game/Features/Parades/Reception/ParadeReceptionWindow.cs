/*
 * Lists the members who may receive the current noble, best suited ones sorted by a comparer, and
 * takes the player's choice. Initialize fetches the avatars first, since grades and order depend
 * on them, and then fills the list. A choice is made on a row or in the detail window, and both go
 * through UpdateSelectMember and Decide. Decide stores the member and closes the window only if
 * the member can appease the noble.
 */
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// Lets the player choose who receives the angry noble. It sends nothing: the caller reads <see cref="DecidedMember"/> when it has gone.
/// </summary>
public class ParadeReceptionWindow : WindowUI
{
    private const int cellCount = 20;

    [Authored]
    private UIMultiColumnRollScrollView scrollView = null!;

    [Authored]
    private Prefab itemTemplate = null!;

    [Authored]
    private Button decideButton = null!;

    [Authored]
    private ParadeReceptionDetail receptionDetail = null!;

    [Authored]
    private SceneObject loadingIconRoot = null!;

    private ParadeNobleModel noble = null!;
    private ParadeMemberComparer comparer = null!;
    private List<ParadeMemberModel> availableMembers = [];
    private ParadeMemberModel? selectedMember;

    public ParadeMemberModel? DecidedMember { get; private set; }

    /// <summary>
    /// The current noble must have a reception, and noble must be set, before this is read.
    /// </summary>
    private EvtParadeReception Reception => noble.EvtParadeReception!;

    public void Initialize()
    {
        var parade = Game.User.ParadeBundle.Parade!;
        noble = parade.CurrentNoble!;
        // Off until a member is selected, because Decide relies on selectedMember not being null.
        decideButton.Enabled = false;
        receptionDetail.Initialize(Reception);
        // Butlers are left out here, as a row throws when it is given one.
        availableMembers = parade.Members.FindAll(static member => !member.IsButler);
        var loadingIcon = LoadingIcon.InstantiateTo(loadingIconRoot);
        AvatarModelPool.FetchAll(ParadeMemberModel.AvatarIds(availableMembers)).AddTo(this).Done(avatars =>
        {
            loadingIcon.Destroy();
            comparer = CreateAptitudeValues(avatars);
            // Sorted before the list is filled, because rows find their member by index.
            comparer.Sort(availableMembers, static member => member.IsManneri);
            // At most 20 cells are made: 7 members get 7 cells, 50 members get 20.
            scrollView.Initialize<ParadeReceptionItem>(availableMembers.Count, itemTemplate.gameObject!, Math.Min(availableMembers.Count, cellCount), InitForItemAtIndex);
        });
    }

    public void OnDecideButtonClick() => Decide();

    private ParadeMemberComparer CreateAptitudeValues(List<AvatarModel> avatars)
    {
        var values = new ParadeMemberComparer(noble.NobleType, [Reception], avatars);
        values.SetKey(Reception);
        return values;
    }

    private void InitForItemAtIndex(int index, ParadeReceptionItem item)
    {
        var member = availableMembers[index];
        item.Initialize(member, comparer.GradeOf(member), row => UpdateSelectMember(row.Member), OnDetail);
        // There can be fewer cells than members, so the mark is set from selectedMember whenever a
        // cell is filled, not kept from its last use.
        item.Selection = member == selectedMember;
    }

    /// <summary>Chooses the member. A bored one has to be cured first.</summary>
    private bool UpdateSelectMember(ParadeMemberModel member)
    {
        if (member.IsManneri)
        {
            ShowManneri(member);
            return false;
        }

        selectedMember = member;
        decideButton.Enabled = true;
        // Sets the mark on every existing cell, which also clears that of the member chosen
        // before.
        scrollView.Objects.Select(static cell => cell.GetComponent<ParadeReceptionItem>()!).ToList().ForEach(item => item.Selection = item.Member == member);
        return true;
    }

    private void ShowManneri(ParadeMemberModel member) =>
        UIManager.Instance.PresentUI<ParadeManneriReduceWindow>().Initialize(member, scrollView.RefleshCurrentShowIndex, ParadeManager.ShowConflict);

    private void OnDetail(ParadeReceptionItem row)
    {
        var window = UIManager.Instance.PresentUI<ParadeReceptionAvatarDetailWindow>();
        window.Initialize(Reception, row.Member, availableMembers, member =>
        {
            // Decide runs only if the choice was accepted. A bored or unsuitable member therefore
            // leaves the detail window open, and the player can go on to another.
            if (UpdateSelectMember(member) && Decide())
            {
                window.Close();
            }
        });
    }

    private bool Decide()
    {
        // Fulfilment is weighed against the noble's current anger, so the same member may do for
        // one noble and not for another.
        if (!ParadeRules.CanAppease(comparer.GetFulfillment(selectedMember!), noble.CurrentAngryLevel))
        {
            AvatarConfirmWindow.GenerateOKAsButler(Localization.Get("ReceptionWindow.CanNotAppease"));
            return false;
        }

        // Set before Close, so that whoever reacts to the closing finds the member. It stays null
        // if the window goes without a decision.
        DecidedMember = selectedMember;
        Close();
        return true;
    }
}
