/*
 * Hosts the lineup view as its root, and on closing also closes the mannequin panel which the view
 * may have open.
 */
namespace Marrowby;

/// <summary>What the bags may hold.</summary>
public class LuckyBagLineupWindow : WindowUI
{
    private LuckyBagLineupView? view;

    public void Initialize()
    {
        view = UIManager.Instance.GenerateUI<LuckyBagLineupView>();
        SetRootUI(view);
        view.Initialize();
    }

    public override void Close(bool animation)
    {
        base.Close(animation);
        view?.CloseMannequinPanel();
    }
}
