using System.Numerics;
using LocalDataBase;
using Marrowby.Engine;

namespace Marrowby;

// What people learn and lose, and what the player hears of it.
public partial class AvatarManager
{
    /// <summary>In the order in which they are told.</summary>
    private static readonly Skill.Type[] toldSkills =
    [
        Skill.Type.Cooking, Skill.Type.Farming, Skill.Type.Fishing, Skill.Type.Hunting, Skill.Type.Mining,
        Skill.Type.Smithing, Skill.Type.Tailoring, Skill.Type.Talking, Skill.Type.Voyaging,
    ];

    /// <summary>Ids of those whose banners still wait for their turn.</summary>
    private readonly HashSet<int> tellingSkills = [];

    public void AddAbility(AvatarModel model, AvatarModel.Ability.Type type, int points) => model.ability.AddPoint(type, points);

    /// <summary>The words rise from a place on the field.</summary>
    public void AddAbilityInField(AvatarModel model, AvatarModel.Ability.Type type, int points, string message, Vector3 position)
    {
        AddAbility(model, type, points);
        PopupMessageNotifier.Instance.NoticeMessage(message, position, AwakeSeType.SeType.Normal);
    }

    /// <summary>The words come in a banner.</summary>
    public void AddAbilityInWork(AvatarModel model, AvatarModel.Ability.Type type, int points, string message)
    {
        AddAbility(model, type, points);
        if (model.id is { } id)
        {
            SimpleMessageNotifier.Instance.AddWithAvatarCategory(id, message, SimpleMessage.Pattern.Default);
        }
    }

    /// <summary>The loss falls from a place of the interface. Throws for points below 0, and changes nothing then.</summary>
    public void SubtractAbility(AvatarModel model, AvatarModel.Ability.Type type, int points, Vector3 position)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(points);
        AddAbility(model, type, -points);
        UIManager.Instance.GenerateUI<DropCharm>()
            .Initialize(string.Format(Localization.Get("Common.Proposal.CharmDown"), points), position, UIManager.NextUnusedPanelDepth(), AwakeSeType.SeType.Normal);
    }

    /// <summary>The avatar has learned something. True, with a message, when it has reached a new level.</summary>
    public bool AddSkillPoint(AvatarModel avatar, Skill.Type skill, int points)
    {
        var before = avatar.skill.GetSkillLevelInType(skill);
        if (!avatar.skill.SkillPointAddition(skill, points))
        {
            return false;
        }

        var told = PushSkillUpMessage(avatar, skill);
        if (IngameController.IsGiftedAvatar(avatar))
        {
            var earned = EvtGifted.Current.PointForSkillUp(before, avatar.skill.GetSkillLevelInType(skill));
            told.Done(banner => banner.onFinish += () => IngameController.GiftedEvent?.TryAddPoint(avatar, earned, banner.CenterPosition));
        }

        AvatarStorage.Update(avatar);
        return true;
    }

    /// <summary>The player comes home: tells what has happened in the family since the last visit.</summary>
    public void SetupFarm()
    {
        if (SceneContext.IsHome)
        {
            CheckSkillUpAvatars();
            CheckBornedAvatars();
            AvatarEventChecker.Instance.StartInterval();
        }
    }

    /// <summary>
    /// Tells the levels that were reached since the last visit, once: they count as told when the last banner shows. An avatar that has only
    /// just joined the family has brought its levels along.
    /// </summary>
    public void CheckSkillUpAvatars()
    {
        Transaction.Execute(() =>
        {
            foreach (var avatar in workCollection.Where(avatar => !tellingSkills.Contains(avatar.id!.Value)))
            {
                var record = AvatarRecord.FindByAvatarId(avatar.id!.Value);
                Promise<SimpleMessage>? last = null;
                foreach (var skill in toldSkills)
                {
                    if (record?.LevelOf(skill) < avatar.skill.GetSkillLevelInType(skill))
                    {
                        last = PushSkillUpMessage(avatar, skill);
                    }
                }

                if (last is null)
                {
                    AvatarStorage.Update(avatar);
                }
                else
                {
                    tellingSkills.Add(avatar.id!.Value);
                    last.Done(_ =>
                    {
                        tellingSkills.Remove(avatar.id!.Value);
                        AvatarStorage.Update(avatar);
                    });
                }
            }
        });
    }

    private static Promise<SimpleMessage> PushSkillUpMessage(AvatarModel avatar, Skill.Type skill) => SimpleMessageNotifier.Instance.Add(
        string.Format(Localization.Get("SimpleMessage.SkillUp"), avatar.name, AvatarDecorator.SkillText(skill)),
        IngameController.IsGiftedAvatar(avatar) ? SimpleMessage.Pattern.Gifted : SimpleMessage.Pattern.Default);

    /// <summary>The banner waits until the player can see the town. Only then the birth counts as told, so that it is told again after an early end of the game.</summary>
    internal static void TellBirth(AvatarModel child) => SimpleMessageNotifier.Instance
        .AddWithAvatarCategory(child.id!.Value, string.Format(Localization.Get("SimpleMessage.BornedAvatar"), child.name), SimpleMessage.Pattern.Default)
        .Done(banner =>
        {
            child.ShowedBorn = true;
            Instance.birthJoy.InstantiateTo<AvatarIconView>(banner.Look).GenerateIcon(child, new AnimationRequest(AnimationRequest.happyTag));
            SoundManager.Instance.PlaySoundImmediate("jingle_good");
        });

    private void CheckBornedAvatars()
    {
        foreach (var child in unworkCollection)
        {
            if (child.ShowedBorn)
            {
                continue;
            }

            if (child.origin == AvatarModel.Origin.Local)
            {
                TellBirth(child);
            }
            else
            {
                child.ShowedBorn = true;
            }
        }
    }
}
