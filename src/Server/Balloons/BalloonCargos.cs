/*
 * Handles single cargos: what they ask for, who may fill them and what that yields. Balloons.Make
 * calls Draw for new cargos; the routes then act on them, and Pack ends in Stow, which
 * BalloonHelps also calls when computer-run households pack. The handlers get the household's book
 * through Balloons.Running, which first lets due helpers pack, so a cargo may differ from what the
 * client last saw. They therefore check its state before changing it, and a conflict tells the
 * client to close the screen or how the cargo is now.
 */
using System.Text;

namespace Marrowby.Server;

/// <summary>The cargos of balloons: what they ask for, and how they are packed, swapped and handed to helpers.</summary>
internal static class BalloonCargos
{
    private const int MostPieces = 12;

    /// <summary>Cargos that a rank point takes when the balloon leaves.</summary>
    private const int CargosPerRankPoint = 5;

    /// <summary>
    /// Until this has passed, a swapped cargo can't be packed, swapped again or offered to helpers,
    /// unless Ready ends the wait.
    /// </summary>
    private static readonly TimeSpan SwapTakes = TimeSpan.FromMinutes(20);

    public static void Map(Routes routes)
    {
        routes.Patch("/api/balloons/cargos/{id:int}/pack", call => Pack(call, call.Take));
        routes.Patch("/api/balloons/cargos/{id:int}/alchemize_pack", call => Pack(call, call.TakeOrBuy));
        routes.Patch("/api/balloons/cargos/{id:int}/help", Help);
        routes.Patch("/api/balloons/cargos/{id:int}/redraw", Redraw);
        routes.Patch("/api/balloons/cargos/{id:int}/ready", Ready);
    }

    /// <summary>Chooses what a cargo asks for: something new that the player's town makes, and that the balloon has least of.</summary>
    public static void Draw(Call call, Balloon balloon, BalloonCargo cargo, int level)
    {
        // Leaving out the present product makes a swap always bring another one; a new cargo still
        // has 0 there.
        var known = Array.FindAll(
            call.Master.Mst.products,
            row => row is { balloonPoint: > 0, productType: "Mst::Item" } && row.balloonRequiredLevel <= Math.Max(1, level) && row.id != cargo.MstProductId);
        // These are ids of items, not of products, so they are compared with productId.
        var made = call.Home.Facilities.Where(facility => facility.Activated).Select(facility => facility.MstFacilityId).Distinct()
            .SelectMany(call.Master.RecipesOf).Where(recipe => recipe.requiredSkillLevel <= call.SkillLevel(recipe.skillType)).Select(recipe => recipe.productId).ToHashSet();
        // A town that can make none of them is asked for any product of its level.
        var choice = Array.FindAll(known, row => made.Contains(row.productId)) is { Length: > 0 } own ? own : known;
        // MinBy takes the first of equals, so the shuffle decides between products that the
        // balloon has equally often.
        call.Dice.Shuffle(choice);
        var product = choice.MinBy(row => balloon.Cargos.Count(other => other.MstProductId == row.id));
        // At level 10 this is 62 times 0.7 to 1.3, about 43 to 81. A product with balloonMoney 10
        // is then asked for 4 to 8 times, one with 200 once.
        var worth = (12 + (5 * level)) * (0.7 + (0.6 * call.Dice.NextDouble()));
        cargo.MstProductId = product.id;
        cargo.Amount = Math.Clamp((int)Math.Round(worth / Math.Max(1, product.balloonMoney)), 1, Math.Min(MostPieces, 2 + level));

        // Helping is worth half as much again.
        cargo.Point = ((product.balloonPoint * cargo.Amount * 3) + 1) / 2;
    }

    /// <summary>The cargo is on board, and adds to what the flight will bring.</summary>
    public static void Stow(Call call, Balloon balloon, BalloonCargo cargo, Acquaintance packer)
    {
        (cargo.Packed, cargo.PackedUserId, cargo.PackedUserName, cargo.HelpedAt) = (true, packer.Id, packer.Nickname, null);
        // Summed anew from all packed cargos, so this one must be marked as packed first.
        var gains = balloon.Cargos.FindAll(one => one.Packed).ConvertAll(one => GainOf(call, one));
        // Dividing the sums loses less than dividing each cargo: 5 and 5 coins give 5, not 2 + 2.
        // Seven packed cargos give 1 rank point, ten give 2.
        balloon.Reward = new BalloonGain(gains.Sum(gain => gain.Money) / 2, gains.Count / CargosPerRankPoint, gains.Sum(gain => gain.ExpPoint) / 2, gains.Sum(gain => gain.BalloonPoint));
    }

    private static BalloonGain GainOf(Call call, BalloonCargo cargo)
    {
        var product = call.Master.Product(cargo.MstProductId);
        return new(product.balloonMoney * cargo.Amount, product.balloonRankPoint * cargo.Amount, product.balloonExpPoint * cargo.Amount, product.balloonPoint * cargo.Amount);
    }

