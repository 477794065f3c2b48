using Api;
using Marrowby;
using R3;

namespace Model;

/// <summary>
/// A saved arrangement of the town, with what its facilities held when it was saved. Changes stay here until it is saved; a
/// request that fails leaves it as it was.
/// </summary>
public class LayoutModel(Data.Layout data, bool dummy = false) : IIdentifiedModel
{
    private Data.Layout data = data;

    /// <summary>A place that the player owns but has never saved into.</summary>
    public LayoutModel(int layoutNumber)
        : this(new Data.Layout { layoutNumber = layoutNumber }, dummy: true)
    {
    }

    /// <summary>Throws for one that the server doesn't have.</summary>
    public int Id => data.id ?? throw new InvalidOperationException($"Layout {LayoutNumber} has never been saved.");

    public int LayoutNumber => data.layoutNumber;

    /// <summary>Empty until the player names the plan.</summary>
    public string? Name
    {
        get => data.name;
        set => data.name = value;
    }

    /// <summary>The town looks like this plan.</summary>
    public bool Active
    {
        get => data.active;
        set => data.active = value;
    }

    /// <summary>Nothing but decorations is missing in it.</summary>
    public bool Activatable => data.activatable;

    public bool IsModified { get; private set; }

    /// <summary>The server has nothing under its number yet.</summary>
    public bool IsDummy { get; private set; } = dummy;

    /// <summary>Like the other lists, none until the detail is loaded.</summary>
    public List<LayoutPosition> Positions => data.positions;

    /// <summary>What is owned but not placed there.</summary>
    public List<LayoutStock> Stocks => data.stocks;

    public List<LayoutSlot> Slots => data.slots;

    public List<LayoutTreeFacility> TreeFacilities => data.treeFacilities;

    public List<LayoutAnimalFacility> AnimalFacilities => data.animalFacilities;

    /// <summary>A list of the caller's own.</summary>
    public List<LayoutPosition> CopiedPositions => [.. data.positions];

    /// <summary>A copy of the caller's own.</summary>
    public Data.Layout RawData => new(data);

    public bool IsEditable => data is { positions: not null, stocks: not null };

    /// <summary>Something that a town can't do without has no place.</summary>
    public bool NeedPut => data.stocks?.Exists(static stock => MstFacility.FindByID(stock.mstFacilityId) is { IsDecoration: false }) == true;

    /// <summary>The player's name for it, or its number.</summary>
    public string ShownName => string.IsNullOrEmpty(Name) ? DefaultName(LayoutNumber) : Name;

    public static string DefaultName(int layoutNumber) => string.Format(Marrowby.Engine.Localization.Get("Layout.Default.Name"), layoutNumber);

    // ---- Looking up

    /// <summary>The facility is owned but not placed there.</summary>
    public bool ContainsInStocks(int facilityId) => Stocks.Exists(stock => stock.facilityId == facilityId);

    public List<LayoutStock> FindStocks(int mstFacilityId) => Stocks.FindAll(stock => stock.mstFacilityId == mstFacilityId);

    public List<LayoutSlot> FindSlots(int facilityId) => Slots.FindAll(slot => slot.facilityId == facilityId);

    public LayoutTreeFacility? FindTreeFacility(int facilityId) => TreeFacilities.Find(tree => tree.facilityId == facilityId);

    public LayoutAnimalFacility? FindAnimalFacility(int facilityId) => AnimalFacilities.Find(pen => pen.facilityId == facilityId);

    public bool ExistsPosition(Predicate<LayoutPosition> predicate) => Positions.Exists(predicate);

    // ---- Changing

    public void Update(Data.Layout data) => (this.data, IsModified) = (data, false);

    public void UpdatePosition(int facilityId, int mstFacilityId, int u, int v, FacilityModel.Direction direction)
    {
        TakeOut(facilityId);
        Positions.Add(new LayoutPosition { facilityId = facilityId, mstFacilityId = mstFacilityId, u = u, v = v, direction = direction });
    }

    public void UpdateStock(int facilityId, int mstFacilityId)
    {
        TakeOut(facilityId);
        Stocks.Add(new LayoutStock { facilityId = facilityId, mstFacilityId = mstFacilityId });
    }

    public void ClearDetail() => (data.positions, data.stocks, IsModified) = (null, null, false);

    /// <summary>The detail of a player's first layout calls it active before it is saved.</summary>
    public void ForceInactiveIfDummy() => Active &= !IsDummy;

    // ---- The server

    public static Promise<List<LayoutModel>> Index() => LayoutApi.Index().Select(static all => all.ConvertAll(static one => new LayoutModel(one)));

    /// <summary>Makes one of the list the town.</summary>
    public static Promise<Unit> Activate(List<LayoutModel> list, int layoutNumber) => list.Exists(layout => layout.LayoutNumber == layoutNumber)
        ? LayoutApi.Activate(layoutNumber).Done(_ => list.ForEach(layout => layout.Active = layout.LayoutNumber == layoutNumber))
        : Promises.Rejected<Unit>(new ArgumentException("無効なlayoutNumberです"));

    public static Promise<Data.Layout> Expand(int layoutNumber) => LayoutApi.Expand(layoutNumber);

    public Promise<Unit> Detail() => LayoutApi.Detail(LayoutNumber).Done(Update).AsUnit();

    public Promise<Unit> Save() => LayoutApi.Save(LayoutNumber, Positions, Stocks)
        .Done(_ => (IsModified, IsDummy, data.activatable) = (false, false, !NeedPut))
        .AsUnit();

    /// <summary>
    /// Lets the server complete a layout of which only the places are known. It takes the place of <paramref name="saved"/>, and
    /// counts as saved, and as complete, only if that one does: the player may yet throw the changes away.
    /// </summary>
    public Promise<Unit> ReBuild(LayoutModel saved) => LayoutApi.ReBuild(LayoutNumber, Positions).Done(rebuilt =>
    {
        Update(rebuilt);
        (IsDummy, Active, data.activatable) = (saved.IsDummy, saved.Active, saved.Activatable);
    }).AsUnit();

    public Promise<Unit> ChangeName(string name) => LayoutApi.ChangeName(LayoutNumber, name).Done(_ => Name = name);

    /// <summary>The target must load its detail anew.</summary>
    public Promise<Unit> CopyTo(LayoutModel target) => LayoutApi.Copy(LayoutNumber, target.LayoutNumber).Done(_ =>
    {
        target.ClearDetail();
        (target.data.activatable, target.IsDummy) = (Activatable, false);
    });

    private void TakeOut(int facilityId)
    {
        Positions.RemoveAll(position => position.facilityId == facilityId);
        Stocks.RemoveAll(stock => stock.facilityId == facilityId);
        IsModified = true;
    }
}
