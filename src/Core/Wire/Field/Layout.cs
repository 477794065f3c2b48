#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>A saved arrangement of the town.</summary>
public class Layout
{
    /// <summary>The layout's id; may be absent.</summary>
    public int? id;

    public int layoutNumber;

    /// <summary>The name the player gave it.</summary>
    public string name;

    /// <summary>Facilities placed on the field.</summary>
    public List<LayoutPosition> positions;

    /// <summary>Facilities kept in store.</summary>
    public List<LayoutStock> stocks;

    /// <summary>Production slots of the placed facilities (worker, recipe, start and end).</summary>
    public List<LayoutSlot> slots;

    /// <summary>Fruit-tree states.</summary>
    public List<LayoutTreeFacility> treeFacilities;

    /// <summary>Animal pen states.</summary>
    public List<LayoutAnimalFacility> animalFacilities;

    /// <summary>The layout in use.</summary>
    public bool active;

    /// <summary>The layout may be switched to.</summary>
    public bool activatable;

    public Layout()
    {
    }

    /// <summary>A copy whose lists can be changed freely; lists that are absent become empty ones.</summary>
    public Layout(Layout source)
    {
        id = source.id;
        layoutNumber = source.layoutNumber;
        name = source.name;
        active = source.active;
        activatable = source.activatable;
        positions = [.. source.positions ?? []];
        stocks = [.. source.stocks ?? []];
        slots = [.. source.slots ?? []];
        treeFacilities = [.. source.treeFacilities ?? []];
        animalFacilities = [.. source.animalFacilities ?? []];
    }
}
