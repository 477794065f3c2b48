/*
 * Lists the player's letters and opens the one that is tapped. Initialize keeps the list it is
 * given, not a copy, and UpdateView rebuilds every row from it. Deleting a letter in the dialog
 * removes it from that list and draws the rows again.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The letters that have come.</summary>
public class MailboxWindow : WindowUI
{
    [Authored]
    private Grid grid = null!;

    [Authored("A letter.")]
    private Prefab mailboxItemPrefab = null!;

    [Authored]
    private SceneObject nothingMailMessageLabel = null!;

    private List<LetterModel> letterList = [];

    /// <summary>A letter has been opened.</summary>
    public Action? OnReadListener { get; set; }

    public void Initialize(List<LetterModel> models)
    {
        letterList = models;
        UpdateView();
    }

    public void UpdateView()
    {
        Util.DeleteAllChildren(grid.Object);
        nothingMailMessageLabel.SetActive(letterList.Count == 0);
        foreach (var letter in letterList)
        {
            var item = mailboxItemPrefab.InstantiateTo<MailboxItem>(grid.Object);
            item.Object.Name = letter.SendAt.ToString();
            item.Initialize(letter);
            item.OnTapListener = OnMailTap;
        }

        grid.Reposition();
    }

    public void OnMailTap(LetterModel model)
    {
        // The listener is told after the dialog is presented, because MessageDialog.Initialize
        // lowers the unread count that the mailbox reads.
        var dialog = UIManager.Instance.PresentUI<MessageDialog>(dialog => dialog.Initialize(model));
        OnReadListener?.Invoke();
        dialog.OnDeleteListener = () =>
        {
            // The letter leaves the list even if this window is gone; only the redrawing needs a
            // living window.
            letterList.Remove(model);
            if (this.IsAlive())
            {
                UpdateView();
            }
        };
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Until the letters are loaded the list is empty, and the message would wrongly say that
        // there are none.
        nothingMailMessageLabel.SetActive(false);
    }
}
