using Marrowby.Engine;

namespace Marrowby;

/// <summary>Which gold rush is on, what it brings, and for how long. Not seen without one.</summary>
public class BusinessFeverPanel : Component
{
    [Authored]
    private Label timeLabel = null!;

    [Authored]
    private Label magnificationLable = null!;

    [Authored]
    private SceneObject goldRush = null!;

    [Authored]
    private SceneObject superGoldRush = null!;

    private int shownSeconds = -1;

    /// <summary>May be called every frame; it writes once a second.</summary>
    public void UpdateView(IBusinessFeverModel fever)
    {
        Object.SetActive(fever.IsActive);
        if (!fever.IsActive || (fever.EndAt - GameTime.Now is var left && (int)left.TotalSeconds == shownSeconds))
        {
            return;
        }

        shownSeconds = (int)left.TotalSeconds;
        goldRush.SetActive(fever.State == BusinessFeverState.GoldRush);
        superGoldRush.SetActive(fever.State == BusinessFeverState.SuperGoldRush);
        magnificationLable.Text = BusinessTexts.Magnification(fever);
        timeLabel.Text = GameTimeHelper.GetSimpleMMSSTimeText(left);
    }
}
