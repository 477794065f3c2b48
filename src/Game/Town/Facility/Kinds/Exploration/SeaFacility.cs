using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The beach. Its explorers go out in a boat, and are back when the boat is.</summary>
public class SeaFacility : ExplorationFacility
{
    [Authored("The fishing boat.")]
    private Prefab boatPrefab = null!;

    [Authored("Where it lies, from the beach's place.")]
    private Vector2 boatPlace;

    [Authored("Heard when the boat starts back; empty: nothing."), Names(NamesAttribute.Sound)]
    private string arrivedSe = "";

    [Authored("Heard when it leaves; empty: nothing."), Names(NamesAttribute.Sound)]
    private string departureSe = "";

    private Boat? boat;

    /// <summary>Who is at sea when the town is loaded has boarded long ago.</summary>
    private bool isResored;

    public override void RestoreSlots()
    {
        base.RestoreSlots();
        if (!boat.IsAlive())
        {
            boat = FarmRoot.Instance.Instantiate<Boat>(boatPrefab.gameObject!);
            boat.OnTapped = OnTap;
        }

        boat.Object.Position = Object.Position + new Vector3(IsFront ? boatPlace.X : -boatPlace.X, boatPlace.Y, 0);
        boat.Object.SetActive(false);
        if (IsExploring || IsAway)
        {
            // Out of sight it would never get to the open sea, and its party never home.
            boat.OnEndDeparture();
        }
        else
        {
            boat.Back(immediate: IngameController.Instance?.Loaded != true || IngameController.Layout?.EditTarget is not null);
        }

        isResored = true;
    }

    public override void OnTap(bool isHome)
    {
        if (isHome && boat is { CurrentState: Boat.State.Back })
        {
            NoticeFieldMessage(Localization.Get("SeaFacility.Notice.MovingBoat"));
            PlayTapAnimation();
            return;
        }

        base.OnTap(isHome);
    }

    /// <summary>Starts the boat once all explorers are aboard.</summary>
    public override void ExplorationStarted()
    {
        base.ExplorationStarted();
        if (isResored && boat is { CurrentState: Boat.State.Idle })
        {
            StartRoutine(DepartWhenAllAreAboard());
        }
    }

    /// <summary>Lets the explorers out when the boat is back.</summary>
    public override void CompleteSlots()
    {
        if (boat is null or { CurrentState: Boat.State.Idle })
        {
            base.CompleteSlots();
            return;
        }

        StartRoutine(ComeBack());
    }

    /// <summary>The explorers step out of the boat.</summary>
    public void OnBoatArrived() => base.CompleteSlots();

    protected override void OnDestroyed()
    {
        boat.Alive()?.Object.Destroy();
        base.OnDestroyed();
    }

    private bool IsAway => Model.explorers.Count > 0 && !Model.explorers[0].IsReturn;

    private IEnumerator DepartWhenAllAreAboard()
    {
        while (AvatarControls.Exists(static control => !control.EnteredBoat()))
        {
            yield return null;
        }

        if (IsAway && boat is { CurrentState: Boat.State.Idle })
        {
            Play(departureSe);
            boat.Departure();
        }
    }

    private IEnumerator ComeBack()
    {
        while (boat!.CurrentState == Boat.State.Departure)
        {
            yield return null;
        }

        // A layout or a scene may have brought it to the shore meanwhile.
        if (boat.CurrentState == Boat.State.Fishing)
        {
            Play(arrivedSe);
            boat.Back(immediate: false);
        }

        while (boat.CurrentState != Boat.State.Idle)
        {
            yield return null;
        }

        OnBoatArrived();
    }

    private static void Play(string sound)
    {
        if (sound.Length > 0)
        {
            SoundManager.Instance.PlaySound(sound);
        }
    }
}
