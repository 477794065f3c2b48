namespace Marrowby.Server;

/// <summary>Universities open their doors with high ranks; until somebody studies there, all lists are empty.</summary>
internal static class Universities
{
    public static void Map(Routes routes)
    {
        routes.Get("/api/universities", _ => new { universities = Array.Empty<object>() });
        routes.Get("/api/university_entries/gifts", _ => Array.Empty<object>());
    }
}
