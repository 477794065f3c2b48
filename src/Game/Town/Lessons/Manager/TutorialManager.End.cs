using Vowline.StreamBridge;

namespace Marrowby;

// The player is free.
public partial class TutorialManager
{
    private void OnAllTutorialCompleted()
    {
        UnlockPanelMission();
        UnlockAllFieldObject();
        UnfixAvatarAge();
        user!.TutorialCompleteAll();
        if (AvatarManager.Exist)
        {
            AvatarManager.VisitedAvatars.InitializeTeacher(showMessage: true);
        }

        ConversionHelper.SendLtv(NativeConfig.ConversionPlugin.CVPOINT_ID_TUTORIAL);
        AnalyticsHelper.TrackEventTutorialComplete();
        SocialNetworkHelper.AppEventTutorialComplete();
        AttributionHelper.AppEventTutorialComplete();
        SoundManager.Instance.PlaySoundImmediate("se_etc_achievement");
        IngameController.IngamePanel?.Normal.Rank.ForceShineRankIcon();
        foreach (var feature in TownFeature.All)
        {
            feature.OnLessonsEnded();
        }
    }

    /// <summary>Missions may have been fulfilled on the way.</summary>
    private void UnlockPanelMission() => PanelMissionManager.Load().AddTo(this);
}
