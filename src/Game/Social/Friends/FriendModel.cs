using Model;

namespace Marrowby;

/// <summary>A friend, or a player whose town has a bookmark.</summary>
public class FriendModel(Data.Friend data) : IIdentifiedModel
{
    /// <summary>How many towns may have a bookmark, by the class of one's own rank.</summary>
    public static readonly IReadOnlyDictionary<MstRank.Categories, int> BOOKMARK_LIMIT_BY_RANK_CATEGORY = new Dictionary<MstRank.Categories, int>
    {
        [MstRank.Categories.Under] = 5,
        [MstRank.Categories.Lower] = 6,
        [MstRank.Categories.Middle] = 7,
        [MstRank.Categories.Upper] = 8,
        [MstRank.Categories.Rich] = 9,
        [MstRank.Categories.Viscount] = 10,
        [MstRank.Categories.Earl] = 11,
        [MstRank.Categories.Wildgraf] = 12,
        [MstRank.Categories.Waldgraf] = 13,
        [MstRank.Categories.Raugraf] = 14,
        [MstRank.Categories.Landgraf] = 15,
        [MstRank.Categories.Burggraf] = 16,
        [MstRank.Categories.Altgraf] = 17,
        [MstRank.Categories.Reichsgraf] = 18,
        [MstRank.Categories.Royal] = 19,
        [MstRank.Categories.King] = 20,
    };

    /// <summary>Of the tie, not of the player.</summary>
    public int Id => data.id;

    public FriendCategory Category => data.category;

    public FriendUserModel User { get; } = new(data.user);

    public int SentAvatarCount => data.sentAvatarCount;

    public int ReceivedAvatarCount => data.receivedAvatarCount;

    public bool IsGame => Category == FriendCategory.Game;

    public static int BookmarkCountMax => BOOKMARK_LIMIT_BY_RANK_CATEGORY[MstRank.Categories.Landgraf];
}
