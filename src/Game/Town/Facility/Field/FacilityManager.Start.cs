using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

// The town is loaded. Mock-ups hold the places from the first frame on; facilities take them as their templates arrive.
public partial class FacilityManager
{
    /// <summary>Seconds without any news after which the town starts without what is missing.</summary>
    private const float longestWait = 20;

    [Authored("Kinds of facilities that stand on the same tile in every town.", Optional = true)]
    private List<OverrideUVDirection> overrideUVDirection = [];

    // Facilities that stand before the field is ready wait until then for those who work there.
    private readonly List<FacilityBase> willRestoreBelongs = [];
    private bool restoredBelongs;

    /// <summary>
    /// Puts all facilities on the field. The progress counts everything but decorations, which may come later. Throws, and puts
    /// nothing, when there are facilities of a kind that doesn't exist.
    /// </summary>
    public IProgressive Initialize(FacilityCollection collection)
    {
        facilities.Clear();
        willRestoreBelongs.Clear();
        restoredBelongs = false;
        PlowFieldFacility.ClearGroup();
        VerifyCollection(collection);
        var progress = new CompoundProgress();
        StartRoutine(InitializeRoutine(collection, progress));
        return progress;
    }

    /// <summary>The field is ready: brings back what goes on in the facilities, and who works there.</summary>
    public void SetupFarm()
    {
        RestoreBelongs();
        if (SceneContext.IsHome)
        {
            StartPollingActionDecoration();
        }
    }

    public void RestoreBelongs()
    {
        foreach (var facility in willRestoreBelongs)
        {
            facility.Restore(resting: false);
        }

        restoredBelongs = true;
        willRestoreBelongs.Clear();
    }

    private static void VerifyCollection(FacilityCollection collection)
    {
        var unknown = collection.FindAll(static model => model.MstFacility is null);
        if (unknown.Count > 0)
        {
            throw new InvalidOperationException("存在しないMstFacilityIdがFacilityModelに含まれてます.\n"
                + string.Join(", \n", unknown.Select(static model => $"[id: {model.id}, mstId: {model.mstFacilityId}]")));
        }
    }

    private IEnumerator InitializeRoutine(FacilityCollection collection, CompoundProgress progress)
    {
        var arranged = collection.Where(static model => !model.MstFacility.IsDecoration).Select(static model => model.MstFacility.Name).ToList();
        progress.AddToTotal(arranged.Count, arranged);
        foreach (var model in collection.ToArray())
        {
            facilityCollection.Add(model);
            ApplyOverride(model);
            PutMockup(model, applyConstruction: true, facility =>
            {
                if (restoredBelongs)
                {
                    facility.Restore(resting: IngameController.Layout?.EditTarget is not null);
                }
                else
                {
                    willRestoreBelongs.Add(facility);
                }

                // One that comes after the town was opened without it would lead past the total.
                if (!model.MstFacility.IsDecoration && !progress.IsDone)
                {
                    progress.Increment(model.MstFacility.Name);
                }
            });
        }

        var loaded = -1f;
        for (var waited = 0f; !progress.IsDone; waited += FrameClock.Delta)
        {
            if (progress.Loaded != loaded)
            {
                (loaded, waited) = (progress.Loaded, 0);
            }
            else if (waited > longestWait)
            {
                // The mock-ups stay; the player shouldn't have to wait for them as well. An error in the log would stop the load.
                Debug.LogWarning("Facilities don't load: " + progress.Tag);
                progress.SetDoneCount(arranged.Count);
            }

            yield return null;
        }

        CheckBuildEndedFacilities();
    }

    /// <summary>Tells once of what was finished while the player was away.</summary>
    private void CheckBuildEndedFacilities()
    {
        foreach (var site in FindAll<ConstructionFacility>())
        {
            site.ShowCompleteMessage();
        }
    }

    private void ApplyOverride(FacilityModel model)
    {
        foreach (var pin in overrideUVDirection)
        {
            if (pin.category == model.MstFacility.Category)
            {
                model.SetTransform(pin.uv.u, pin.uv.v, pin.direction);
                return;
            }
        }
    }

    /// <summary>Holds the place of a facility until it is loaded and stands there itself.</summary>
    private void PutMockup(FacilityModel model, bool applyConstruction, Action<FacilityBase> onPut)
    {
        var mockup = InstantiateMockup(FarmRoot.Territory.Tiles.UVToWorld(new GridUV(model.U, model.V)), model);
        PutToField(mockup);
        mockup.onLoaded = (_, facility) =>
        {
            RemoveFromField(mockup);
            mockup.Object.Destroy();
            PutToField(facility);
            onPut(facility);
        };
        mockup.LoadForInitialize(applyConstruction);
    }
}
