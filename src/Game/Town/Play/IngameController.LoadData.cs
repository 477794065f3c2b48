using Marrowby.Engine;
using Model;

namespace Marrowby;

// What the shown town consists of besides its owner.
public partial class IngameController
{
    private List<RemovedObstacle> obstacles = [];
    private List<TappedLandModel> tappedLands = [];

    /// <summary>The shopping carts, as they were when the town was loaded.</summary>
    public List<ShoppingCartModel> ShoppingCarts { get; private set; } = [];

    /// <summary>Who was at school when the town was loaded.</summary>
    public List<SchoolFacilityStudentModel> SchoolStudents { get; private set; } = [];
    private List<WeedModel> weeds = [];

    /// <summary>The children who played in the nursery when the town was loaded.</summary>
    public List<NurseryFacilityStudentModel> NurseryStudents { get; private set; } = [];

    /// <summary>The tutor in the nursery, and the reports that wait there.</summary>
    public TutorLesson TutorLesson { get; private set; } = new();

    /// <summary>The intakes in which the family can take part, or does. Empty in other towns.</summary>
    public UniversityCollection Universities { get; private set; } = [];

    private VisitorBundle? visitorBundle;

    /// <summary>The member of a visited family who takes part in the knight's feast; null at home.</summary>
    public int? NeighborGiftedAvatarId { get; private set; }

    /// <summary>Music that the town will play soon.</summary>
    private static DownloadProgresses LoadBgmData(params string[] paths)
    {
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
        ServerApi.ForceConcurrent = true;
        Promises.AllDone(
            loader.RemovedObstacles(RemovedObstacle.All()).Done(all => obstacles = all).AsUnit(),
            loader.TappedLands(TappedLandModel.All()).Done(all => tappedLands = all).AsUnit(),
            loader.Weeds(WeedModel.All()).Done(all => weeds = all).AsUnit(),
            loader.ParadeBundle(ParadeBundleModel.Show(EvtParade.Current)).Done(bundle => Game.User.ParadeBundle = bundle).AsUnit(),
            loader.VisitorBundle(Api.UserApi.VisitorBundle()).Done(data => visitorBundle = new VisitorBundle(data)).AsUnit(),
            loader.ShoppingCarts(Api.ShoppingCartApi.Index()).Done(all => ShoppingCarts = all).AsUnit(),
            loader.SchoolStudents(SchoolFacilityStudentModel.All()).Done(all => SchoolStudents = all).AsUnit(),
            loader.NurseryStudents(LoadNursery()).Done(all => NurseryStudents = all).AsUnit(),
            loader.Universities(UniversityModel.All()).Done(all => Universities = all).AsUnit(),
            loader.Orders(OrderModel.Bundle(Game.User)).Done(OrderBoardManager.Instance.Initialize).AsUnit())
            .AddTo(this)
            .Done(_ =>
            {
                ServerApi.ForceConcurrent = false;
                loader.Dispose();
            });

        return loader.Progress;

        // A tutor whose time is over sends the children home, so the tutor is loaded first.
        Promise<List<NurseryFacilityStudentModel>> LoadNursery() =>
            loader.Tutor(Api.TutorApi.Index()).Done(lesson => TutorLesson = lesson).Then(static _ => NurseryFacilityStudentModel.All());
    }

    /// <summary>A guest sees the town, its people, and who has felled trees there; never what concerns only its owner.</summary>
    private CompoundProgress LoadNeighborData()
    {
        const string visit = "Visit", parade = "NeighborShow";
        var progress = new CompoundProgress([visit, parade]);

        // Who of the family may court here depends on the proposals that are out.
        AvatarEventChecker.Instance.ReloadProposal(null);

        // A town that is loaded again, as after a look at the family tree, is no new visit.
        Api.NeighborApi.Visit(SceneContext.userId!.Value, SceneContext.isUserChanged ? SceneContext.type : SceneContext.Type.Guest, concurrent: true)
            .Select(static data => new NeighborBundle(data, Game.Mst))
            .AddTo(this)
            .Done(town =>
            {
                User = town.User;
                User.TradeShip = town.TradeShip;
                (obstacles, tappedLands, NurseryStudents, TutorLesson.tutor) = (town.RemovedObstacles, town.TappedLands, town.NurseryFacilityStudents, town.Tutor);
                (visitorBundle, NeighborGiftedAvatarId) = (town.VisitorBundle, town.GiftedAvatarId);
                Debug.Log($"visit to {User.Nickname}");
                progress.Increment(visit);
                ParadeBundleModel.NeighborShow(EvtParade.Current, User.Id).AddTo(this).Done(bundle =>
                {
                    User.ParadeBundle = bundle;
                    progress.Increment(parade);
                });
            });
        return progress;
    }
}