    /// <summary>
    /// The routes differ only in pay. It runs before Stow, so if it throws, the cargo stays
    /// unpacked and nothing is earned.
    /// </summary>
    private static BalloonGain Pack(Call call, Action<int, int> pay)
    {
        var book = Balloons.Running(call, Common);
        var balloonId = call.Form.Int("balloon_id");
        // Undoes the id that Balloons.Make builds: 70123 belongs to household 7.
        var ownerId = balloonId / Balloon.IdsPerHousehold;
        var isOwn = ownerId == call.Home.Id;
        var balloon = isOwn ? book.Own : BalloonHelps.BalloonOf(call, book, ownerId);
        // The owner may have another balloon by now; Find then refuses as if there were none.
        var cargo = Find(call, balloon?.Id == balloonId ? balloon : null);
        var product = call.Master.Product(cargo.MstProductId);
        // Owners can't pack a cargo while their call for it is out; they must first set it back to
        // NoHelp.
        var mayPack = isOwn
            ? cargo.HelpType == HelpType.NoHelp
            : product.balloonRequiredLevel <= call.Home.User.Status.level
                && (cargo.HelpType == HelpType.GlobalHelp || (cargo.HelpType == HelpType.FriendHelp && Friends.AreFriends(call, ownerId)));
        // The client sends the help type it saw, so a call that was changed meanwhile is refused.
        if (cargo.Packed || !mayPack || IsWaiting(call, cargo) || (int)cargo.HelpType != call.Form.Int("help_type"))
        {
            throw Changed(call, cargo);
        }

        pay(product.productId, cargo.Amount);
        Stow(call, balloon!, cargo, Acquaintance.Of(call, call.Home.Id));
        // For 5 pieces of 3 points an owner gets 15 and a helper 23.
        var gain = isOwn ? GainOf(call, cargo) : GainOf(call, cargo) with { BalloonPoint = cargo.Point };
        // The book is the packer's, also when the balloon is another's. Owners earn points here
        // and again when the balloon leaves.
        book.Points += gain.BalloonPoint;
        call.Earn(gain.Money);
        if (call.Form.Flag("pool"))
        {
            // The icons that fly in another town promise beginners more.
            call.Home.Books.Pooled.expPoint += BeginnerSupport.Exp(call, gain.ExpPoint);
            call.Home.Books.Pooled.rankPoint += BeginnerSupport.RankPoints(call, gain.RankPoint);
        }
        else
        {
            call.GainRank(gain.RankPoint, isSupportActive: false);
            call.GainExp(gain.ExpPoint, isSupportActive: false);
        }

        return gain;
    }

    private static object? Help(Call call)
    {
        var balloon = Balloons.Running(call, Common).Own;
        var (cargo, plan, type) = (Find(call, balloon), Balloons.Plan(call), BalloonHelps.TypeOf(call));
        if (cargo.Packed || IsWaiting(call, cargo))
        {
            throw Changed(call, cargo);
        }

        var most = type == HelpType.FriendHelp ? plan.MaxFriendHelpCount : plan.MaxNeighborHelpCount;
        // Packed cargos still count towards the limit, but this cargo doesn't, so its call can be
        // repeated.
        if (type != HelpType.NoHelp && balloon!.Cargos.Count(other => other != cargo && other.HelpType == type) >= most)
        {
            throw Common(string.Format(call.World.Content.Texts["BalloonView.Popup.RequestHelpLimit"], plan.MaxFriendHelpCount, plan.MaxNeighborHelpCount));
        }

        cargo.HelpType = type;
        // Repeating a call draws a new time; NoHelp gives null, which stops Answer from packing
        // it.
        cargo.HelpedAt = BalloonHelps.WhenAnswered(call, type);
        return null;
    }

    private static BalloonCargo Redraw(Call call)
    {
        var balloon = Balloons.Running(call, Common).Own;
        var cargo = Find(call, balloon);
        if (cargo.Packed || cargo.HelpType != HelpType.NoHelp || IsWaiting(call, cargo))
        {
            throw Changed(call, cargo);
        }

        Draw(call, balloon!, cargo, call.Home.User.Status.level);
        (cargo.RedrawAt, cargo.EnableAt) = (call.Now, call.Now + SwapTakes);
        return cargo;
    }

    private static object? Ready(Call call)
    {
        var cargo = Find(call, Balloons.Running(call, Common).Own);
        // Without a swap there is nothing to pay, and a second request costs nothing.
        if (cargo.EnableAt is { } enableAt)
        {
            call.PayForWait(enableAt);
            cargo.EnableAt = null;
        }

        return null;
    }

    /// <summary>The client's clock may be a moment ahead.</summary>
    private static bool IsWaiting(Call call, BalloonCargo cargo) => cargo.EnableAt > call.Now.AddSeconds(2);

    /// <summary>
    /// No balloon, one that has left and an unknown cargo id all end in the same refusal.
    /// </summary>
    private static BalloonCargo Find(Call call, Balloon? balloon) =>
        (balloon is { Shipping: false } ? balloon.Cargos.Find(cargo => cargo.Id == call.Id()) : null) ?? throw Common(call.World.Content.Texts["Server.Balloon.Gone"]);

    /// <summary>The messages of cargos' conflicts are records of their own. This one closes the screen.</summary>
    private static Refusal Common(string message) => Conflict(new { conflictType = "common", message });

    /// <summary>This one tells how the cargo is by now.</summary>
    private static Refusal Changed(Call call, BalloonCargo cargo) => Conflict(new
    {
        conflictType = "cargo",
        message = call.World.Content.Texts[cargo.Packed ? "Server.Balloon.Packed" : "Server.Balloon.Changed"],
        helpType = cargo.HelpType,
        nickname = cargo.PackedUserName,
        point = cargo.Point,
    });

    /// <summary>
    /// Refusal.Conflict takes text, so the record travels as JSON inside the message.
    /// </summary>
    private static Refusal Conflict(object record) => Refusal.Conflict(Encoding.UTF8.GetString(Json.Write(record)));
}
