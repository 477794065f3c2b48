using System.Text;
using Data;

namespace Marrowby.Server;

/// <summary>A family with its town and all it owns: everything about one player.</summary>
public sealed class Household
{
    private readonly Shelf<User> user = new("user", _ => 0);
    private readonly Shelf<Books> books = new("books", _ => 0);
    private readonly Shelf<Goods> items = new("items", _ => 0);
    private readonly Shelf<Wardrobe> wardrobe = new("wardrobe", _ => 0);
    private readonly Shelf<Tutor> tutor = new("tutor", _ => 0);
    private readonly Shelf<Stall> stall = new("stall", _ => 0);

    public Household(int id)
    {
        Id = id;
        Shelves =
        [
            user, books, items, wardrobe, tutor, stall, Avatars, Relatives, Facilities, Obstacles, Lands, Weeds, Orders,
            PrincessOrders, SchoolStudents, NurseryStudents, NurseryReports, UniversityEntries, UniversityGifts, Ties, Praises, Carts, Layouts,
            Ships,
        ];
        books.Add(new Books());
        items.Add(new Goods());
        wardrobe.Add(new Wardrobe());
    }

    public int Id { get; }

    public User User
    {
        get => user.Get(0);
        set => user.Add(value);
    }

    public Books Books => books.Get(0);

    public Goods Items => items.Get(0);

    public Wardrobe Wardrobe => wardrobe.Get(0);

    public Stall Stall => stall.Find(0) ?? stall.Add(new Stall());

    public Shelf<Avatar> Avatars { get; } = new("avatar", avatar => avatar.Id);

    /// <summary>Those who left the family: retired or married elsewhere.</summary>
    public Shelf<Avatar> Relatives { get; } = new("relative", avatar => avatar.Id);

    public Shelf<Facility> Facilities { get; } = new("facility", facility => facility.Id);

    public Shelf<RemovedObstacle> Obstacles { get; } = new("obstacle", obstacle => obstacle.mstObstacleId);

    public Shelf<TappedLand> Lands { get; } = new("land", land => land.landId);

    public Shelf<Weed> Weeds { get; } = new("weed", weed => weed.id);

    public Shelf<Order> Orders { get; } = new("order", order => order.id);

    public Shelf<PrincessOrder> PrincessOrders { get; } = new("princess", order => order.id);

    public Shelf<SchoolStudent> SchoolStudents { get; } = new("school", student => student.AvatarId);

    public Shelf<NurseryStudent> NurseryStudents { get; } = new("nursery", student => student.AvatarId);

    public Shelf<NurseryReport> NurseryReports { get; } = new("report", report => report.Id);

    public Shelf<UniversityEntry> UniversityEntries { get; } = new("entry", entry => entry.Id);

    public Shelf<UniversityGift> UniversityGifts { get; } = new("gift", gift => gift.Id);

    /// <summary>Other households that this one knows, and how.</summary>
    public Shelf<Tie> Ties { get; } = new("tie", tie => tie.Id);

    public Shelf<Praise> Praises { get; } = new("praise", praise => praise.Id);

    public Shelf<Cart> Carts { get; } = new("cart", cart => cart.CartNumber);

    /// <summary>One at most.</summary>
    public Shelf<Ship> Ships { get; } = new("ship", _ => 0);

    public Shelf<Layout> Layouts { get; } = new("layout", layout => layout.layoutNumber);

    public Tutor? Tutor
    {
        get => tutor.Find(0);
        set
        {
            tutor.Clear();
            if (value is not null)
            {
                tutor.Add(value);
            }
        }
    }

    /// <summary>False when the player's own record was lost with a damaged save. There is no going on without it.</summary>
    internal bool HasUser => user.Count > 0;

    public bool InTutorial => User.TutorialState != TutorialStates.Done;

    internal IReadOnlyList<IShelf> Shelves { get; }

    /// <summary>Moves all times after a moment, wherever in the household they stand, except those that are to stay.</summary>
    internal void MoveTimes(GameTime after, TimeSpan by, HashSet<GameTime?> kept)
    {
        foreach (var shelf in Shelves)
        {
            foreach (var (id, document) in shelf.Documents.ToList())
            {
                var text = Encoding.UTF8.GetString(Json.Write(document));
                var moved = Json.MoveTimes(text, time => time > after && !kept.Contains(time), by);
                if (moved != text)
                {
                    shelf.IsLookedAt = true;
                    shelf.Take(id, Encoding.UTF8.GetBytes(moved));
                }
            }
        }
    }

    /// <summary>An avatar that lives with the family or has left it; null for all others.</summary>
    public Avatar? FindMember(int id) =>
        Avatars.Find(id) ?? Relatives.Find(id) ?? (Books.Gifted?.Away is { } away && away.Id == id ? away : null);

    /// <summary>An id that nothing of that kind had before.</summary>
    public int NewId(string kind)
    {
        var id = Books.LastIds.GetValueOrDefault(kind) + 1;
        return Books.LastIds[kind] = id;
    }
}
