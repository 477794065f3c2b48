using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Leads the troops of one noble through the visit.</summary>
public class ParadeTroopsHandler
{
    private readonly Action<bool, ParadeAvatarControl> onTap;
    private IDisposable? deliveryWatch;

    /// <summary>An exit that was asked for while they were still coming.</summary>
    private Action? pendingExit;

    protected State state;

    /// <summary>The knight's troops come without a head, because the knight stands beside the stage already.</summary>
    public ParadeTroopsHandler(ParadeNobleModel noble, Action<bool, ParadeAvatarControl> onTap)
        : this(noble, onTap, noBoss: noble.NobleType == ParadeNobleType.Knight)
    {
        Observable.EveryValueChanged(noble, static noble => noble.CurrentEmotion)
            .Subscribe(emotion => Troops.ChangeBossAnimation(AnimationRequest.Parade.FromEmotion(emotion)))
            .AddTo(Troops);

        // Not in every frame: what has been read is kept on the disk.
        deliveryWatch = Observable.Timer(TimeSpan.Zero, TimeSpan.FromSeconds(1)).Subscribe(_ => UpdateFriendDeliveryBadge(noble.UnreadFriendDeliveryCount)).AddTo(Troops);
    }

    protected ParadeTroopsHandler(ParadeNobleModel noble, Action<bool, ParadeAvatarControl> onTap, bool noBoss)
    {
        (Noble, this.onTap) = (noble, onTap);
        Troops = InstantiateTroops(noble.NobleType);
        Troops.Initialize(noBoss);
    }

    public enum State
    {
        Default = 0,
        Enter = 1,
        Wait = 2,
        Exit = 3,
        Destroyed = 4,
    }

    public ParadeTroops Troops { get; }

    public ParadeNobleModel Noble { get; }

    /// <summary>They are on their way to the stage. They may be sent off before they stand there.</summary>
    public bool IsComing => state == State.Enter;

    /// <summary>They stand at the stage.</summary>
    public bool IsWaiting => state == State.Wait;

    public bool EnableTap { get; set; }

    /// <summary>They are at the stage at once.</summary>
    public void Put()
    {
        if (Begin())
        {
            Troops.PutToFirstCheckPoint();
            Wait();
        }
    }

    /// <summary>Calls back when they stand at the stage, unless they have been sent off meanwhile.</summary>
    public virtual void Enter(Action? onArrived)
    {
        if (Begin())
        {
            Troops.MoveToFirstCheckPoint(() =>
            {
                Wait();
                (pendingExit ?? onArrived)?.Invoke();
            });
        }
    }

    /// <summary>Calls back when the first of them crosses the second line, and when the last does.</summary>
    public void Exit(Action? onArrived, Action? onPassed, bool cheering)
    {
        switch (state)
        {
            case State.Exit or State.Destroyed:
                Debug.LogWarning("Troops have already exit.");
                break;
            case State.Wait:
                (EnableTap, state) = (false, State.Exit);
                Troops.MoveToSecondCheckPoint(onArrived, onPassed, ClearTroops, cheering);
                break;
            default:
                Debug.Log("Pending Troops exit.");
                pendingExit = () => Exit(onArrived, onPassed, cheering);
                break;
        }
    }

    public void ClearTroops()
    {
        state = State.Destroyed;
        Troops.Alive()?.Object.Destroy();
        AtlasManager.Instance.RemoveUnusedCache();
    }

    /// <summary>The noble has no more to say.</summary>
    public void ClearIcon()
    {
        deliveryWatch?.Dispose();
        UpdateFriendDeliveryBadge(0);
        Troops.GetBossControl()?.DeactivateTalk();
    }

    /// <summary>False when they have come already.</summary>
    protected bool Begin()
    {
        if (state != State.Default)
        {
            Debug.LogWarning("Troops have already initialized.");
            return false;
        }

        state = State.Enter;
        return true;
    }

    private static ParadeTroops InstantiateTroops(ParadeNobleType type)
    {
        var troops = FarmRoot.Instance.Instantiate<ParadeTroops>(SharedPrefab.Find($"Prefabs/Parade/{type}Troops")!.gameObject!);
        troops.Position = FarmRoot.ParadeGuide.TroopsStartPos;
        return troops;
    }

    private void Wait()
    {
        state = State.Wait;
        AttachTapTrigger();
        Troops.GetBossControl()?.ActivateTalk();
    }

    private void AttachTapTrigger()
    {
        EnableTap = true;
        Troops.GetBossControl()?.extraTapTrigger = (isHome, control) =>
        {
            if (EnableTap)
            {
                onTap(isHome, (ParadeAvatarControl)control);
            }
        };
    }

    private void UpdateFriendDeliveryBadge(int count)
    {
        if (count > 0)
        {
            Troops.GetBossControl()?.ActivateAttention();
        }
        else
        {
            Troops.GetBossControl()?.DeactivateAttention();
        }
    }
}
