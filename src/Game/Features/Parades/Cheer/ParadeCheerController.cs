using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Sits on a member while troops pass, and turns the player's touch into cheers.</summary>
public class ParadeCheerController : Component
{
    private static readonly WaitForSeconds WaitSeconds = new(0.8f);
    private static readonly string[] sounds = ["se_parade1", "se_parade2", "se_parade3", "se_parade4", "se_parade6"];
    private AvatarControl control = null!;
    private ParadeNobleModel noble = null!;
    private ParadeCheerBonusChance bonusChance = null!;
    private int cheerPoint;
    private int bonusCheerPoint;
    private bool cheerEnable = true;

    public void Initialize(ParadeNobleModel noble)
    {
        this.noble = noble;
        control = Object.GetComponent<AvatarControl>()!;
        cheerPoint = ParadeMemberModel.CheerPoint(control.ModelData.ability);
        bonusCheerPoint = ParadeMemberModel.BonusCheerPoint(control.ModelData.ability);
        control.SetDirection(isFront: false, isLeft: true);
        control.ParadeStatusWait();
        control.onRunAhead = InvalidateBonusChance;
        bonusChance = SharedPrefab.Find(nameof(ParadeCheerBonusChance))!.InstantiateTo<ParadeCheerBonusChance>(Object);
        bonusChance.Initialize(control);
    }

    /// <summary>Cheers, and returns the points; 0 while the member is still at the last cheer or shows a bonus chance.</summary>
    public int Cheer() => cheerEnable && !bonusChance.Enabled ? Score(cheerPoint) : 0;

    /// <summary>Takes the bonus chance, and returns the points; 0 when the member shows none.</summary>
    public int BonusCheer()
    {
        if (!bonusChance.Enabled)
        {
            return 0;
        }

        bonusChance.Cheer();
        return Score(bonusCheerPoint);
    }

    public void InvalidateBonusChance() => bonusChance.Invalidate();

    protected override void OnDestroyed()
    {
        control.onRunAhead = null;
        bonusChance.Alive()?.Object.Destroy();
    }

    private int Score(int point)
    {
        noble.Cheer(point);
        StartRoutine(CheerAction());
        return point;
    }

    private IEnumerator CheerAction()
    {
        cheerEnable = false;
        control.ParadeCheer();
        SoundManager.Instance.PlaySound(sounds[Dice.Range(0, sounds.Length)]);
        yield return WaitSeconds;
        cheerEnable = true;
        control.ParadeStatusWait();
        bonusChance.DrawLots();
    }
}
