/*
 * Offers a first entry without words, then the selectable rows of the master data, and passes the
 * id of the chosen entry to onReject. Add puts the text and its id in at the same place, so an
 * index in popupList is also the index in reasons. OnUpdate follows the opening and closing of the
 * list.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Asks for the words with which to refuse a marriage proposal.</summary>
public class ProposeRejectWindow : ConfirmWindow
{
    [Authored("The words to choose from.")]
    private PopupList popupList = null!;

    [Authored("Draws the opened list.")]
    private Panel popupListPanel = null!;

    [Authored("Keeps touches from the buttons while the list is open.")]
    private SceneObject closeLockObject = null!;

    private readonly List<int?> reasons = [];
    private bool isOpenPopupList;

    /// <summary>Gets the id of the chosen words; none for a refusal without words.</summary>
    public Action<int?>? onReject;

    public override void OnOKButtonClicked()
    {
        Close();
        // A negative index, which means no choice, becomes 0, and that entry has the id null.
        onReject?.Invoke(reasons[Math.Max(popupList.Index, 0)]);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        Add(Localization.Get("ProposeRejectWindow.PullDown.Message.None"), null);
        foreach (var row in Game.Mst.ProposalRejectMessages)
        {
            if (row.IsSelectable)
            {
                Add(row.Message, row.Id);
            }
        }

        popupList.Index = 0;
        popupListPanel.Depth = MainPanel!.Depth + 1;
        closeLockObject.SetActive(false);
    }

    protected override void OnUpdate()
    {
        var isOpen = PopupList.Open is not null;
        // The lock object is touched only when the state changes.
        if (isOpen != isOpenPopupList)
        {
            isOpenPopupList = isOpen;
            closeLockObject.SetActive(isOpen);
        }
    }

    private void Add(string text, int? id)
    {
        popupList.Add(text);
        reasons.Add(id);
    }
}
