using System.Collections;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>The town: the player's own or somebody else's.</summary>
public partial class IngameController : SceneController
{
    /// <summary>Frames a second, where the display can show them.</summary>
    private const int fps = 60;

    /// <summary>Null while another scene is shown.</summary>
    public static IngameController? Instance => Current as IngameController;

    /// <summary>The player, whose town is shown.</summary>
    public UserModel User { get; set; } = null!;

    /// <summary>The player of this device, in other towns too.</summary>
    public UserModel PlayUser => Game.User;

    /// <summary>Counts a deed towards the player's achievements. True when it has brought a new grade.</summary>
    public static bool Achieve(MstAchievement.Categories category, int amount, int? targetId = null)
    {
        var isNew = Game.User.achievementTrackers.Achieve(category, amount, targetId);
        if (isNew && SceneContext.IsHome)
        {
            SoundManager.Instance.PlaySoundImmediate("se_etc_achievement");
        }

        return isNew;
    }

    protected override void OnCreated()
    {
        Host.Current!.FrameRate = fps;
        sceneState.OnStateChanged = OnStateChanged;
        base.OnCreated();
    }

    protected override void OnSceneLoaded() => FinishSceneFlow();

    protected override void OnEscapeKeyPress()
    {
    }
}
