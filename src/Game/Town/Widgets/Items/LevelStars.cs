/*
 * Enables three star pictures by the thresholds 0, 1 and 2: level 2 lights the first two, 0 or
 * less none, 3 or more all.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A level from none to three, as stars.</summary>
public class LevelStars : Component
{
    [Authored]
    private Picture firstStarSprite = null!;

    [Authored]
    private Picture secondStarSprite = null!;

    [Authored]
    private Picture thirdStartSprite = null!;

    public void SetSprites(int level)
    {
        firstStarSprite.Enabled = level > 0;
        secondStarSprite.Enabled = level > 1;
        thirdStartSprite.Enabled = level > 2;
    }
}
