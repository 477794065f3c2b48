namespace Marrowby;

/// <summary>Shows what a machine has given, above everything, until it is tapped.</summary>
public abstract class PrizeResultView : HalftoneBaseUI
{
    public void OnClick()
    {
        if (!IsAnimating)
        {
            SoundManager.Instance.PlaySound("se_common_decide2");
            Close();
        }
    }

    public override void OnCloseButtonClicked() => OnClick();

    protected override void OnStarted()
    {
        base.OnStarted();
        SoundManager.Instance.PlaySoundImmediate("se_etc_roulette_get");
    }
}
