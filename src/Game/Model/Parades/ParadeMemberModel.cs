using Api;
using R3;

namespace Marrowby;

/// <summary>An avatar who cheers in a parade, or a candidate.</summary>
public class ParadeMemberModel(Data.ParadeMember data) : ParadeMemberModelEnums
{
    /// <summary>Null for a candidate.</summary>
    public int? Id => data.id;

    /// <summary>None when the butler stands in.</summary>
    public int? AvatarId => data.avatarId;

    public bool IsButler => data.avatarId is null;

    public bool IsNew => data.id is null;

    public bool IsMandatory => data.ordinality == Ordinality.Mandatory;

    public bool IsOptional => data.ordinality == Ordinality.Optional;

    /// <summary>A friend has sent the member.</summary>
    public bool IsForeign => data.origin == Origin.Foreign;

    /// <summary>The member is a retired supporter who was called for crystals.</summary>
    public bool IsOb => data.isOb;

    /// <summary>The member belongs to the player's family, and keeps the boredom of the parade.</summary>
    public bool IsOfFamily => !IsForeign && !IsOb;

    public bool HasForeignUserName => !string.IsNullOrEmpty(data.foreignUserName);

    public string ForeignUserName => data.foreignUserName;

    public bool IsManneri => data.manneri >= ParadeRules.ManneriLimit;

    /// <summary>Resolves with none for the butler.</summary>
    public Promise<AvatarModel?> Avatar =>
        data.avatarId is { } id ? AvatarModelPool.Fetch(id).Select<AvatarModel?>(static avatar => avatar) : Promises.Resolved<AvatarModel?>(null);

    /// <summary>The avatar that screens show for the member: the butler when the avatar has left.</summary>
    public Promise<AvatarModel> Figure => Avatar.Select(static avatar => avatar ?? DummyAvatarModelFactory.Butler());

    /// <summary>The movements of those in a parade.</summary>
    public string AnimationSet => AnimationSetOf(IsForeign);

    public static string AnimationSetOf(bool isForeign) => isForeign ? "FriendParade" : "Parade";

    public static IEnumerable<int> Ids(List<ParadeMemberModel> members) => members.Select(static member => member.Id!.Value);

    /// <summary>Leaves out the butler.</summary>
    public static List<int> AvatarIds(List<ParadeMemberModel> members) => [.. members.Select(static member => member.AvatarId).OfType<int>()];

    public static int CheerPoint(AvatarModel.Ability ability) => ParadeRules.CheerPoint(ability.Charm);

    public static int BonusCheerPoint(AvatarModel.Ability ability) => CheerPoint(ability) * ParadeRules.BonusCheerFactor;

    /// <summary>The lively ones get more chances, and shorter ones.</summary>
    public static float PercentOfBonusChance(AvatarModel.Ability ability) => Math.Clamp(ability.Personality, 1, 100) / 10f;

    /// <inheritdoc cref="PercentOfBonusChance"/>
    public static float SecondsOfBonusChance(AvatarModel.Ability ability) => (100 - Math.Clamp(ability.Personality, 0, 99)) / 10f;

    public Promise<Unit> ReduceManneri() => ParadeMemberApi.ReduceManneri(this).Done(Cure);

    public Promise<Unit> ReduceManneriWithCrystal() => ParadeMemberApi.ReduceManneriWithCrystal(this).Done(Cure);

    public void AppeaseNoble(AvatarModel avatar) => data.manneri += ParadeRules.Boredom(avatar.ability.Personality);

    /// <summary>Lets the butler take the place of a member who has left the family.</summary>
    public void Handoff() => data.avatarId = null;

    private void Cure(Unit done) => data.manneri = ParadeRules.Cured(data.manneri);
}
