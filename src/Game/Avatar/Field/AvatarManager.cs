using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The people of the town on the screen.</summary>
public abstract class AvatarManager : SingletonBehaviour<AvatarManager>
{
    /// <summary>Those who walk on the field.</summary>
    public static AvatarControlManager Avatars => Instance.Controls;

    /// <summary>All of the family whose town it is, the unborn aside.</summary>
    public abstract AvatarCollection Collection { get; }

    /// <summary>Those of them who are old enough to work.</summary>
    public abstract AvatarCollection Workers { get; }

    /// <summary>The head of the family whose town it is.</summary>
    public abstract AvatarModel? FamilyHead { get; }

    protected abstract AvatarControlManager Controls { get; }

    /// <summary>The avatar has learned something. True, with a message, when it has reached a new level.</summary>
    public bool AddSkillPoint(AvatarModel avatar, Skill.Type skill, int points)
    {
        if (!avatar.skill.SkillPointAddition(skill, points))
        {
            return false;
        }

        SimpleMessageNotifier.Instance.Add(string.Format(Localization.Get("SimpleMessage.SkillUp"), avatar.name, AvatarDecorator.SkillText(skill)), SimpleMessage.Pattern.Default);
        AvatarStorage.Update(avatar);
        return true;
    }

    /// <summary>Sends visitors away and lets the family stand aside while the town is rearranged.</summary>
    public abstract Promise<Unit> SwitchLayoutEdit();

    /// <summary>Brings everybody back to where the player's data says they are.</summary>
    public abstract Promise<Unit> SwitchUserData(UserModel user);
}

/// <summary>Makes, finds and takes away the people on the field.</summary>
public abstract class AvatarControlManager
{
    /// <summary>The avatar on the field, free of everything that it did before.</summary>
    public abstract AvatarControl GenerateControl(AvatarModel avatar);

    /// <summary>The head of the family walks out of the house.</summary>
    public abstract AvatarControl? GenerateFamilyHead();

    /// <summary>The guest of somebody else's town enters.</summary>
    public abstract AvatarControl? GenerateGuest(AvatarModel avatar);

    /// <summary>A butler who does somebody else's work: under that avatar's id, or under one of his own.</summary>
    public abstract AvatarModel GenerateHandoffButlerModel(AvatarModel? avatar);

    public abstract AvatarControl? FindByID(int? avatarID);

    public abstract void DestroyControl(AvatarControl? control);

    /// <summary>Pushes those out who stand on the tiles of something that was just put there.</summary>
    public abstract void NoticeTileObjectPut(TileObject tileObj);
}
