using LocalDataBase;
using SQLite;

namespace Marrowby;

/// <summary>What was last shown of an avatar: the birth, and the level in each skill.</summary>
public class AvatarRecord : SqliteRecodeBase<AvatarRecord>
{
    [Indexed]
    public int avatarId { get; set; }

    /// <summary>The birth has been shown.</summary>
    public bool born { get; set; }

    public int farmingLevel { get; set; }

    public int fishingLevel { get; set; }

    public int huntingLevel { get; set; }

    public int miningLevel { get; set; }

    public int smithingLevel { get; set; }

    public int cookingLevel { get; set; }

    public int tailoringLevel { get; set; }

    public int talkingLevel { get; set; }

    public int voyagingLevel { get; set; }

    public int LevelOf(Skill.Type skill) => skill switch
    {
        SkillEnums.Type.Farming => farmingLevel,
        SkillEnums.Type.Fishing => fishingLevel,
        SkillEnums.Type.Hunting => huntingLevel,
        SkillEnums.Type.Mining => miningLevel,
        SkillEnums.Type.Smithing => smithingLevel,
        SkillEnums.Type.Cooking => cookingLevel,
        SkillEnums.Type.Tailoring => tailoringLevel,
        SkillEnums.Type.Talking => talkingLevel,
        SkillEnums.Type.Voyaging => voyagingLevel,
        _ => 0,
    };

    public static AvatarRecord? FindByAvatarId(int avatarId) => DataService.FindBy<AvatarRecord>(nameof(avatarId), avatarId);
}

/// <summary>Throws for an avatar that the server doesn't know yet.</summary>
public class AvatarStorage : BaseSQLiteStorage<AvatarRecord>
{
    /// <summary>Age from which the player has surely seen an avatar's birth.</summary>
    private const int youngestSeenAge = 4;

    public static AvatarRecord FindOrCreate(AvatarModel avatar) =>
        AvatarRecord.FindByAvatarId(avatar.id!.Value) ?? Stored(new AvatarRecord { avatarId = avatar.id.Value });

    /// <summary>Notes the present levels as shown.</summary>
    public static void Update(AvatarModel avatar) => Transaction.Execute(() =>
    {
        var record = FindOrCreate(avatar);
        NoteLevels(record, avatar.skill);
        record.Save();
    });

    public static void Delete(AvatarModel avatar) => AvatarRecord.FindByAvatarId(avatar.id!.Value)?.Delete();

    /// <summary>Takes what avatars are now for shown. Those with a record stay as they are.</summary>
    public static void Restore(AvatarCollection avatars) => Transaction.Execute(() =>
    {
        var known = AvatarRecord.Table.Select(static record => record.avatarId).ToHashSet();
        foreach (var avatar in avatars)
        {
            if (!known.Add(avatar.id!.Value))
            {
                continue;
            }

            var record = new AvatarRecord { avatarId = avatar.id.Value, born = avatar.Age >= youngestSeenAge };
            NoteLevels(record, avatar.skill);
            record.Save();
        }
    });

    private static void NoteLevels(AvatarRecord record, Skill skill)
    {
        record.farmingLevel = skill.FarmingLevel;
        record.fishingLevel = skill.FishingLevel;
        record.huntingLevel = skill.HuntingLevel;
        record.miningLevel = skill.MiningLevel;
        record.smithingLevel = skill.SmithingLevel;
        record.cookingLevel = skill.CookingLevel;
        record.tailoringLevel = skill.TailoringLevel;
        record.talkingLevel = skill.TalkingLevel;
        record.voyagingLevel = skill.VoyagingLevel;
    }
}
