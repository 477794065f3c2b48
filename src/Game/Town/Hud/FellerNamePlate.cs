/*
 * Puts a name into the localized text of a message plate.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Who has felled a tree.</summary>
public class FellerNamePlate : MessagePlate
{
    [Authored("Shown when the wood is collected.", Optional = true)]
    private Prefab? collectEffect;

    public Prefab? CollectEffect => collectEffect;

    /// <summary>
    /// Through a variable of type MessagePlate the base method runs instead, and the name stays
    /// unformatted.
    /// </summary>
    public new void Initialize(SceneObject target, Vector3 offset, string name) =>
        base.Initialize(target, offset, string.Format(Localization.Get("FellerNamePlate.UserName"), name));
}
