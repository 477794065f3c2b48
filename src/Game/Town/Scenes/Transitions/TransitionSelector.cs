namespace Marrowby;

public static class TransitionSelector
{
    /// <summary>A new cover for the way into a scene: a loading screen where there is much to load.</summary>
    public static TransitionBase Get(string? scene) => scene switch
    {
        "DNAManipulate" or "DNAReference" or "FamilyTree" or "Ingame" => UIManager.Instance.GenerateUI<ScenesLoading>(),
        _ => UIManager.Instance.GenerateUI<ScreenTransition>("BlackScreen"),
    };
}
