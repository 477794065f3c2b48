namespace Marrowby;

/// <summary>A window of the tutorial. It is heard at once, whatever else sounds.</summary>
public class TutorialBaseWindow : WindowUI
{
    protected override void PlayOpenSound()
    {
        if (SoundManager.Exist)
        {
            SoundManager.Instance.PlaySoundImmediate(OpenSe);
        }
    }
}
