namespace Marrowby;

/// <summary>The moments that a service for tracking conversions would hear of. This edition has none, so nothing comes of them.</summary>
public static class ConversionHelper
{
    public enum ConversionEnvironment
    {
        Production = 0,
        Sandbox = 1,
    }

    public static void SendInstall(ConversionEnvironment env) { }

    public static void SendStartSession(string sceneName) { }

    public static void SendEventPurchase(string conversionSku, string itemName, int price) { }

    public static void SendLtv(int cvId) { }

    public static void SendLtvWithPrice(int cvId, string conversionSku, int price) { }

    public static void SendLtvWithLevel(int cvId, int lv) { }
}
