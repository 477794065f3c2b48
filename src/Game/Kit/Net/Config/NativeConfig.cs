/*
 * Hands out the ids and keys under which outside services know the game, read from
 * Deployment.Current at each use, so a replaced deployment counts at once. Outside the Japanese
 * edition the offer wall throws, while video ads give an empty id and 0.
 */
using System.Security.Cryptography;
using System.Text;

namespace Marrowby;

/// <summary>How outside services know the game.</summary>
public static class NativeConfig
{
    public static class GooglePlay
    {
        public static string senderId => Deployment.Current.PushSenderId;

        public static string publicKey => Deployment.Current.StorePublicKey;
    }

    public static class OfferWall
    {
        /// <summary>
        /// Crypt appends this key to the user id before hashing, so it throws in the same edition.
        /// </summary>
        public static string ApiKey => AppConfig.IsJapanese
            ? Deployment.Current.OfferWallKey
            : throw new NotSupportedException("TaiwanにおいてOfferWallは未使用");

        /// <summary>The digest by which the offer wall believes who the player is.</summary>
        public static string Crypt(string userId) =>
            Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(userId + ApiKey)));
    }

    public static class VideoAd
    {
        public static string MediaId => AppConfig.IsJapanese ? Deployment.Current.VideoAdMediaId : "";

        public static int SpotId => AppConfig.IsJapanese ? 1 : 0;
    }

    /// <summary>
    /// Picks by position, so the order in ConversionPoints matters; a list of three would make
    /// CVPOINT_ID_LV10 throw IndexOutOfRangeException.
    /// </summary>
    public static class ConversionPlugin
    {
        public static int CVPOINT_ID_TUTORIAL => Deployment.Current.ConversionPoints[0];

        public static int CVPOINT_ID_PURCHASE => Deployment.Current.ConversionPoints[1];

        public static int CVPOINT_ID_LVUP => Deployment.Current.ConversionPoints[2];

        public static int CVPOINT_ID_LV10 => Deployment.Current.ConversionPoints[3];
    }
}
