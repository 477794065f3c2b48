/*
 * Lists the family members who may follow a departing head and hands the chosen one to onInherit.
 * ReceiveSettings fills the view, and each item then leads to OnInherit, which asks for
 * confirmation, or to OnDetail, which opens a page for browsing the list. Both ways end in
 * OnInheritOK, which only raises onInherit, so acting on the choice is up to the subscriber.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The head who leaves, and the candidates. The player chooses one, here or on its own page.</summary>
public class InheritSelectView : NavigationUI
{
    [Authored("The head who leaves.")]
    private AvatarPanel headPanel = null!;

    [Authored]
    private UIAvatarNameView headName = null!;

    [Authored("A candidate.")]
    private Prefab inheritAvatarItemPrefab = null!;

    [Authored("Holds them.")]
    private Grid grid = null!;

    [Authored("Moves the list.")]
    private ScrollView scrollView = null!;

    [Authored]
    private SceneObject backButton = null!;

    /// <summary>
    /// The whole list as received, including any head that gets no item, because OnDetail looks up
    /// positions in it.
    /// </summary>
    private List<AvatarModel> inheritables = [];

    /// <summary>Gets the next head.</summary>
    public Action<AvatarModel>? onInherit { get; set; }

    public void ReceiveSettings(AvatarModel head, List<AvatarModel> inheritableModels, List<ProposalModel> proposalModels, bool disableBack)
    {
        inheritables = inheritableModels;
        backButton.SetActive(!disableBack);
        headPanel.Initialize(head, null, true, null);
        headName.Initialize(head);
        for (var i = 0; i < inheritables.Count; i++)
        {
            if (!inheritables[i].IsHead)
            {
                var item = inheritAvatarItemPrefab.InstantiateTo<InheritAvatarItem>(grid.Object);
                // The padded index makes the names sort as text in list order: 0002 comes before
                // 0010, while 2 would come after 10. Skipped heads leave gaps in the numbers.
                item.Object.Name = $"{i:D4}_{item.Object.Name}";
                item.Initialize(inheritables[i], head, proposalModels);
                (item.onDetail, item.onInherit) = (OnDetail, OnInherit);
            }
        }

        grid.Reposition();
        scrollView.ResetPosition();
    }

    public void OnBackButton() => navigation?.Back(true);

    /// <summary>A choice made there isn't questioned again, because the player has seen all about the heir.</summary>
    private void OnDetail(AvatarModel avatar)
    {
        var detail = UIManager.Instance.GenerateUI<AvatarWidgetView>();
        detail.OnAppeared += detail.TakeAnswersWhenRead;
        navigation!.BaseUI!.AddChild(detail, true);
        navigation.PushUI(detail, true);
        // The index counts in this very list, so the page must get the same one and not just the
        // candidates shown.
        detail.Initialize(inheritables, inheritables.IndexOf(avatar), Localization.Get("InheritDetailView.Button"), OnInheritOK);
    }

    private void OnInherit(AvatarModel model) => ConfirmWindow.Generate(
        string.Format(Localization.Get("InheritSelectView.Comfirm"), model.name), Localization.Get("InheritSelectView.ComfirmOk"), Localization.Get("InheritSelectView.ComfirmCancel"))
        .onOK = _ => OnInheritOK(model);

    private void OnInheritOK(AvatarModel model) => onInherit?.Invoke(model);
}
