using Data;

namespace Marrowby;

/// <summary>A couple of a family tree and the couples of its children.</summary>
public abstract class Couple
{
    public abstract List<OffspringCouple> Children { get; }

    /// <summary>The row: how far below the root, which has 0 and shows no person.</summary>
    public int Generation { get; set; }

    /// <summary>The pair of columns, from 0.</summary>
    public int FamilyLine { get; set; }

    /// <summary>Set by the builder.</summary>
    public BloodLine BloodLine { get; set; } = null!;

    /// <summary>This couple, then generation by generation.</summary>
    public void ApplyToDescendent(Action<Couple> action) => ApplyToEachDepth((couples, _) => couples.ForEach(action));

    /// <summary>Once for each generation from this couple's, which counts as 0. The next one is collected before the action runs.</summary>
    public void ApplyToEachDepth(Action<List<Couple>, int> action)
    {
        List<Couple> level = [this];
        for (var depth = 0; level.Count > 0; depth++)
        {
            List<Couple> next = [.. level.SelectMany(static couple => couple.Children)];
            action(level, depth);
            level = next;
        }
    }

    /// <summary>This couple, then each child with all its descendants before the next one.</summary>
    public void ApplyDepthFirst(Action<Couple> action)
    {
        var waiting = new Stack<Couple>([this]);
        while (waiting.TryPop(out var couple))
        {
            action(couple);
            for (var i = couple.Children.Count - 1; i >= 0; i--)
            {
                waiting.Push(couple.Children[i]);
            }
        }
    }

    public void SortChildByBloodLinePriority() => Children.Sort(static (one, other) => one.BloodLine.Priority.CompareTo(other.BloodLine.Priority));
}

/// <summary>Stands above those from whom the family descends.</summary>
public class PrimogenialCouple(FamilyTreeModel model) : Couple
{
    public override List<OffspringCouple> Children { get; } = OffspringCouple.AllOf(model.children);
}

/// <summary>A member of the family with the spouse.</summary>
public class OffspringCouple(CoupleData data) : Couple
{
    public override List<OffspringCouple> Children { get; } = AllOf(data.children);

    /// <summary>Their cards, once they are on the sheet.</summary>
    public FamilyRecord? BloodRelative { get; private set; }

    public FamilyRecord? Spouse { get; private set; }

    public bool IsAdopted => data.isAdopted;

    public bool IsBloodRelativeHead => data.bloodRelative.isHead;

    public int BloodRelativeHeadGeneration => data.bloodRelative.headGeneration;

    /// <summary>Only where there is a spouse.</summary>
    public bool IsSpouseHead => data.spouse.isHead;

    /// <inheritdoc cref="IsSpouseHead"/>
    public int SpouseHeadGeneration => data.spouse.headGeneration;

    public bool HasSpouse() => data.spouse is not null;

    public FamilyRecord InstantiateBloodRelative(Engine.SceneObject sheet, Prefab card) =>
        BloodRelative = InstantiateFamilyRecord(sheet, card, data.bloodRelative, FamilyTreeRelationEnum.Other);

    public FamilyRecord InstantiateSpouse(Engine.SceneObject sheet, Prefab card) =>
        Spouse = InstantiateFamilyRecord(sheet, card, data.spouse, FamilyTreeRelationEnum.Spouse);

    internal static List<OffspringCouple> AllOf(CoupleData[]? couples) => [.. (couples ?? []).Select(static couple => new OffspringCouple(couple))];

    private static FamilyRecord InstantiateFamilyRecord(Engine.SceneObject sheet, Prefab card, FamilyRecordData person, FamilyTreeRelationEnum relation)
    {
        var record = card.InstantiateTo<FamilyRecord>(sheet);
        record.Setup(person, person.isHead ? FamilyTreeRelationEnum.Head : relation);
        return record;
    }
}

/// <summary>The person's part in the family.</summary>
public enum FamilyTreeRelationEnum
{
    Head = 0,
    Spouse = 1,
    Other = 2,
}
