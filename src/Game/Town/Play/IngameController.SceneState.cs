using R3;

namespace Marrowby;

public partial class IngameController
{
    private readonly SceneState sceneState = new();

    public static SceneState.State CurrentState => Instance!.sceneState.Current.CurrentValue;

    public static bool IsNormalState => CurrentState is SceneState.State.Normal;

    public static ReadOnlyReactiveProperty<SceneState.State> ReactiveState => Instance!.sceneState.Current;

    /// <summary>
    /// For those who wait until the player is free. Whoever hears of it may open something at once, so the next one asks
    /// <see cref="IsNormalState"/>.
    /// </summary>
    public static ReadOnlyReactiveProperty<bool> ReactiveIsNormal => Instance!.sceneState.IsNormal;

    /// <summary>Which part of the town has the player's attention.</summary>
    public sealed class SceneState
    {
        private readonly ReactiveProperty<State> current = new(State.Loading);
        private readonly ReactiveProperty<bool> isNormal = new(false);

        public enum State
        {
            Loading = 0,

            /// <summary>What the player is told after the load.</summary>
            FirstNews = 1,

            /// <summary>The player is free.</summary>
            Normal = 2,
            FacilityMove = 3,
            Shop = 4,

            /// <summary>A screen is open.</summary>
            UI = 5,

            /// <summary>A cut-in plays.</summary>
            Sequence = 6,
            LayoutEdit = 7,
            Scenario = 8,
        }

        public ReadOnlyReactiveProperty<State> Current => current;

        public ReadOnlyReactiveProperty<bool> IsNormal => isNormal;

        /// <summary>Hears the former and the next state, before those who wait for a free player do.</summary>
        public Action<State, State>? OnStateChanged { get; set; }

        public void Change(State next)
        {
            var previous = current.Value;
            if (next == previous)
            {
                return;
            }

            current.Value = next;
            isNormal.Value &= next == State.Normal;
            OnStateChanged?.Invoke(previous, next);

            // Last, because what opens now shall stay open: the new state closes all that doesn't belong to it.
            isNormal.Value = current.Value == State.Normal;
        }
    }
}
