namespace Marrowby;

/// <summary>What another device needs to take the account over.</summary>
public static class ModelChangeData
{
    /// <summary>The codes issued last, for as long as the game runs.</summary>
    public static class LinkingData
    {
        public static string changeCode = "";
        public static string passCode = "";
    }
}
