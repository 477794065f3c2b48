/*
 * Lets the player pick an avatar to retire and plays the scene that belongs to it. The window
 * builds the list page once; choosing an item pushes a detail page, whose decision opens the
 * confirm window. Depending on which of its two callbacks fires, Play prepares the scene for an
 * ordinary avatar or for the head, and Start then asks the SequenceManager to run it.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Asks which avatar should retire, so that there is room in the house.</summary>
public class RetirableAvatarListWindow : WindowUI
{
    private RetirableAvatarListView? view;

    /// <summary>Only the first call counts.</summary>
    public void Initialize(AvatarCollection avatars) => view ??= this.MakeRoot<RetirableAvatarListView>(list => list.Initialize(avatars));
}

/// <summary>Those who may retire. The player looks at one, then decides. It happens in the midst of whatever scene has led here.</summary>
public class RetirableAvatarListView : WindowPage
{
    [Authored("An avatar that may retire.")]
    private Prefab avatarItemPrefab = null!;

    [Authored("Holds them.")]
    private Grid grid = null!;

    [Authored("Shown when no avatar may retire.")]
    private SceneObject nobody = null!;

    private AvatarCollection avatars = [];

    /// <summary>
    /// Adds items without clearing the grid, so a second call would list the avatars twice. The
    /// window's single creation of the page prevents that.
    /// </summary>
    public void Initialize(AvatarCollection avatars)
    {
        this.avatars = avatars;
        foreach (var avatar in avatars)
        {
            var item = avatarItemPrefab.InstantiateTo<AvatarListItem>(grid.Object);
            item.Initialize(avatar, Game.User.Proposals.Received);
            item.OnSelect = OnSelect;
        }

        nobody.SetActive(avatars.Count == 0);
        grid.Reposition();
    }

    private void OnSelect(AvatarModel avatar) =>
        navigation!.Push<AvatarWidgetView>().Initialize(avatars, avatars.IndexOf(avatar), Localization.Get("RetirableAvatarListView.DetailButton"), OnDecide);

    private void OnDecide(AvatarModel avatar)
    {
        var window = UIManager.Instance.PresentUI<RetireConfirmWindow>();
        window.ReceiveSettings(avatar);
        window.onRetire = _ => Play<SequenceRetire>(window).SetParameters(avatar);
        // The spread copies the proposals as they are when the player confirms, so later changes
        // to the collection don't alter the scene's list.
        window.onRetireHead = _ => Play<SequenceRetireHead>(window).SetParameters(avatar, [.. Game.User.Proposals], navigation!);
        // Start is added behind the lambda, and delegates run in the order they were added. The
        // sequence is thus registered and has its parameters before TryInterrupt is called.
        window.onRetire += Start;
        window.onRetireHead += Start;

        static void Start(RetireConfirmWindow _) => SequenceManager.Instance.TryInterrupt();
    }

    private T Play<T>(RetireConfirmWindow window)
        where T : SequenceBase, new()
    {
        window.Close();
        var sequence = SequenceManager.Instance.Interrupt<T>();
        // The list and the pages above it are closed only when the scene has finished.
        sequence.onSequenceFinish = CloseNavigationUI;
        return sequence;
    }
}
