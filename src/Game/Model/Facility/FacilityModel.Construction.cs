#nullable disable // What an answer leaves out stays null.

using Api;
using R3;

namespace Marrowby;

// Avatars build a facility: each works for four years of its life, and the work is done when all of them together have done it.
public partial class FacilityModel
{
    /// <summary>The server is being told that the builders go.</summary>
    public bool IsConnectingCompleteBuilders { get; private set; }

    /// <summary>The house stands, opened or not. Counted in whole seconds, because the site's counter does so, too.</summary>
    public bool IsBuildEnded => activated || (IsOperational && builders.Count > 0)
        || (BuildEndAt() is { } end && GameTimeHelper.SubtractSeconds(end, GameTime.Now) < 1);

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

    /// <summary>Seconds for which a builder works before going home.</summary>
    public static double WorkSpan => (double)ConstructionRules.MaxYears * Game.Config.GameYear;

    public List<BuilderSpan> BuilderSpans => builders.ConvertAll(static builder => new BuilderSpan(builder.startAt.DateTimeOffset, builder.velocity));

    /// <summary>What takes no work is complete as soon as the town is ready for it.</summary>
    public bool IsConstructionComplete(UserModel user) => (MstFacility.Construction is { WorkLoad: < 1 } && CanBuild(user)) || IsBuildEnded;

    /// <summary>When the present builders will have done the work; none when they can't.</summary>
    public GameTime? BuildEndAt()
    {
        if (builders.Count == 0 || ConstructionRules.EndAt(BuilderSpans, MstFacility.Construction.WorkLoad, Game.Config.GameYear) is not { } end)
        {
            return null;
        }

        return end;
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
            /// <summary>No builder is at work.</summary>
            Waiting = 0,
            Constructing = 1,
            Completed = 2,
        }
    }
}
