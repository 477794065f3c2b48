using Marrowby.Engine;

namespace Marrowby;

/// <summary>Leads to children who wait for a family, and tells how long the next one has to wait. It can be pressed before that, too.</summary>
public class AdoptedChildButton : Component
{
    [Authored("Shown while the family still has to wait.")]
    private SceneObject remainTimeObj = null!;

    [Authored("How long that takes.")]
    private Label remainTimeLabel = null!;

    [Authored("How much of the wait is over.")]
    private Bar remainTimeSlider = null!;

    private GameTime end;
    private int shown = -1;

    public Action? onAdopted { get; set; }

    public void UpdateView()
    {
        end = Game.User.LastAdoptedAt.AddSeconds(Game.Config.AdoptionInterval);
        remainTimeObj.SetActive(GameTime.Now < end);
    }

    public void OnButtonClicked() => onAdopted?.Invoke();

    protected override void OnUpdate()
    {
        if (!remainTimeObj.IsActiveSelf)
        {
            return;
        }

        var seconds = GameTimeHelper.SubtractSeconds(end, GameTime.Now);
        if (seconds != shown)
        {
            shown = seconds;
            remainTimeLabel.Text = GameTimeHelper.GetTimeText(Math.Max(seconds, 0));
            remainTimeSlider.Value = Math.Clamp(1 - ((float)seconds / Game.Config.AdoptionInterval), 0, 1);
            remainTimeObj.SetActive(seconds > 0);
        }
    }
}
