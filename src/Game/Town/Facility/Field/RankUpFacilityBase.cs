namespace Marrowby;

/// <summary>A facility that looks grander in a town of higher rank.</summary>
public class RankUpFacilityBase : FacilityBase
{
    /// <summary>It can grow by another step now.</summary>
    public bool IsExpandable => Model.NextExpansion is { } next && IngameController.Instance!.User.Level >= next.RequiredLevel;

    /// <summary>Builds it anew in the looks of the town's rank.</summary>
    public virtual void ChangeRank(int userRank) => FacilityManager.Instance.ChangeFacility(this);

    /// <summary>Called on the new building before the former one goes.</summary>
    public virtual void SwitchFacility(RankUpFacilityBase before)
    {
    }

    /// <summary>Called when the town has risen.</summary>
    public virtual void ShowLevelUpEffect(int userRank) => ChangeRank(userRank);
}
