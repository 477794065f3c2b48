namespace Marrowby;

/// <summary>The wall of offers in a window of its own.</summary>
public class WallAdsWindow : WindowUI
{
    protected override void OnStarted()
    {
        base.OnStarted();
        SetRootUI(UIManager.Instance.GenerateUI<WallAdsView>());
    }

    protected override void WillDisappear()
    {
        base.WillDisappear();
        WallAdsView.HideWebViews(localNavigation!);
    }
}
