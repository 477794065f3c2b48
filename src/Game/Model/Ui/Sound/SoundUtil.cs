using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>The town's music follows its rank. At home the player may choose the piece of any rank reached so far.</summary>
public static class SoundUtil
{
    private const string playingKey = AppConfig.PlayerPrefsKeyPrefix + "PlayingBgm";
    private static readonly TimeSpan longestLock = TimeSpan.FromSeconds(10);

    /// <summary>Plays the piece of a town.</summary>
    /// <param name="isForceChenge">Plays this rank's piece though the player has chosen another one.</param>
    /// <param name="isLock">Locks the screen until the piece is there.</param>
    public static void PlayBGMWithUserRank(int userRank, bool isForceChenge, bool isLock)
    {
        var chosen = LoadPlayingBGMRank();
        var rank = chosen != 0 && !isForceChenge && SceneContext.IsHome ? chosen : userRank;
        var path = GetBGMPath(rank);
        if (path.Length == 0)
        {
            return;
        }

        if (isLock)
        {
            UIManager.Instance.Lock();
            // Music that never comes must not stop the game.
            BgmManager.Instance.OnPlayLoadComplete.Merge(Observable.Timer(longestLock)).Take(1).Subscribe(static _ => UIManager.Instance.Unlock());
        }

        BgmManager.Instance.Play(path, fade: true);
        if (SceneContext.IsHome)
        {
            SavePlayingBGMRank(rank);
        }
    }

    /// <summary>Makes the piece of a rank ready.</summary>
    public static void LoadBGMWithUserRank(int userRank)
    {
        if (GetBGMPath(userRank) is { Length: > 0 } path)
        {
            BgmManager.Instance.LoadBgm(path);
        }
    }

    /// <summary>Empty when there is no such rank or it has no music.</summary>
    public static string GetBGMPath(int userRank)
    {
        if (MstRank.FindByRankLevel(userRank) is not { } rank)
        {
            return "";
        }

        var piece = rank.Category switch
        {
            MstRank.Categories.Under => "HINKA",
            MstRank.Categories.Lower => "SHOMIN",
            MstRank.Categories.Middle => "RYOUKA",
            MstRank.Categories.Upper => "FUGOU",
            MstRank.Categories.Rich => "MEIKA",
            MstRank.Categories.Viscount => "SHISHAKU",
            MstRank.Categories.Earl => "HAKUSHAKU",
            MstRank.Categories.Wildgraf => "GORYOUBAHAKU",
            MstRank.Categories.Waldgraf => "SHINRINHAKU",
            MstRank.Categories.Raugraf => "KOUTIHAKU",
            MstRank.Categories.Landgraf => "HOUHAKU",
            MstRank.Categories.Burggraf => "JOUHAKU",
            MstRank.Categories.Altgraf => "KOHAKU",
            MstRank.Categories.Reichsgraf => "TEIKOKUHAKU",
            MstRank.Categories.Royal => "KOUSHAKU",
            MstRank.Categories.King => "OUKE",
            _ => "",
        };
        if (piece.Length > 0)
        {
            return "Sounds/BGM/" + piece;
        }

        Debug.LogError("BGM does not found. : " + rank.Category);
        return "";
    }

    /// <summary>The rank whose piece the player hears at home; 0 before the first visit.</summary>
    public static int LoadPlayingBGMRank() => Preferences.GetInt(playingKey, 0);

    public static void SavePlayingBGMRank(int rankLevel)
    {
        Preferences.SetInt(playingKey, rankLevel);
        Preferences.Save();
    }
}
