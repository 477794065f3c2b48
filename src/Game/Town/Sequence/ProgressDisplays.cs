namespace Marrowby;

/// <summary>What the HUD tells beginners depends on their level and rank.</summary>
internal static class ProgressDisplays
{
    public static void Refresh()
    {
        if (SceneContext.IsHome)
        {
            IngameController.IngamePanel?.Normal.Rank.UpdateBeginnerSupport();
        }
    }
}
