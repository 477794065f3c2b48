using Data;

namespace Marrowby;

/// <summary>A couple of a family tree and the couples of its children.</summary>
public abstract class Couple
{
    public abstract List<OffspringCouple> Children { get; }

    /// <summary>The row: how far below the root, which stands for nobody and has 0.</summary>
    public int Generation { get; set; }

    /// <summary>The pair of columns, from 0.</summary>
    public int FamilyLine { get; set; }
}

/// <summary>Stands above those from whom the family descends.</summary>
public class PrimogenialCouple(FamilyTreeModel model) : Couple
{
    public override List<OffspringCouple> Children { get; } = OffspringCouple.AllOf(model.children);
}

/// <summary>One of the family and whoever he or she married.</summary>
public class OffspringCouple(CoupleData data) : Couple
{
    public override List<OffspringCouple> Children { get; } = AllOf(data.children);

    /// <summary>Their cards, once they are on the sheet.</summary>
    public FamilyRecord? BloodRelative { get; private set; }

    public FamilyRecord? Spouse { get; private set; }

    public bool IsAdopted => data.isAdopted;

    /// <summary>The first headship that either of them held; null when neither led the family.</summary>
    public int? HeadGeneration => (HeadshipOf(data.bloodRelative), HeadshipOf(data.spouse)) switch
    {
        ({ } one, { } other) => Math.Min(one, other),
        var (one, other) => one ?? other,
    };

    public bool HasSpouse() => data.spouse is not null;

    public FamilyRecord InstantiateBloodRelative(Engine.SceneObject sheet, Prefab card) =>
        BloodRelative = InstantiateFamilyRecord(sheet, card, data.bloodRelative, FamilyTreeRelationEnum.Other);

    public FamilyRecord InstantiateSpouse(Engine.SceneObject sheet, Prefab card) =>
        Spouse = InstantiateFamilyRecord(sheet, card, data.spouse, FamilyTreeRelationEnum.Spouse);

    internal static List<OffspringCouple> AllOf(CoupleData[]? couples) => [.. (couples ?? []).Select(static couple => new OffspringCouple(couple))];

    private static int? HeadshipOf(FamilyRecordData? person) => person is { isHead: true } ? person.headGeneration : null;

    private static FamilyRecord InstantiateFamilyRecord(Engine.SceneObject sheet, Prefab card, FamilyRecordData person, FamilyTreeRelationEnum relation)
    {
        var record = card.InstantiateTo<FamilyRecord>(sheet);
        record.Setup(person, person.isHead ? FamilyTreeRelationEnum.Head : relation);
        return record;
    }
}

/// <summary>What somebody was to the family.</summary>
public enum FamilyTreeRelationEnum
{
    Head = 0,
    Spouse = 1,
    Other = 2,
}
