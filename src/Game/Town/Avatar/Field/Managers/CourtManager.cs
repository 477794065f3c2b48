namespace Marrowby;

/// <summary>The figures of the court on the field: the knight, the nobles and their train.</summary>
public abstract class CourtManager : ControlManagerBase
{
    /// <summary>Throws for anybody who has nothing to do with parades.</summary>
    public static AvatarAnimation GetAnimations(DummyAvatarModel model) => (model.IsParade ? AvatarAnimationDB.Find(model.IsParadeFollower ? "Follower" : $"{model.type}") : null)
        ?? throw new ArgumentException("Can't Get NpcAvatarAnimations: " + model.name);

    /// <summary>The whole cast shares one id, so the model itself tells who is meant.</summary>
    public abstract FieldAvatarBase? FindControl(DummyAvatarModel model);

    /// <summary>Visitors are silent while a screen is open.</summary>
    public abstract void SuspendTalkControllers();

    public abstract void ResumeTalkControllers();
}
