using Marrowby.Engine;

namespace Marrowby;

/// <summary>Texts about candidates whom the butler brings.</summary>
public static class BringFriendDecorator
{
    /// <summary>How the butler introduces them.</summary>
    public static string GetRelationshipString(NpcAvatarModel.Relationship relation)
    {
        var name = relation.ToString();
        return Localization.Get($"BringFriendWindow.ReturnRelationshipString.{char.ToUpperInvariant(name[0])}{name[1..]}");
    }
}
