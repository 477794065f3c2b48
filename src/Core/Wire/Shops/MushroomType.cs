/*
 * Numbers the mushrooms that VideoReward.mushroomType selects; an unset field reads Crystal.
 */
namespace Marrowby;

public enum MushroomType
{
    Crystal = 0,
    Random = 1,
}
