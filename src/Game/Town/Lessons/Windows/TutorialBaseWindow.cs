namespace Marrowby;

/// <summary>A window of the tutorial. It is heard at once, whatever else sounds.</summary>
public class TutorialBaseWindow : WindowUI
{
    /// <summary>To the next thing that is taught.</summary>
    protected override bool LeadsOn => true;

    protected override void PlayOpenSound()
    {
        if (SoundManager.Exist)
        {
            SoundManager.Instance.PlaySoundImmediate(OpenSe);
        }
    }
}
