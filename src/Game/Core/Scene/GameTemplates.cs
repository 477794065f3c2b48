using Marrowby.Engine;

namespace Marrowby;

public static class GameTemplates
{
    /// <summary>Lets template files name the game's components and each other. Call it before the first one is read.</summary>
    public static void Register()
    {
        ComponentCatalogue.Add(typeof(GameTemplates).Assembly);
        TemplateValues.Register<Prefab>(Prefab.Read);
        UITheme.Register();
        LoadingIcon.Register();
        SeSoundEvent.Register();
    }
}
