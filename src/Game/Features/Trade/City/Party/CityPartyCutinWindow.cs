using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>A sailor steps into the lights of a party. The window closes by itself.</summary>
public class CityPartyCutinWindow : WindowUI
{
    private const float musicFadeSeconds = 0.3f;

    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private float closeSeconds = 2.4f;

    public void Initialize(AvatarModel avatar)
    {
        avatarView.Show(avatar, AnimationRequest.Avatar.Happy("CityParty"));
        Observable.Timer(TimeSpan.FromSeconds(closeSeconds)).Subscribe(_ => Close()).AddTo(this);
    }

    protected override void OnAppear()
    {
        SoundManager.Instance.PlaySoundEvacuateBgm("se_trade_party", musicFadeSeconds);
        base.OnAppear();
    }
}
