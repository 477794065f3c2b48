using System.Collections;
using Marrowby.Engine;
using Marrowby.Figures;

namespace Marrowby;

/// <summary>Looks every second for what time has done to the family: children are born, grow, and begin to work.</summary>
public partial class AvatarEventChecker : SingletonBehaviour<AvatarEventChecker>
{
    [Authored("Seconds between two looks.")]
    private float intervalSec = 1;

    private readonly List<AvatarModel> changed = [];
    private GameTime lastCheckIntervalEventAt;
    private Routine? interval;

    /// <summary>Whatever comes now has come since the load of the town. Stays true when the player leaves the window for a while.</summary>
    private bool hasLooked;

    public bool IsActive => interval is not null;

    /// <summary>When the look began that is under way.</summary>
    private GameTime CheckNow { get; set; }

    private static bool ExistsForceRetireEvent =>
        SequenceManager.Instance.Exists<SequenceForceRetire>() || SequenceManager.Instance.Exists<SequenceForceRetireHead>();

    /// <summary>The avatar belongs to the crew, and the ship is under way.</summary>
    public static bool InOcean(AvatarModel avatar) => avatar.IsVoyaging && Game.User.TradeShip is { IsVoyaging: true };

    public void StartInterval() => interval ??= StartRoutine(IntervalControl());

    public void StopInterval()
    {
        interval?.Stop();
        interval = null;
    }

    /// <summary>What has happened since the last look is told once.</summary>
    public void CheckIntervalEvent(bool isFirst = false)
    {
        CheckNow = GameTime.Now;
        CheckEventRebuildAvatar();
        CheckForceRetire();
        if (SceneContext.IsHome)
        {
            CheckEventMarriageOffer(isFirst);
            CheckIconRetry();
            CheckIconReject();
        }

        // Work begins and ends in many places, and children grow up; the HUD hears of both from here.
        IngameController.IngamePanel?.Normal.Status.UpdateAvatarLabel();
        lastCheckIntervalEventAt = CheckNow;
    }

    /// <summary>The avatar has reached the age since the last look.</summary>
    public bool CheckBecomeAge(AvatarModel avatar, int age)
    {
        var moment = avatar.birthday.AddSeconds((double)age * Game.Config.GameYear);
        return lastCheckIntervalEventAt < moment && moment <= CheckNow;
    }

    /// <summary>Sailors who have grown too old retire in the next port. Tells afterwards whether anybody did.</summary>
    public void CheckTradeEvent(Action<bool> onChecked)
    {
        if (!ExistsForceRetireEvent)
        {
            Find(AvatarManager.Instance.Workers, static avatar => avatar is { CanForceRetire: true, IsVoyaging: true } && !InOcean(avatar)).ForEach(QueueRetirement);
        }

        if (ExistsForceRetireEvent)
        {
            StartRoutine(PlayRetirements(onChecked));
        }
        else
        {
            onChecked(false);
        }
    }

    protected override void SingleAwake() => lastCheckIntervalEventAt = GameTime.Now;

    /// <summary>Waits for the scenes itself, because a run that goes on already takes the retirements in, but no callback.</summary>
    private static IEnumerator PlayRetirements(Action<bool> onChecked)
    {
        SequenceManager.Instance.StartSequence();
        while (!SequenceManager.Instance.Empty)
        {
            yield return null;
        }

        onChecked(true);
    }

    private static void QueueRetirement(AvatarModel avatar)
    {
        if (avatar.IsHead)
        {
            SequenceManager.Instance.Generate<SequenceForceRetireHead>().SetParameters(avatar);
        }
        else
        {
            SequenceManager.Instance.Generate<SequenceForceRetire>().SetParameters(avatar);
        }
    }

    private IEnumerator IntervalControl()
    {
        var pause = new WaitForSeconds(intervalSec);
        while (true)
        {
            CheckIntervalEvent(isFirst: !hasLooked);
            hasLooked = true;
            StartWaitingScenes();
            yield return pause;
        }
    }

    private void CheckEventRebuildAvatar()
    {
        var people = AvatarManager.Instance;
        foreach (var child in Find(people.Unborns, static avatar => avatar.IsBorn))
        {
            AvatarManager.TellBirth(child);
            people.RebuildAvatar(child, withEffect: false);
        }

        foreach (var child in Find(people.Unworkers, avatar => avatar.CanBeginWork || CheckBecomeAge(avatar, LifeStages.ChildAgeMin)))
        {
            people.RebuildAvatar(child, withEffect: !child.CanBeginWork);
        }

        foreach (var adult in Find(people.Workers, avatar => CheckBecomeAge(avatar, LifeStages.AdultAgeMin) || CheckBecomeAge(avatar, Stature.BeardAge)
            || CheckBecomeAge(avatar, Stature.WrinkleAge)))
        {
            people.RebuildAvatar(adult, withEffect: false);
        }
    }

    /// <summary>
    /// Avatars that have worked long enough retire as soon as the player has nothing else to look at. They wait for a ship at sea,
    /// and for the player to fetch their diploma, because it would go with them.
    /// </summary>
    private void CheckForceRetire()
    {
        if (!SceneContext.IsHome || !IngameController.IsNormalState || TutorialManager.InTutorial || !SequenceManager.Instance.Empty)
        {
            return;
        }

        Find(AvatarManager.Instance.Workers, static avatar => avatar is { CanForceRetire: true, IsUniversityForceGraduated: false } && !InOcean(avatar)).ForEach(QueueRetirement);
        if (!SequenceManager.Instance.Empty)
        {
            SequenceManager.Instance.StartSequence();
        }
    }

    /// <summary>Avatars that change leave the list meanwhile, so the result is a list of its own.</summary>
    private List<AvatarModel> Find(AvatarCollection avatars, Func<AvatarModel, bool> isChanged)
    {
        changed.Clear();
        foreach (var avatar in avatars)
        {
            if (isChanged(avatar))
            {
                changed.Add(avatar);
            }
        }

        return changed;
    }
}
