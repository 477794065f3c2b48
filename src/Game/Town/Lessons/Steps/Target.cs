using Marrowby;
using Marrowby.Engine;
using Model;

namespace Tutorial;

/// <summary>What a step points at on the field.</summary>
public sealed class Target
{
    public Type type;

    /// <summary>Not read from the tables.</summary>
    public string tag = "";

    public FacilityCategory facility;

    /// <summary>Which of that kind, the one that the player has longest being 0.</summary>
    public int facilityIndex;

    public GridUV uv;

    /// <summary>Marks the tile while the step lasts.</summary>
    public SceneObject? dummyTargetObject;

    public enum Type
    {
        /// <summary>The step doesn't need the town.</summary>
        None = 0,

        /// <summary>Leads to nothing.</summary>
        FieldObject = 1,

        Facility = 2,
        UV = 3,
    }

    /// <summary>None when the town hasn't got it.</summary>
    public static SceneObject? FindGameObject(FacilityCategory category, int index)
    {
        var found = FacilityManager.Instance.FindAll(facility => facility.MstData?.Category == category);
        found.Sort(static (a, b) => a.Model.Id.CompareTo(b.Model.Id));
        return index < found.Count ? found[index].Object : null;
    }

    /// <summary>None when the town hasn't got it.</summary>
    public SceneObject? GetObject() => type switch
    {
        Type.Facility when facility == FacilityCategory.Field => PlowFieldFacility.FindLessonTarget(FindGameObject(facility, facilityIndex)),
        Type.Facility => FindGameObject(facility, facilityIndex),
        Type.UV => GetDummyUVObject(),
        _ => null,
    };

    public SceneObject GetDummyUVObject()
    {
        if (!dummyTargetObject.IsAlive())
        {
            dummyTargetObject = new SceneObject("TutorialTarget");
            dummyTargetObject.AddComponent<TutorialFieldTarget>().SetGridPoint(uv);
        }

        return dummyTargetObject;
    }

    public void Cleanup()
    {
        dummyTargetObject.Alive()?.Destroy();
        dummyTargetObject = null;
    }
}
