namespace Marrowby;

/// <summary>The first troops of the event bring the knight, who leaves them and runs to the stage.</summary>
public class FirstTroopsHandler(ParadeNobleModel noble, Action<bool, ParadeAvatarControl> onTap) : ParadeTroopsHandler(noble, onTap, noBoss: false)
{
    /// <summary>Calls back when the knight is there.</summary>
    public override void Enter(Action? onArrived)
    {
        if (!Begin())
        {
            return;
        }

        Troops.MoveToFirstCheckPoint(() =>
        {
            var knight = Troops.GetBossControl<ParadeKnightControl>()!;
            Troops.DetachBoss();
            knight.RunToParadeStage(() =>
            {
                state = State.Wait;
                onArrived?.Invoke();
            });
        });
    }
}
