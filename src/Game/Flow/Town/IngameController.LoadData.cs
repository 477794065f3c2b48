/*
 * Fetches the town's removed obstacles, tapped lands and weeds into the fields here, hands the
 * orders to the order board, and starts bundle downloads for music. LoadUserData sends its four
 * requests together and returns the loader's progress without waiting, so each list keeps its
 * former content until its own answer arrives.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

// What the shown town consists of besides its owner.
public partial class IngameController
{
    private List<RemovedObstacle> obstacles = [];
    private List<TappedLandModel> tappedLands = [];
    private List<WeedModel> weeds = [];

    /// <summary>Music that the town will play soon.</summary>
    private static DownloadProgresses LoadBgmData(params string[] paths)
    {
        // Empty paths are dropped and repeated ones merged: "a", "" and "a" leave one download,
        // reported under "a".
        var needed = paths.Where(static path => path.Length > 0).Distinct().ToList();
        if (needed.Count == 0)
        {
            return DownloadProgresses.Empty;
        }

        var progresses = new DownloadProgresses(needed);
        needed.ForEach(path => AssetBundleLoader.Instance.UpdateCache(path, rate => progresses.Update(path, rate)));
        return progresses;
    }

    private CompoundProgress LoadUserData()
    {
        var loader = new UserDataDownloader().AddTo(this);
        // Set before the requests are made, and taken back only when all four are done.
        ServerApi.ForceConcurrent = true;
        Promises.AllDone(
            loader.RemovedObstacles(RemovedObstacle.All()).Done(all => obstacles = all).AsUnit(),
            loader.TappedLands(TappedLandModel.All()).Done(all => tappedLands = all).AsUnit(),
            loader.Weeds(WeedModel.All()).Done(all => weeds = all).AsUnit(),
            loader.Orders(OrderModel.Bundle(Game.User)).Done(OrderBoardManager.Instance.Initialize).AsUnit())
            .AddTo(this)
            .Done(_ =>
            {
                ServerApi.ForceConcurrent = false;
                loader.Dispose();
            });

        // These come with their features.
        foreach (var later in (ReadOnlySpan<string>)["Tutor", "SchoolStudents", "ShoppingCarts", "Universities", "VisitorBundle", "ParadeBundle", "NurseryStudents"])
        {
            // No request here reports these names, so they are counted without waiting.
            loader.Progress.Increment(later);
        }

        return loader.Progress;
    }
}
