namespace Marrowby;

// What this device remembers of an avatar. Only for avatars that the server has stored.
public partial class AvatarModel
{
    /// <summary>The player has seen the birth. Setting it is remembered at once.</summary>
    public bool ShowedBorn
    {
        get => GetRecord().born;
        set
        {
            var record = GetRecord();
            record.born = value;
            record.Save();
        }
    }

    /// <summary>A new record is not stored before it is saved.</summary>
    public AvatarRecord GetRecord() => AvatarRecord.FindByAvatarId(id!.Value) ?? new AvatarRecord { avatarId = id.Value };

    /// <summary>Remembers the present skill levels as shown.</summary>
    public void UpdateSkillRecord() => AvatarStorage.Update(this);

    public void DestroyRecord()
    {
        AvatarStorage.Delete(this);
        Debug.Log($"Destroy Record:{name}");
    }
}
