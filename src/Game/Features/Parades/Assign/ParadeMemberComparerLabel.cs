/*
 * Shows the order that a ParadeMemberComparer stands for, with one view for charm, another for a
 * noble, and an icon for the direction. Initialize keeps no link to the comparer, so it must be
 * called again after a change. ParadeComparerDecorator supplies the noble and the text.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>By what the candidates are ordered.</summary>
public class ParadeMemberComparerLabel : Component
{
    [Authored]
    private SceneObject fulfillmentView = null!;

    [Authored]
    private SceneObject charmView = null!;

    [Authored]
    private ParadeFaceIcon faceIcon = null!;

    [Authored]
    private Label subKeyLabel = null!;

    [Authored]
    private SceneObject ascendingIcon = null!;

    [Authored]
    private SceneObject descendingIcon = null!;

    public void Initialize(ParadeMemberComparer comparer)
    {
        charmView.SetActive(comparer.IsCharmKey);
        fulfillmentView.SetActive(!comparer.IsCharmKey);
        // Set under charm too, where the decorator's fallback keeps the icon from needing a null
        // case.
        faceIcon.Initialize(ParadeComparerDecorator.NobleType(comparer));
        subKeyLabel.Text = ParadeComparerDecorator.SubKey(comparer);
        ascendingIcon.SetActive(comparer.IsAsc);
        descendingIcon.SetActive(comparer.IsDesc);
    }
}

public static class ParadeComparerDecorator
{
    /// <summary>The minister when the order is about no noble.</summary>
    public static ParadeNobleType NobleType(ParadeMemberComparer comparer) => comparer.NobleTypeFromCurrentKey ?? ParadeNobleType.Minister;

    /// <summary>
    /// A new SubKey value needs a text under its name, such as ParadeComparer.SubKey.Persuade.
    /// </summary>
    public static string SubKey(ParadeMemberComparer comparer) => Localization.Get($"ParadeComparer.SubKey.{comparer.CurrentSubKey}");
}
