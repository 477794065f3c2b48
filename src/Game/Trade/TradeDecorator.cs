using Marrowby.Engine;

namespace Marrowby;

/// <summary>Texts of the sea trade.</summary>
public static class TradeDecorator
{
    /// <summary>The player's own harbour bears the family's name.</summary>
    public static string HomeCityName() =>
        string.Format(Localization.Get("TradeShip.WorldMap.HomeCityName"), Game.User.Nickname);
}
