using System.Diagnostics;
using Api;
using Model;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// The load: the clock, the sign-in, then tables, campaigns, events and weather side by side, then the player. A step that
/// fails ends it there; the request has told the player, and the server gets the times of all steps.
/// </summary>
public sealed partial class Game
{
    /// <summary>An answer that took longer says too little about the present time.</summary>
    private static readonly TimeSpan longestRoundTrip = TimeSpan.FromSeconds(15);

    private readonly List<string> connectionRecordList = [];

    private CompoundProgress Download()
    {
        var loader = new GameDataDownloader();
        loader.AddTo(disposables);
        var stopwatch = StopWatchController.Instance.Generate();
        loader.Env()
            .Then(ApplyEnv)
            .Then(_ => SignIn(loader, stopwatch))
            .Then(_ => LoadTables(loader, stopwatch))
            .Then(_ => LoadPlayer(loader, stopwatch))
            .Done(_ => Complete(loader, stopwatch))
            .AddTo(disposables);
        return loader.Progress;
    }

    /// <summary>
    /// Sets the game clock: half the way of the answer has passed since the server looked at its own. Asks again when the
    /// way was too long, or when the device's clock was turned back meanwhile.
    /// </summary>
    private Promise<Env> ApplyEnv(Data.Env data)
    {
        env = new Env(data);
        var roundTrip = DeviceClock.LocalNow - GameApi.ClockAskedAt;
        if (roundTrip > longestRoundTrip || roundTrip < TimeSpan.Zero)
        {
            return GameApi.Environment().AddTo(disposables).Then(ApplyEnv);
        }

        var halfTrip = roundTrip.TotalMilliseconds * 0.5;
        GameTime.BaseTime = env.ServerTime + TimeSpan.FromMilliseconds(Math.Round(halfTrip));
        HTTPLogger.Log($"GameTime: {GameTime.Now}\nNetwork Latency: {(int)halfTrip}ms");
        return Promises.Resolved(env);
    }

    private Promise<ApiSession> SignIn(GameDataDownloader loader, Stopwatch stopwatch)
    {
        stopwatch.Restart();
        return Record(loader.Authenticate(), "Authenticate", stopwatch, ApplySession);
    }

    private void ApplySession(ApiSession session)
    {
        this.session = session;
        ServerApi.SetAccessToken(session);
        AnalyticsHelper.TrackEventLogin();
        SocialNetworkHelper.AppEventLogin();
        AttributionHelper.Initialize();
        AttributionHelper.AppEventLogin();
    }

    private Promise<Unit[]> LoadTables(GameDataDownloader loader, Stopwatch stopwatch)
    {
        ServerApi.ForceConcurrent = true;
        stopwatch.Restart();
        return Promises.AllDone(
            Record(loader.Mst(env!.LatestMstRevision), "Mst", stopwatch, value => mst = value).AsUnit(),
            Record(loader.Opr(), "Opr", stopwatch, value => opr = new Opr(value)).AsUnit(),
            Record(loader.Evt(), "Evt", stopwatch, value => evt = value).AsUnit(),
            Record(loader.Ag(), "Ag", stopwatch, value => ag = value).AsUnit());
    }

    private Promise<Modernize> LoadPlayer(GameDataDownloader loader, Stopwatch stopwatch)
    {
        stopwatch.Restart();
        return Record(loader.Modernize(), "Modernize", stopwatch, value => modernize = value);
    }

    private void Complete(GameDataDownloader loader, Stopwatch stopwatch)
    {
        ServerApi.ForceConcurrent = false;
        loader.Dispose();
        StopWatchController.Instance.Remove(stopwatch);
        user = new UserModel(modernize!, mst!);
        isReady = true;
        if (user.IsSocialLink)
        {
            SocialLinksUtil.SaveLinkFlag();
        }
        else
        {
            SocialLinksUtil.DeleteLinkFlag();
        }

        CloseSoldOutSale(user.assortmentSale, opr!.AssortmentSales);
    }

    /// <summary>A player who has bought every bundle on offer has no sale any more.</summary>
    private static void CloseSoldOutSale(AssortmentSale sale, List<OprAssortmentSale> offers)
    {
        if (sale.active && sale.purchasedProductIds is { } purchased)
        {
            sale.active = offers.Exists(offer => !purchased.Contains(offer.productId));
        }
    }

    /// <summary>
    /// Notes how long a step took. A failure sends the notes to the server. Requests have told the player of theirs; any other is
    /// thrown, because nobody else would tell him why the load stands still.
    /// </summary>
    private Promise<T> Record<T>(Promise<T> promise, string key, Stopwatch stopwatch, Action<T> onSuccess) => promise
        .Fail(e =>
        {
            AddRecord(key, stopwatch, e is HTTPException { response: var answer } ? answer.StatusDescription : e.Message);
            PostRecords();
            StopWatchController.Instance.Remove(stopwatch);
            if (e is not HTTPException)
            {
                throw new InvalidDataException($"{key}: {e.Message}", e);
            }
        })
        .Done(value =>
        {
            onSuccess(value);
            AddRecord(key, stopwatch, "OK");
        });

    private void AddRecord(string key, Stopwatch stopwatch, string? status) =>
        connectionRecordList.Add($"{key} : {stopwatch.ElapsedMilliseconds}ms : {status}");

    private void PostRecords()
    {
        var records = string.Concat(connectionRecordList.Select(static record => record + "\n"));
        Observable.NextFrame()
            .Subscribe(_ => LogClientApi.Create("LoadingError/SignIn-Modernize", records))
            .AddTo(disposables);
    }
}
