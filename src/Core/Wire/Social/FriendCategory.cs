/*
 * Numbers four kinds of friend explicitly, so reordering members changes no value.
 */
namespace Marrowby;

public enum FriendCategory
{
    Real = 0,
    Game = 1,
    Bookmark = 2,
    Facebook = 3,
}
