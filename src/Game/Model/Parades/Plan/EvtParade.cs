#nullable disable // What an answer leaves out stays null.

using Model;

namespace Marrowby;

/// <summary>Nobles are received with parades.</summary>
public class EvtParade : Data.ParadePlan
{
    public int id;
    public GameTime startAt;
    public GameTime endAt;

    /// <summary>Results and rewards are shown until then.</summary>
    public GameTime displayUntil;

    public string bannerPath;
    public string webUrl;
    public List<EvtParadeReward> rewards = [];
    public List<EvtParadeReception> receptions = [];
    public List<EvtKingTrend> kingTrends = [];

    public static bool Exist => Current is not null;

    public static EvtParade Current => Game.Evt.parade;

    public bool IsActive => Period.IsNow(startAt, endAt);

    public bool IsVisible => Period.IsNow(startAt, displayUntil);

    public string BannerPath => $"{AssetConfig.BaseUrl}/{bannerPath}";

    public EvtParadeReception FindReceptionById(int receptionId) => receptions.Find(reception => reception.id == receptionId);

    /// <summary>The receptions that count in a town of that rank.</summary>
    public List<EvtParadeReception> ReceptionsOf(MstRank rank) => EvtParadeReception.OfCategory(receptions, rank.Category);
}
