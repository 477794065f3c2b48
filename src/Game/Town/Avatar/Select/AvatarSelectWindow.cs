using System.Numerics;
using Marrowby.Engine;
using Model;
using Tutorial;

namespace Marrowby;

/// <summary>
/// Lets the player choose who of the family does something. The first one is chosen already. An avatar that is tired of the place says so,
/// and then none is sent.
/// </summary>
public class AvatarSelectWindow : WindowUI
{
    /// <summary>Three more than the window has room for: long rows are shown through these.</summary>
    private const int cardCount = 9;

    protected readonly List<AvatarSelectItem> itemList = [];
    protected readonly List<AvatarModel> selectAvatars = [];

    private static readonly Vector2 decideHand = new(0, 26);

    [Authored("Sends those who were chosen.")]
    private SceneObject decideButton = null!;

    [Authored("What they are chosen for.")]
    private Label titleNameLabel = null!;

    [Authored("An avatar that can be chosen.")]
    private Prefab itemPrefab = null!;

    [Authored("Holds them in a row.")]
    private UIRollScrollView scrollView = null!;

    [Authored("Shown when there are several places.")]
    private SceneObject maxAvatarRoot = null!;

    [Authored("How many of them are taken.")]
    private Label maxAvatarLabel = null!;

    [Authored("Where the sign of waiting stands while the proposals come.")]
    private SceneObject loadingIcon = null!;

    [Authored("Somebody was chosen who doesn't refuse."), Names(NamesAttribute.Sound)]
    private string decideButtonSe = "se_common_decide";

    private MstFacility? facility;
    private DisplayNumType displayNumType;
    private List<AvatarModel> avatarModels = [];
    private IReadOnlyDictionary<AvatarModel, AnimationRequest>? animationDictionary;
    private int selectCountMax = 1;
    private int maxAvatar;
    private bool useProposal;

    /// <summary>Weddings that are due are held first, so that no avatar is sent that is about to leave.</summary>
    private bool checkProposal;

    /// <summary>Shows a new player how to go on.</summary>
    private Indicator? indicator;

    public enum DisplayNumType
    {
        None = 0,

        /// <summary>How much they can still take, and how well they work.</summary>
        Vitality = 1,

        Intelligence = 2,
    }

    /// <summary>Gets those who were chosen, when the window has gone, or begins to go if it <see cref="LeadsToWindow"/>. Not called when the player leaves it.</summary>
    public Action<List<AvatarModel>>? onDecide { get; set; }

    /// <summary>The choice leads out of the town: the window stands until the cover of the next scene hides it, so that nothing below it flashes up.</summary>
    public bool StaysOnDecision { get; set; }

    /// <summary>Another window, or page of the one below, follows the decision and takes the place of this one.</summary>
    public bool LeadsToWindow { get; set; }

    public bool IsSelectMax => selectAvatars.Count >= selectCountMax;

    private bool WaitsForProposals => checkProposal || useProposal;

    /// <summary>An avatar that hesitated may have said yes meanwhile: then its wedding takes the place of the choice.</summary>
    /// <param name="sortedList">In the order in which they are shown; null for all who work.</param>
    public void ReceiveSettings(string title, DisplayNumType numType, List<AvatarModel>? sortedList, MstFacility? mstFacility, int selectCount)
    {
        (facility, checkProposal) = (mstFacility, SceneContext.IsHome && Game.User.Proposals.IsMyAvatarHesitant());
        SettingsCommon(title, numType, sortedList, selectCount);
    }

    /// <summary>With signs of what goes on in the avatars' lives, as the server knows it now.</summary>
    public void ReceiveSettingsProposal(string title, DisplayNumType numType, List<AvatarModel>? sortedList, MstFacility? mstFacility, int selectCount)
    {
        (facility, checkProposal, useProposal) = (mstFacility, SceneContext.IsHome, true);
        SettingsCommon(title, numType, sortedList, selectCount);
    }

