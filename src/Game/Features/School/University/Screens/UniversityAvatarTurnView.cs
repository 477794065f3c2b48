using Marrowby.Engine;

namespace Marrowby;

/// <summary>An examinee, a student or an avatar that could enter. The glass tells more about it.</summary>
public class UniversityAvatarTurnView : LearnerTurnView
{
    private static string ConcentrationText => Localization.Get("UniversityTurnView.Concentration");

    public Action<AvatarModel>? onDetailButton { get; set; }

    public override void UpdateWidget()
    {
        base.UpdateWidget();
        Marks.SetUniversityIcon(avatar);
    }

    public void OnDetailButton() => onDetailButton?.Invoke(avatar);

    public void ShowConcentrateUpEffect(int value) => avatarPanel.ShowPowerUpEffect(ConcentrationText, value);

    /// <summary>The value is negative.</summary>
    public void ShowConcentrateDownEffect(int value) => avatarPanel.ShowPowerDownEffect(ConcentrationText, value);
}
