using Marrowby.Engine;

namespace Marrowby;

/// <summary>Leads back and forth through pages, which count from 1.</summary>
public class PagerItem : Component
{
    [Authored]
    private Button nextPageButton = null!;

    [Authored]
    private Button prevPageButton = null!;

    [Authored]
    private Label pageLabel = null!;

    private int currentPage;
    private int totalPage;

    /// <summary>Gets the page to show, before the buttons follow.</summary>
    public Action<int>? onPrevPage;

    /// <inheritdoc cref="onPrevPage"/>
    public Action<int>? onNextPage;

    public void Initialize(int currentPage, int totalPage)
    {
        this.currentPage = currentPage;
        this.totalPage = totalPage;
        UpdateView();
    }

    public void UpdateView()
    {
        prevPageButton.Object.SetActive(currentPage > 1);
        nextPageButton.Object.SetActive(currentPage < totalPage);
        pageLabel.Object.SetActive(totalPage != 0);
        if (totalPage != 0)
        {
            pageLabel.Text = PageText(currentPage, totalPage);
        }
    }

    public void OnPrevPageButton()
    {
        currentPage -= 1;
        onPrevPage?.Invoke(currentPage);
        UpdateView();
    }

    public void OnNextPageButton()
    {
        currentPage += 1;
        onNextPage?.Invoke(currentPage);
        UpdateView();
    }

    public void SetButtonEnable(bool flag)
    {
        prevPageButton.Enabled = flag;
        nextPageButton.Enabled = flag;
    }

    /// <summary>The last page that makes sense now, though there are more.</summary>
    public void SetNextEnable(bool flag) => nextPageButton.Enabled = flag;

    /// <summary>A pager that begins hidden is created only after it was told its pages.</summary>
    protected override void OnCreated()
    {
        if (currentPage == 0)
        {
            pageLabel.Text = PageText("-", "-");
        }
    }

    private static string PageText(object page, object pages) => string.Format(Localization.Get("Common.Pager.PageText"), page, pages);
}