    /// <summary>Nothing that has happened to the family comes in between.</summary>
    public void ReceiveSettingsWithoutEvent(string title, DisplayNumType numType, List<AvatarModel>? sortedList, MstFacility? mstFacility, int selectCount)
    {
        facility = mstFacility;
        SettingsCommon(title, numType, sortedList, selectCount);
    }

    /// <summary>For choices without a place to be tired of.</summary>
    public void ReceiveSettingsChangeClothes(string title, DisplayNumType numType, List<AvatarModel>? sortedList, int selectCount) =>
        ReceiveSettingsWithoutEvent(title, numType, sortedList, null, selectCount);

    /// <summary>They stand still, whatever they do in the town. Called before the settings come.</summary>
    public void SetIdleAnimation(List<AvatarModel> avatars) => animationDictionary = avatars.ToDictionary(static avatar => avatar, static _ => AnimationRequest.Idle());

    private void SettingsCommon(string title, DisplayNumType numType, List<AvatarModel>? sortedList, int selectCount)
    {
        titleNameLabel.Text = title;
        displayNumType = numType;
        avatarModels = [.. sortedList ?? AvatarManager.Instance.Workers];
        selectCountMax = Math.Max(1, selectCount);
        maxAvatarRoot.SetActive(false);
        if (IsOpen && !WaitsForProposals)
        {
            GenerateItem();
        }
    }

    /// <summary>What they do while they wait to be chosen. Call it before the window opens.</summary>
    public void SetAnimationDictinary(IReadOnlyDictionary<AvatarModel, AnimationRequest> dictionary) => animationDictionary = dictionary;

    /// <summary>Shows how many of so many places are taken.</summary>
    public void SetMaxAvatar(int maxAvatar)
    {
        this.maxAvatar = maxAvatar;
        maxAvatarRoot.SetActive(true);
        ShowPlaces(Math.Max(1, selectAvatars.Count));
    }

    /// <summary>With a single place another one takes it; with several each tap chooses or lets go.</summary>
    public virtual void OnTapAvatar(AvatarSelectItem item)
    {
        if (!item.IsSelect)
        {
            if (selectCountMax == 1)
            {
                itemList.ForEach(static other => other.Select(false));
                selectAvatars.Clear();
            }

            if (!IsSelectMax)
            {
                item.Select(true);
                selectAvatars.Add(item.Avatar);
            }
        }
        else if (selectCountMax > 1)
        {
            item.Select(false);
            selectAvatars.Remove(item.Avatar);
        }

        // Who finds no place any more isn't heard either.
        item.Object.GetComponent<UIButtonSe>()!.Enabled = item.IsSelect || !IsSelectMax;
        ShowPlaces(selectAvatars.Count);
    }

    public virtual void OnDecideButton()
    {
        if (selectAvatars.Count == 0)
        {
            return;
        }

        if (!StaysOnDecision && FindBoredAvatar(selectAvatars) is { } bored)
        {
            Close();
            Complain(bored);
            return;
        }

        SoundManager.Instance.PlaySound(decideButtonSe);
        if (StaysOnDecision)
        {
            onDecide?.Invoke(selectAvatars);
        }
        else if (LeadsToWindow)
        {
            Close();
            onDecide?.Invoke(selectAvatars);
        }
        else
        {
            OnDisappeared = () => onDecide?.Invoke(selectAvatars);
            Close();
        }
    }

    protected override void WillAppear()
    {
        base.WillAppear();
        if (WaitsForProposals)
        {
            decideButton.SetActive(false);
            LoadingIcon.InstantiateTo(loadingIcon);
        }
        else if (itemList.Count == 0 && avatarModels.Count > 0)
        {
            GenerateItem();
        }
    }

    /// <summary>Shows all who can be chosen; the first one is.</summary>
    protected virtual void GenerateItem()
    {
        itemList.Clear();
        selectAvatars.Clear();
        if (TutorialManager.InTutorial)
        {
            // The first lessons are for the head of the family.
            avatarModels.MoveToTop(static avatar => avatar.IsHead);
        }

        selectAvatars.AddRange(avatarModels.Take(1));
        InitializeScrollView();
    }

