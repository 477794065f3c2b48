namespace Marrowby;

/// <summary>The family whose town is shown.</summary>
public class AvatarListWindow : WindowUI
{
    /// <summary>What has come of the proposals can wait. Set it before the window starts.</summary>
    public bool EventSkip { get; set; }

    /// <summary>The house has just got more room, which is shown. Set it before the window starts.</summary>
    public bool BonusExpand { get; set; }

    protected override void OnStarted()
    {
        var view = UIManager.Instance.GenerateUI<AvatarListView>();
        SetRootUI(view);
        view.Initialize(EventSkip, BonusExpand);
    }
}
