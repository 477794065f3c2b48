/*
 * Connects two toggles with the mute settings of the sound managers, and a list with the town's
 * music. OnStarted reads the saved state, and each real change is written back and saved at once.
 * The list holds categories, not ranks: LowestOf turns a category into its lowest rank, whose
 * level decides whether it is offered and which piece is played.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Music and effects on or off, and the piece that the town plays.</summary>
public class SoundSettingWindow : WindowUI
{
    [Authored("On means heard.")]
    private Toggle bgmToggle = null!;

    [Authored("On means heard.")]
    private Toggle seToggle = null!;

    [Authored("The town's piece.")]
    private Label playingBgmLabel = null!;

    public static string CreateRankBgmNameText(MstRank rank) =>
        string.Format(Localization.Get("SoundSettingWindow.Bgm.Label"), MstRankDecorator.CategoryName(rank), MstRankDecorator.BgmName(rank));

    public void OnBgmToggleChange()
    {
        // The toggle means heard and the other means mute, so equal values show that they
        // disagree. If both are true, the music is muted but wanted. When they already agree,
        // nothing is saved.
        if (BgmManager.Instance.IsMute == bgmToggle.Value)
        {
            BgmManager.Instance.IsMute = !bgmToggle.Value;
            BgmManager.Instance.SaveMute();
        }
    }

    public void OnSeToggleChange()
    {
        if (SoundManager.Instance.isMute == seToggle.Value)
        {
            SoundManager.Instance.isMute = !seToggle.Value;
            SoundManager.Instance.SaveVolume();
        }
    }

    /// <summary>Offers the pieces of all classes that the town has reached, up to its own: nothing else would bring that one back.</summary>
    public void OnPlayingBgmButton()
    {
        var list = UIManager.Instance.GenerateUI<DropDownList>("BgmSelectDropDownList");
        list.Initialize(Object.Position);
        for (var category = MstRank.Categories.Under; category <= MstRank.Categories.King; category++)
        {
            // If categories begin at levels 1, 10 and 20, a town at level 12 is offered the first
            // two. A category without ranks is left out.
            if (LowestOf(category) is { } rank && rank.Level <= Game.User.Rank.Level)
            {
                list.AddItem((int)category, CreateRankBgmNameText(rank));
            }
        }

        list.onSelectValue = value => Choose((MstRank.Categories)value);
        list.Open();
        list.ResetPosition();
        Object.Own(list);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        bgmToggle.Set(!BgmManager.Instance.IsMute);
        seToggle.Set(!SoundManager.Instance.isMute);
        // Without a rank for the saved level, the player's own rank gives the name.
        playingBgmLabel.Text = CreateRankBgmNameText(MstRank.FindByRankLevel(SoundUtil.LoadPlayingBGMRank()) ?? Game.User.Rank);
    }

    private static MstRank? LowestOf(MstRank.Categories category) =>
        Game.Mst.Ranks.Where(rank => rank.Category == category).MinBy(static rank => rank.Level);

    private void Choose(MstRank.Categories category)
    {
        // The rank is looked up and checked again: a category without ranks, or one not yet
        // reached, falls back to the player's own rank.
        var rank = LowestOf(category) is { } lowest && lowest.Level <= Game.User.Rank.Level ? lowest : Game.User.Rank;
        playingBgmLabel.Text = CreateRankBgmNameText(rank);
        SoundUtil.PlayBGMWithUserRank(rank.Level, isForceChenge: true, isLock: true);
    }
}
