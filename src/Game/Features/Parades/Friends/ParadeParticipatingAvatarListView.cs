/*
 * Gathers the members from all participations that are not over into one flat list and shows a
 * card for each, with the friend's name. The list is built once in Initialize and does not follow
 * later changes.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>All who are away in the parades of friends. Members who are back are left out, although their reward may still wait.</summary>
public class ParadeParticipatingAvatarListView : ParadePage
{
    [Authored]
    private Prefab itemPrefab = null!;

    [Authored]
    private Grid grid = null!;

    [Authored]
    private SceneObject nothingLabel = null!;

    public void Initialize()
    {
        SetTitle("ParadeParticipatingAvatarListView.Title");
        // Pairs each member with the owner's name before the parades are merged, since the card
        // needs both. Parades with 2 and 3 members give 5 rows, kept together by parade.
        var away = Bundle.Participations.Where(static participation => !participation.IsOver)
            .SelectMany(static participation => participation.Members, static (participation, member) => (participation.ParadeOwnerName, member)).ToList();
        nothingLabel.SetActive(away.Count == 0);
        foreach (var (number, (owner, member)) in away.Index())
        {
            var item = itemPrefab.InstantiateTo<ParadeParticipatingAvatarListItem>(grid.Object);
            // Numbers start at 0 and are padded to four digits, so that an order by name equals
            // the order of the list: 0002 comes before 0010, while a bare 10 would come before 2.
            item.Object.Name = $"{number:D4}_{item.Object.Name}";
            item.Initialize(member, owner);
        }

        grid.Reposition();
    }
}

/// <summary>
/// Adds the owner's name to a member card, and plays the idle animation from the set for avatars
/// abroad.
/// </summary>
public class ParadeParticipatingAvatarListItem : ParadeMemberCard
{
    [Authored("The friend who holds the parade.")]
    private Label ownerLabel = null!;

    public void Initialize(ParadeMemberModel member, string paradeOwnerName)
    {
        ownerLabel.Text = UserDecorator.FamilyName(paradeOwnerName);
        Show(member, static _ => AnimationRequest.Avatar.Idle(ParadeMemberModel.AnimationSetOf(isForeign: true)));
    }
}
