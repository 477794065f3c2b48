using Marrowby.Engine;

namespace Marrowby;

/// <summary>One of those who learn, large, with arrows to the others.</summary>
public class LearnerTurnView : AvatarSwitchBase
{
    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored]
    private LearnerMarks marks = null!;

    /// <summary>Somebody is shown: the first one, or another after an arrow.</summary>
    public Action<AvatarModel, LearnerMarks>? OnShown { get; set; }

    public Action<AvatarModel>? onDetailButton { get; set; }

    public AvatarModel Avatar => avatar;

    public override void UpdateWidget()
    {
        base.UpdateWidget();
        nameView.Initialize(avatar);
        OnShown?.Invoke(avatar, marks);
    }

    public void OnDetailButton() => onDetailButton?.Invoke(avatar);

    /// <summary>Lets the change of his concentration rise from him, or fall.</summary>
    public void ShowConcentrateEffect(int value)
    {
        var label = Localization.Get("UniversityTurnView.Concentration");
        if (value > 0)
        {
            avatarPanel.ShowPowerUpEffect(label, value);
        }
        else if (value < 0)
        {
            avatarPanel.ShowPowerDownEffect(label, value);
        }
    }
}
