/*
 * Lists the candidates beside the child and reports the one whose proposal the player confirms. A
 * choice travels from an item, or from a candidate's detail page, to OnProposal, through the
 * confirmation dialog, and then to the window, which informs its caller and closes. The view keeps
 * the candidates sorted in one list, which serves both the items and the paging between detail
 * pages.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lets the player choose whom the gifted child marries. Closing the window chooses none.</summary>
public class GiftedProposalAvatarSelectWindow : WindowUI
{
    /// <summary>Just before the window closes.</summary>
    public Action<AvatarModel>? onSelectAvatar { get; set; }

    public void Initialize(AvatarModel gifted, AvatarCollection fiances)
    {
        var view = UIManager.Instance.GenerateUI<GiftedProposalAvatarSelectView>();
        SetRootUI(view);
        view.Initialize(gifted, fiances, OnSelectAvatar);
    }

    private void OnSelectAvatar(AvatarModel avatar)
    {
        // The caller hears of the choice before the window closes, since it reads the partner as
        // soon as the window has disappeared.
        onSelectAvatar?.Invoke(avatar);
        Close();
    }
}

/// <summary>The child that has come home, beside those of the family who could marry it, the youngest first.</summary>
public class GiftedProposalAvatarSelectView : WindowPage
{
    /// <summary>
    /// Holds only the candidates. The child's own item is authored in the scene and refreshed
    /// separately.
    /// </summary>
    private readonly List<GiftedProposalAvatarItem> items = [];

    [Authored("A candidate.")]
    private Prefab itemPrefab = null!;

    [Authored("The child.")]
    private GiftedProposalAvatarItem giftedItem = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored("Holds the candidates.")]
    private Container partners = null!;

    private AvatarModel gifted = null!;
    private List<AvatarModel> fiances = [];
    private Action<AvatarModel> onSelectAvatar = null!;

    public void Initialize(AvatarModel gifted, AvatarCollection fiances, Action<AvatarModel> onSelectAvatar)
    {
        (this.gifted, this.onSelectAvatar) = (gifted, onSelectAvatar);
        // Ages 30, 22 and 25 become 22, 25 and 30, and equal ages keep their order. OnDetailFiance
        // looks up its index in this sorted copy, so the pages follow the order on screen.
        this.fiances = [.. fiances.OrderBy(static avatar => avatar.Age)];
        giftedItem.Initialize(gifted);
        // Only the detail handler is set. The other two stay null on the child's item, so their
        // buttons would do nothing.
        giftedItem.onDetail = _ => OnDetailGifted();
        UpdateItems();
    }

    /// <summary>Shows the list anew, because the player may have revealed abilities on a candidate's page.</summary>
    protected override void WillAppear()
    {
        base.WillAppear();
        // Harmless before Initialize: the list is still empty, and the child's item has no avatar
        // to show.
        items.ForEach(static item => item.Reflesh());
        giftedItem.Reflesh();
    }

    private void UpdateItems()
    {
        // Adds without clearing, so it must run only once for each view, or the candidates would
        // appear twice.
        foreach (var avatar in fiances)
        {
            var item = itemPrefab.InstantiateTo<GiftedProposalAvatarItem>(partners.Object);
            item.Initialize(avatar);
            (item.onDetail, item.onDefaultCostume, item.onProposal) = (OnDetailFiance, OnDefaultCostume, OnProposal);
            items.Add(item);
        }

        // Done once all items are in place, so that the layout and the scroll position take
        // account of the full list.
        partners.Reposition();
        scrollView.ResetPosition();
    }

    private void OnDetailGifted() => Push(UIManager.Instance.GenerateUI<AvatarWidgetView>().Initialize(gifted));

    /// <summary>
    /// Passes the whole list and the position in it, along with OnProposal, so that the player can
    /// propose from the detail page too.
    /// </summary>
    private void OnDetailFiance(AvatarModel avatar) =>
        Push(UIManager.Instance.GenerateUI<AvatarWidgetView>().Initialize(fiances, fiances.IndexOf(avatar), Localization.Get("Common.Text.Propose"), OnProposal));

    private void OnDefaultCostume(AvatarModel avatar) => UIManager.Instance.PresentUI<AvatarDefaultCostumeWindow>().Initialize(avatar, Theme);

    /// <summary>
    /// Nothing is decided until the dialog's OK. If it is left in another way, the list stays open
    /// for another choice.
    /// </summary>
    private void OnProposal(AvatarModel avatar) => ProposeApproachWindow.Present("AvatarListProposeWindow", avatar, gifted).SetProposeView().onOK = _ => onSelectAvatar(avatar);

    private void Push(AvatarWidgetView page)
    {
        // Works only while the view sits in a navigation with a window. The page joins that window
        // before the navigation pushes it.
        navigation!.BaseUI!.AddChild(page, true);
        navigation.PushUI(page, true);
    }
}

/// <summary>A candidate, with the abilities in words or, once they are known, in numbers.</summary>
public class GiftedProposalAvatarItem : Component
{
    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored("One for each ability.")]
    private List<AvatarWidgetAbilityLabels> labels = [];

    /// <summary>
    /// Null until Initialize. The button handlers rely on it being set, whereas Reflesh checks.
    /// </summary>
    private AvatarModel? avatar;

    public Action<AvatarModel>? onDetail { get; set; }

    public Action<AvatarModel>? onDefaultCostume { get; set; }

    public Action<AvatarModel>? onProposal { get; set; }

    public void Initialize(AvatarModel avatar)
    {
        this.avatar = avatar;
        avatarView.Load(avatar);
        nameView.Initialize(avatar);
        Reflesh();
    }

    /// <summary>
    /// Reads the abilities anew from the same avatar, so the labels follow what has been revealed
    /// since the last call. Name and portrait are left alone.
    /// </summary>
    public void Reflesh()
    {
        if (avatar is not null)
        {
            labels.ForEach(label => label.UpdateAbilityLabel(avatar));
        }
    }

    public void OnDetailButton() => onDetail?.Invoke(avatar!);

    public void OnDefaultCostumeButton() => onDefaultCostume?.Invoke(avatar!);

    public void OnProposalButton() => onProposal?.Invoke(avatar!);
}
