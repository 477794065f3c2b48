using System.Collections;
using Marrowby.Engine;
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
        var told = user!.TutorialCompleteAll();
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

        IngameController.Instance?.StartRoutine(OpenWholeTown(IngameController.Instance, told));
    }

    /// <summary>
    /// Loads the town anew as soon as the player has closed the last window of the lessons: the server has held back friends, visitors,
    /// letters, orders and the gift of the day until now. The butler says so first, because the town goes from sight for a moment.
    /// </summary>
    private static IEnumerator OpenWholeTown(IngameController town, Promise<R3.Unit> told)
    {
        yield return told.AsYield();
        yield return new WaitUntil(static () => UIManager.Instance.UICount == 0);

        // From the last window to the butler; but a player who carries something out of the shop needs the town.
        using var dusk = IngameController.CurrentState is IngameController.SceneState.State.UI ? UIManager.Instance.Dusk.Hold("the end of the lessons") : null;
        while (!IngameController.IsNormalState || IsSomethingPlaying)
        {
            yield return null;
        }

        ButlerMessagePopup.Generate(Localization.Get("Tutorial.Finish.4"), town.RestartAndReload);
    }

    /// <summary>Missions may have been fulfilled on the way.</summary>
    private void UnlockPanelMission() => PanelMissionManager.Load().AddTo(this);
}
