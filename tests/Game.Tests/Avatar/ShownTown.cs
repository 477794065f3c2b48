namespace Marrowby.Tests;

/// <summary>The people of a town on the screen, none of whom walks on the field.</summary>
public static class ShownTown
{
    public static AvatarManager Create()
    {
        var people = new SceneObject("People");
        people.AddComponent<AvatarControlManager>();
        people.AddComponent<VisitedAvatarManager>();
        people.AddComponent<NpcAvatarControlManager>();
        return people.AddComponent<AvatarManager>();
    }
}
