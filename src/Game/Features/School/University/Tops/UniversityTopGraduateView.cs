/*
 * Asks for the town's summary, then creates an entry for each university in the master data.
 * Tapping one opens the list of its graduates.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>All universities, each with the town's latest top graduate.</summary>
public class UniversityTopGraduateView : WindowPage
{
    [Authored("A university.")]
    private Prefab topGraduateItemPrefab = null!;

    [Authored("Holds them.")]
    private Grid grid = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored("Where the loading icon turns.")]
    private SceneObject loading = null!;

    public void GenerateTopGraduateItems()
    {
        var icon = LoadingIcon.InstantiateTo(loading);
        UniversityModel.TopSummary(IngameController.Instance!.User).AddTo(this).Done(summary =>
        {
            icon.Destroy();
            foreach (var mst in Game.Mst.Universities)
            {
                var item = topGraduateItemPrefab.InstantiateTo<UniversityTopGraduateItem>(grid.Object);
                // Padded to four digits: id 7 gives "Top_0007", so up to 9999 the names sort as
                // the ids do.
                item.Object.Name = $"Top_{mst.Id:0000}";
                // The summary entry is found by the university where its latest graduate took the
                // degree.
                item.Initialize(mst, summary.Find(tops => tops.lastAvatar?.universityDegree?.mstUniversityId == mst.Id));
                item.onTapItem = () => OnUniversitySelected(mst);
            }

            grid.Reposition();
            scrollView.ResetPosition();
        });
    }

    private void OnUniversitySelected(MstUniversity mst)
    {
        // Locked universities are listed but don't open. IsOnTop keeps a second tap from pushing
        // another list over the first.
        if (!mst.IsLocked() && IsOnTop)
        {
            Push<TopGraduateAvatarListView>().Initialize(mst);
        }
    }
}
