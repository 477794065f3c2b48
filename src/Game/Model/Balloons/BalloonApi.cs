/*
 * Turns what the models ask about balloons, cargos, calls for help and the ranking into server
 * requests. The classes keep no state; BalloonModel, BalloonCargoModel and the other models call
 * them and apply the answers. Requests about an existing balloon or cargo carry its id in the
 * path, so it must have been loaded with one first.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>The player's balloon and its rewards.</summary>
public sealed class BalloonApi : ServerApi
{
    private const string path = "/api/balloons";

    /// <summary>Loads a player's balloon. For a player without one the answer has no id.</summary>
    public static Promise<BalloonModel> Load(int userId) => Get<BalloonModel>(path, new HTTPForm { { "user_id", userId } });

    public static Promise<BalloonModel> Create() => Post<BalloonModel>(path);

    /// <summary>
    /// The id must be set, which it isn't on the answer for a player without a balloon. The
    /// shipping flag is left to BalloonModel.Shipping, which sets it before calling.
    /// </summary>
    public static Promise<BalloonModel.Point> Shipping(BalloonModel balloon) => Patch<BalloonModel.Point>(MakePath(path, balloon.id!, "shipping"));

    public static Promise<Unit> Refresh(BalloonModel balloon) => Delete(MakePath(path, balloon.id!)).AsUnit();

    /// <summary>
    /// The answer is read into the state's fields, but the unreceived counts are worked out from
    /// them; without Initialize they would stay 0.
    /// </summary>
    public static Promise<BalloonRewardModel.CurrentState> GetRewardsIndex() =>
        Get<BalloonRewardModel.CurrentState>(path + "/rewards").Done(static state => state.Initialize());

    public static Promise<Unit> ReceiveReward(int evtBalloonRewardId) =>
        Post(path + "/rewards/receive", new HTTPForm { { "evt_balloon_reward_id", evtBalloonRewardId } }).AsUnit();
}

/// <summary>One cargo. The messages of its conflicts are <see cref="BalloonCargoModel.Conflict"/> records.</summary>
public sealed class BalloonCargoApi : ServerApi
{
    private const string path = "/api/balloons/cargos";

    public static Promise<BalloonModel.Point> Pack(BalloonCargoModel cargo, bool isHome) => Pack(cargo, "pack", isHome);

    /// <summary>Crystals stand in for what is missing.</summary>
    public static Promise<BalloonModel.Point> AlchemizePack(BalloonCargoModel cargo, bool isHome) => Pack(cargo, "alchemize_pack", isHome);

    /// <summary>
    /// The enum travels as its number, FriendHelp as 1. The cargo's own helpType changes only in
    /// BalloonCargoModel.Help, once this succeeds.
    /// </summary>
    public static Promise<Unit> Help(BalloonCargoModel cargo, BalloonCargoModel.HelpType help) =>
        Patch(MakePath(path, cargo.id!, "help"), new HTTPForm { { "help_type", (int)help } }).AsUnit();

    /// <summary>
    /// The answer is a separate object; BalloonCargoModel.Redraw copies it into the cargo that the
    /// caller holds.
    /// </summary>
    public static Promise<BalloonCargoModel> Redraw(BalloonCargoModel cargo) => Patch<BalloonCargoModel>(MakePath(path, cargo.id!, "redraw"));

    public static Promise<Unit> Ready(BalloonCargoModel cargo) => Patch(MakePath(path, cargo.id!, "ready")).AsUnit();

    /// <summary>What is earned in another town waits until the player is home.</summary>
    private static Promise<BalloonModel.Point> Pack(BalloonCargoModel cargo, string action, bool isHome)
    {
        // Sends the help type as this cargo last knew it. When the server refuses,
        // BalloonCargoModel takes over the type that the conflict names.
        var form = new HTTPForm { { "help_type", (int)cargo.helpType }, { "balloon_id", cargo.balloonId } };
        // The flag is the reverse of the parameter: it is set when the player is away from home.
        form.AddFlag("pool", !isHome);
        return Patch<BalloonModel.Point>(MakePath(path, cargo.id!, action), form);
    }
}

/// <summary>Cargos of others that ask for help.</summary>
public sealed class BalloonHelpApi : ServerApi
{
    private const string path = "/api/balloons/helps";

    public static Promise<List<BalloonHelpModel>> Index(BalloonCargoModel.HelpType helpType) =>
        Get<List<BalloonHelpModel>>(path, new HTTPForm { { "help_type", (int)helpType } });

    /// <summary>
    /// Takes the same form as Index but posts it, since it has the server draw a new list instead
    /// of reading the present one.
    /// </summary>
    public static Promise<List<BalloonHelpModel>> Shuffle(BalloonCargoModel.HelpType helpType) =>
        Post<List<BalloonHelpModel>>(path + "/shuffle", new HTTPForm { { "help_type", (int)helpType } });
}

public sealed class BalloonRankingApi : ServerApi
{
    private const string path = "/api/balloons/ranking";

    /// <summary>
    /// Either argument may be null: the page is chosen by its number or by the player who stands on
    /// it.
    /// </summary>
    public static Promise<Data.BalloonRankingPage> Index(int? page, int? userId) => Get<Data.BalloonRankingPage>(path, EventRankingPage.Form(page, userId));
}
