/*
 * Shows the title and the costumes of one university at once, and its graduates when the request
 * has answered. Until then a loading icon turns. Choosing a graduate pushes a page for that avatar
 * on top of this one.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>All of the town who have been the best of one university, beside the clothes that it gives for that.</summary>
public class TopGraduateAvatarListView : WindowPage
{
    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private TopGraduateCostumePage costumes = null!;

    [Authored("A graduate.")]
    private Prefab avatarListItemPrefab = null!;

    [Authored("Holds them.")]
    private Grid grid = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored("Where the loading icon turns.")]
    private SceneObject loading = null!;

    [Authored("Shown when there are no graduates.")]
    private SceneObject message = null!;

    public void Initialize(MstUniversity mst)
    {
        // The label's own text becomes the ending, so this counts on one call for each page:
        // another would put the name in front again.
        titleLabel.Text = mst.FullName + " " + titleLabel.Text;
        costumes.ShowPageView(mst, withColors: false);
        ShowTops(mst);
    }

    private void ShowTops(MstUniversity mst)
    {
        // Hidden until the answer tells whether the list is really empty.
        message.SetActive(false);
        var icon = LoadingIcon.InstantiateTo(loading);
        UniversityModel.Tops(IngameController.Instance!.User, mst).AddTo(this).Done(avatars =>
        {
            icon.Destroy();
            message.SetActive(avatars.Count == 0);
            foreach (var avatar in avatars)
            {
                var item = avatarListItemPrefab.InstantiateTo<AvatarListItem>(grid.Object);
                item.Initialize(avatar, []);
                item.OnSelect = chosen => Push<AvatarWidgetView>().Initialize(chosen);
            }

            // The grid is laid out when all the items are in, and the scrolling is reset after
            // that, to fit the new layout.
            grid.Reposition();
            scrollView.ResetPosition();
        });
    }
}
