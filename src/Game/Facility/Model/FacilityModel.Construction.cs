#nullable disable // What an answer leaves out stays null.

using Api;
using R3;

namespace Marrowby;

// Avatars build a facility: each works for four years of his life, and the work is done when all of them together have done it.
public partial class FacilityModel
{
    private const int yearsOfWork = 4;

    /// <summary>The server is being told that the builders go.</summary>
    public bool IsConnectingCompleteBuilders { get; private set; }

    /// <summary>The house stands, opened or not.</summary>
    public bool IsBuildEnded => activated || (IsOperational && builders.Count > 0) || BuildEndAt() <= GameTime.Now;

    public Construction.Status ConstructionStatus => IsBuildEnded ? Construction.Status.Completed
        : builders.Exists(static builder => !builder.IsEnd) ? Construction.Status.Constructing
        : Construction.Status.Waiting;

    /// <summary>The player has been told that it stands. Kept on the device.</summary>
    public bool ShowedBuildComplete
    {
        get => id is { } own && FacilityRecord.FindByFacilityId(own) is { activated: true };
        set
        {
            var record = FacilityStorage.FindOrCreate(this);
            record.activated = value;
            record.Save();
        }
    }

    private static double WorkSpan => yearsOfWork * Game.Config.GameYear;

    /// <summary>What takes no work is complete as soon as the town is ready for it.</summary>
    public bool IsConstructionComplete(UserModel user) => (MstFacility.Construction is { WorkLoad: < 1 } && CanBuild(user)) || IsBuildEnded;

    /// <summary>When the present builders will have done the work; none when they can't.</summary>
    public GameTime? BuildEndAt()
    {
        if (builders.Count == 0)
        {
            return null;
        }

        double work = MstFacility.Construction.WorkLoad;
        var times = new List<GameTime>(builders.Count * 2);
        foreach (var builder in builders)
        {
            times.Add(builder.startAt);
            times.Add(builder.startAt.AddSeconds(WorkSpan));
        }

        times.Sort();
        for (var i = 0; i + 1 < times.Count; i++)
        {
            var velocity = 0.0;
            foreach (var builder in builders)
            {
                velocity += builder.startAt <= times[i] && times[i] < builder.startAt.AddSeconds(WorkSpan) ? builder.velocity : 0;
            }

            var done = velocity * (times[i + 1] - times[i]).TotalSeconds;
            if (work <= done)
            {
                return velocity > 0 ? times[i].AddSeconds(Math.Ceiling(work / velocity)) : times[i];
            }

            work -= done;
        }

        return null;
    }

    /// <summary>Sends avatars to the site, and tells the server. All go home when the work is done. Gives the new ones.</summary>
    public List<Builder> CreateBuilders(List<AvatarModel> avatars)
    {
        var now = GameTime.Now;
        var added = avatars.ConvertAll(avatar => new Builder
        {
            avatarId = avatar.id!.Value,
            facilityId = id!.Value,
            startAt = now,
            endAt = now.AddSeconds(WorkSpan),
            velocity = avatar.ability.ConstrucitonPower(MstFacility),
            Avatar = avatar,
        });
        builders.AddRange(added);
        if (BuildEndAt() is { } end)
        {
            foreach (var builder in builders)
            {
                builder.endAt = builder.endAt > end ? end : builder.endAt;
            }
        }

        FacilityBuilderApi.CreateBuilders(this, avatars);
        return added;
    }

    /// <summary>Finishes the work for crystals, which the caller takes.</summary>
    public Promise<Unit> ReduceBuilders() => FacilityBuilderApi.Reduce(this).Done(_ => operationalAt = GameTime.Now);

    /// <summary>The work of some or all of them is over.</summary>
    public Promise<Unit> CompleteBuilders()
    {
        IsConnectingCompleteBuilders = true;
        return FacilityBuilderApi.Complete(this).Done(_ => IsConnectingCompleteBuilders = false);
    }

    /// <summary>One more animal for the pen. It is there when the call returns.</summary>
    public Promise<Unit> PurchaseAnimal(bool withCrystal)
    {
        Capacity++;
        return withCrystal ? FacilityApi.PurchaseAnimalWithCrystal(this) : FacilityApi.PurchaseAnimal(this);
    }

    public static class Construction
    {
        public enum Status
        {
            /// <summary>Nobody builds.</summary>
            Waiting = 0,
            Constructing = 1,
            Completed = 2,
        }
    }
}
