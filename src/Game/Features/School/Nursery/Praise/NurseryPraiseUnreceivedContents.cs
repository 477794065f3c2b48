/*
 * Lists praise whose rewards wait and lets the player take a page of them at once, then loads the
 * list again.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Praise whose rewards still wait. All of a page are taken together.</summary>
public class NurseryPraiseUnreceivedContents : NurseryPraiseContents
{
    [Authored]
    private SceneObject bulkReceiveButtonObject = null!;

    protected override int FirstPage => 1;

    public void OnBulkReceiveButtonClicked()
    {
        // The button is hidden until UpdateView has stored a page, so Page is set here.
        var page = Page!;
        var window = UIManager.Instance.PresentUI<NurseryPraiseBulkRewardsWindow>();
        window.Initialize(page.PraiserIds, page.SummaryIds);
        // Reckons with one page less: 3 of 3 loads 2, 1 of 3 loads 1, and 1 of 1 stays at 1.
        window.onReceived = () => this.Alive()?.LoadPage(Math.Max(1, Math.Min(page.CurrentPage, page.TotalPages - 1)));
    }

    protected override Promise<NurseryPraisePagerModel> Index(int page) => NurseryPraiseSummaryModel.Index(received: false, page);

    protected override void LoadPage(int number)
    {
        bulkReceiveButtonObject.SetActive(false);
        base.LoadPage(number);
    }

    protected override void UpdateView(NurseryPraisePagerModel page)
    {
        base.UpdateView(page);
        bulkReceiveButtonObject.SetActive(page.Entries.Count > 0);
    }
}
