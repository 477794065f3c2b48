namespace Marrowby;

/// <summary>Starts the edition's outside services with the program. Attribution waits for the first sign-in.</summary>
public static class LocalizeSdkInitiator
{
    public static void Initialize()
    {
        SocialNetworkHelper.Initialize(null);
        AnalyticsHelper.Initialize();
    }
}
