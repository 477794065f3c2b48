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

        if (FarmRoot.Exist)
        {
            FarmRoot.FixedObjects.Find<Roulette>()?.UpdateShine();
            FarmRoot.FixedObjects.Find<SlotMachine>()?.UpdateShine();
            FarmRoot.FixedObjects.Find<LuckyBagShop>()?.UpdateEffects();
        }

        ConversionHelper.SendLtv(NativeConfig.ConversionPlugin.CVPOINT_ID_TUTORIAL);
        AnalyticsHelper.TrackEventTutorialComplete();
        SocialNetworkHelper.AppEventTutorialComplete();
        AttributionHelper.AppEventTutorialComplete();
        SoundManager.Instance.PlaySoundImmediate("se_etc_achievement");
        if (IngameController.IngamePanel?.Normal is { } hud)
        {
            hud.Rank.ForceShineRankIcon();
            IngameController.Balloon?.Initialize();
            BalloonManager.FieldBalloon?.Shine(true);
            IngameController.Business?.StartEvent();
            FarmRoot.FixedObjects.Find<CostumeDonation>()?.UpdateEffects();
            FarmRoot.FixedObjects.Find<Train>()?.Shine(Game.Evt.business is { IsActive: true });
        }
    }

    /// <summary>Missions may have been fulfilled on the way.</summary>
    private void UnlockPanelMission() => PanelMissionManager.Load().AddTo(this);
}
