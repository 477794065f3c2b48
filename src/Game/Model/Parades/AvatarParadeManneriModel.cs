/*
 * Counts one avatar's boredom in the record it holds. Joining a parade and appeasing a noble add
 * the same points, set by personality; Reduce and ReduceWithCrystal ask the server first and call
 * Decrease afterwards.
 */
using Api;
using R3;

namespace Marrowby;

/// <summary>How tired of parades one of the family is.</summary>
public class AvatarParadeManneriModel(Data.AvatarParadeManneri data)
{
    /// <summary>
    /// Hides the constructor's parameter, so the properties read the record that Update puts here.
    /// </summary>
    private Data.AvatarParadeManneri data = data;

    public int AvatarId => data.avatarId;

    public int Point => data.point;

    public bool IsManneri => data.point >= ParadeRules.ManneriLimit;

    public void Update(Data.AvatarParadeManneri data) => this.data = data;

    public void JoinToParade(AvatarModel avatar) => data.point += ParadeRules.Boredom(avatar.ability.Personality);

    public void AppeaseNoble(AvatarModel avatar) => JoinToParade(avatar);

    public void Decrease() => data.point = ParadeRules.Cured(data.point);

    public Promise<Unit> Reduce() => ParadeApi.ReduceManneri(this).Done(_ => Decrease());

    public Promise<Unit> ReduceWithCrystal() => ParadeApi.ReduceManneriWithCrystal(this).Done(_ => Decrease());
}
