using System.Collections;
using System.Numerics;
using Model;

namespace Marrowby;

// What the player gains while a town is shown. It is added at once, and is seen to fly to the HUD from a point of the interface; the
// caller has asked the server.
public partial class IngameController
{
    /// <summary>Gives the scene that celebrates a new level, if there is one.</summary>
    public static SequenceLevelUp? AddExp(int exp, Vector3 iconPos, IconLauncher.Type iconType, bool isSupportActive)
    {
        if (exp <= 0)
        {
            return null;
        }

        var user = Game.User;
        var level = user.Level;
        exp = OprBeginnerSupport.Raise(exp, isSupportActive ? OprBeginnerSupport.CurrentExpSupport : null);
        if (iconType == IconLauncher.Type.Popup)
        {
            IconLauncher.Instance.CreatePopExpIcon(iconPos, exp);
        }
        else
        {
            IconLauncher.Instance.CreateHomingExpIcon(iconPos, exp);
        }

        user.ExpPoint += exp;
        if (user.Level <= level)
        {
            return null;
        }

        ShopStorage.Refresh(level, user.Level);
        RecipeStorage.CreateRecords(level, user.Level);
        var sequence = SequenceManager.Instance.Interrupt<SequenceLevelUp>();
        sequence.SetParameters(level, user.Level);
        Celebrate();
        return sequence;
    }

    /// <summary>Gives the scene that celebrates a new rank, if there is one.</summary>
    public static SequenceRankUp? AddRankPoint(int rankPoint, Vector3 iconPos, IconLauncher.Type iconType, bool isSupportActive)
    {
        if (rankPoint <= 0)
        {
            return null;
        }

        var user = Game.User;
        var rank = user.Rank.Level;
        rankPoint = OprBeginnerSupport.Raise(rankPoint, isSupportActive ? OprBeginnerSupport.CurrentRankSupport : null);
        if (iconType == IconLauncher.Type.Popup)
        {
            IconLauncher.Instance.CreatePopRankIcon(iconPos, rankPoint);
        }
        else
        {
            IconLauncher.Instance.CreateHomingRankIcon(iconPos, rankPoint);
        }

        user.RankPoint += rankPoint;
        if (user.Rank.Level <= rank)
        {
            return null;
        }

        var sequence = SequenceManager.Instance.Interrupt<SequenceRankUp>();
        sequence.SetParameters(rank, user.Rank.Level, CurrentState is SceneState.State.Loading or SceneState.State.FirstNews);
        Celebrate();
        OnRankRisen(user);
        SocialNetworkHelper.AppEventArrivalRank(user.Rank.Level);
        FacilityManager.Instance.NoticeRankLevelUp(rank, user.Rank.Level);
        return sequence;
    }

    /// <summary>Counts a deed towards the player's achievements. True when it has brought a new grade.</summary>
    public static bool Achieve(MstAchievement.Categories category, int amount, int? targetId = null)
    {
        var isNew = Game.User.achievementTrackers.Achieve(category, amount, targetId);
        if (isNew && SceneContext.IsHome)
        {
            IngamePanel?.Normal.Rank.UpdateRankIcon();
            SoundManager.Instance.PlaySoundImmediate("se_etc_achievement");
        }

        return isNew;
    }

    public static HomingIcon ObtainMoneyWithHomingIcon(int money, Vector3 pos)
    {
        var icon = IconLauncher.Instance.CreateHomingMoneyIcon(pos, money);
        Game.User.Money += money;
        return icon;
    }

    /// <summary>Takes coins from the player. The counter of the HUD follows when they have fallen.</summary>
    public static void PayMoney(int money, Vector3 pos = default, Action? onFallen = null)
    {
        IconLauncher.Instance.CreateFallMoneyIcon(pos, -money, onFallen);
        Game.User.Money -= money;
    }

    public static HomingIcon ObtainCrystalWithHomingIcon(int crystal, Vector3 pos)
    {
        var icon = IconLauncher.Instance.CreateHomingCrystalIcon(pos, crystal);
        Game.User.Crystal += crystal;
        return icon;
    }

    public static HomingIcon ObtainItemWithHomingIcon(MstItem mstItem, int amount, Vector3 pos)
    {
        var icon = IconLauncher.Instance.CreateHomingProductIcon(pos, mstItem, amount);
        Game.User.Items.ObtainItem(mstItem.Id, amount);
        return icon;
    }

    public static HomingIcon ObtainCostumePatternWithHomingIcon(MstItem mstItem, int amount, Vector3 pos)
    {
        var icon = IconLauncher.Instance.CreateHomingApparelIcon(pos, mstItem, amount);
        Game.User.Items.ObtainItem(mstItem.Id, amount);
        return icon;
    }

    public static HomingIcon ObtainCostumeWithHomingIcon(MstCostume mstCostume, MstCostumeColor mstColor, int amount, Vector3 pos)
    {
        var icon = IconLauncher.Instance.CreateHomingCostumeIcon(pos, mstCostume, mstColor, amount);
        Game.User.Costumes.IncreaseAmount(mstCostume, mstColor, amount);
        return icon;
    }

    /// <summary>Begins the party, or waits with it until the player has drawn the sickle or the seeds over the last field.</summary>
    private static void Celebrate()
    {
        if (FieldDragItem.IsAnyCarried && Instance is { } town)
        {
            town.StartRoutine(CelebrateAfterStroke());
        }
        else
        {
            SequenceManager.Instance.StartSequence();
        }
    }

    private static IEnumerator CelebrateAfterStroke()
    {
        while (FieldDragItem.IsAnyCarried)
        {
            yield return null;
        }

        SequenceManager.Instance.StartSequence();
    }

    /// <summary>A rank opens things at once, before the player has closed the window that tells of it.</summary>
    private static void OnRankRisen(UserModel user)
    {
        if (IngamePanel?.Normal is { } hud)
        {
            hud.Status.UpdateUniversityTopCountLabel();
            hud.Menu.UpdatePanelMissionButton();
        }

        foreach (var feature in TownFeature.All)
        {
            feature.OnRankRisen(user);
        }

        AnalyticsHelper.TrackEventArrivalRank(user.Rank.Level);
        AttributionHelper.AppEventArrivalRank(user.Rank.Level);
    }
}