    protected virtual void InitItem(AvatarSelectItem item, int avatarIndex)
    {
        var avatar = avatarModels[avatarIndex];
        var animation = animationDictionary?.TryGetValue(avatar, out var own) == true ? own
            : IsBored(avatar) ? AnimationRequest.Avatar.Tired("")
            : default(AnimationRequest?);
        item.Initialize(avatar, displayNumType, useProposal, animation);
        item.onTap = OnTapAvatar;
        item.Select(selectAvatars.Contains(avatar));
        item.IsChoosable = !TutorialManager.InTutorial || avatarIndex == 0;
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        if (WaitsForProposals)
        {
            AvatarEventChecker.Instance.ReloadProposal(_ => OnProposalsLoaded());
        }
        else
        {
            PointAtDecision();
        }
    }

    protected override void WillDisappear()
    {
        IndicatorFactory.Remove(indicator);
        base.WillDisappear();
    }

    private static void Complain(AvatarModel bored)
    {
        var window = UIManager.Instance.PresentUI<AvatarCommentWindow>();
        window.Initialize(
            bored, Localization.Get("AvatarSelectWindow.Mannerism.AvatarComment"), Localization.Get("AvatarSelectWindow.Mannerism.WindowComment"), AnimationRequest.Avatar.Tired(""));
        window.onClose = static () => TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.AvatarRebel, null, true);
    }

    /// <summary>The avatar works at a place of that kind already.</summary>
    private static bool CheckWorking(AvatarModel avatar, MstFacility kind) => AvatarManager.Avatars.FindByID(avatar.id)?.Facility?.MstData?.Id == kind.Id;

    /// <summary>An avatar that works at such a place already goes on without complaint.</summary>
    private bool IsBored(AvatarModel avatar) => facility is not null && avatar.CanBeginWork && avatar.IsStuckInARutAt(facility) && !CheckWorking(avatar, facility);

    private void InitializeScrollView()
    {
        foreach (var card in scrollView.Initialize(avatarModels.Count, itemPrefab!, cardCount))
        {
            itemList.Add(card.GetComponent<AvatarSelectItem>()!);
            InitItem(itemList[^1], itemList.Count - 1);
        }

        scrollView.onUpdateItem = OnCirculateItem;
    }

    /// <summary>A card that has left the view comes back as another avatar's.</summary>
    private void OnCirculateItem(int number, SceneObject item) => InitItem(item.GetComponent<AvatarSelectItem>()!, number);

    private AvatarModel? FindBoredAvatar(List<AvatarModel> avatars) => avatars.Find(IsBored);

    private void OnProposalsLoaded()
    {
        // The player may have left meanwhile.
        if (IsDestroyed || IsAnimating)
        {
            return;
        }

        if (checkProposal && EventCheck())
        {
            Close();
            return;
        }

        Util.DeleteAllChildren(loadingIcon);
        decideButton.SetActive(true);
        GenerateItem();
        PointAtDecision();
    }

    /// <summary>True when something has happened that is shown now.</summary>
    private bool EventCheck()
    {
        AvatarEventChecker.Instance.CheckAllEvent(false, false, null);
        var family = AvatarManager.Instance.Collection;
        avatarModels.RemoveAll(avatar => !family.ExistsAvatar(avatar));
        var scenes = SequenceManager.Instance;
        if (scenes.Empty || scenes.IsStarted)
        {
            return false;
        }

        scenes.StartSequence();
        return true;
    }

    private void PointAtDecision()
    {
        if (TutorialManager.InTutorial && itemList.Count > 0)
        {
            indicator = IndicatorFactory.GenerateForUI(decideButton, decideHand, Indicator.Direction.Down, popOnDestroy: true, Indicator.LabelType.None);
        }
    }

    /// <summary>Nobody can be sent while nobody is chosen.</summary>
    private void ShowPlaces(int chosen)
    {
        maxAvatarLabel.Text = string.Format(Localization.Get("AvatarSelectWindow.MaxAvatarText"), maxAvatar + chosen - selectCountMax, maxAvatar);
        decideButton.GetComponent<Button>()!.Enabled = chosen > 0;
    }
}
