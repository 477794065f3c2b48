/*
 * Keeps one of two buttons selected and tells a listener which eye it stands for. The choice has
 * no field of its own but is read from the left button.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Chooses the eye that gets a colour.</summary>
public class DNAEyeTab : Component
{
    [Authored]
    private DNATabButton leftEyeButton = null!, rightEyeButton = null!;

    public enum DNAEyeTabType
    {
        LeftEye = 0,
        RightEye = 1,
    }

    public DNAEyeTabType CurrentDNAEyeTabType => leftEyeButton.IsSelect ? DNAEyeTabType.LeftEye : DNAEyeTabType.RightEye;

    public Action<DNAEyeTabType>? OnTabChanged { get; set; }

    public void Initialize()
    {
        leftEyeButton.onSelect = _ => OnLeftEyeClicked();
        rightEyeButton.onSelect = _ => OnRightEyeClicked();
        // Selects without going through Choose, so the listener isn't called at the start.
        EyeTabActive(isLeft: true);
    }

    public void OnLeftEyeClicked() => Choose(isLeft: true);

    public void OnRightEyeClicked() => Choose(isLeft: false);

    private void Choose(bool isLeft)
    {
        // The buttons must change first, because the value passed on is read from them.
        EyeTabActive(isLeft);
        OnTabChanged?.Invoke(CurrentDNAEyeTabType);
    }

    private void EyeTabActive(bool isLeft)
    {
        leftEyeButton.Select(isLeft);
        rightEyeButton.Select(!isLeft);
    }
}
