namespace Marrowby.Engine;

/// <summary>
/// Plays a controller's state machine on its object and everything below. Once a frame, after the routines: requests and
/// parameters take effect, time goes on, at most one transition is taken in each layer, the pose is applied, and then clip
/// events and state behaviours are called.
/// When the object becomes active the machine begins at its default state, which counts from that moment. Disabling only
/// the animator keeps state and pose. A missing controller, state, parameter or node is ignored.
/// </summary>
public sealed partial class Animator : Component, IChecksItself
{
    [Authored("The state machine.", Optional = true)] private AnimatorController? controller;
    [Authored("How fast everything plays; 1 is as authored.")] private float speed = 1;

    private AnimatorController? prepared;
    private float[] parameters = [];
    private LayerPlay[] layers = [];
    private bool isAwaitingFrame;

    /// <summary>
    /// Another controller starts anew with the next frame; until then there is "no state". Giving the present one again
    /// changes nothing.
    /// </summary>
    public AnimatorController? Controller
    {
        get => controller;
        set
        {
            if (controller == value)
            {
                return;
            }

            controller = value;
            Restart();
            isAwaitingFrame = IsActiveAndEnabled;
        }
    }

    public float Speed
    {
        get => speed;
        set => speed = value;
    }

    /// <summary>True while there is a current state.</summary>
    public bool IsInitialized => Ready() && layers.Length > 0 && layers[0].Current is not null;

    public int LayerCount => controller?.Layers.Count ?? 0;

    /// <summary>Finds all nodes and values anew and starts at the default state with the next frame.</summary>
    public void Rebind()
    {
        RestoreValues();
        clips.Clear();
        Restart();
        isAwaitingFrame = IsActiveAndEnabled;
    }

    // ---- States

    /// <summary>
    /// Goes to a state with the next animation phase, in one layer or in all that have it (-1). Without a time, a state
    /// that plays already goes on.
    /// </summary>
    public void Play(string state, int layer = -1, float? normalizedTime = null) => Play(AnimatorController.HashOf(state), layer, normalizedTime);

    public void Play(int state, int layer = -1, float? normalizedTime = null) => Request(state, layer, normalizedTime, 0, false);

    /// <summary>Goes over to a state within some seconds, from its beginning unless a time is given.</summary>
    public void CrossFade(string state, float seconds, int layer = -1, float normalizedTime = 0) =>
        Request(AnimatorController.HashOf(state), layer, normalizedTime, seconds, true);

    private void Request(int state, int layer, float? time, float blend, bool isFade)
    {
        if (!Prepare())
        {
            return;
        }

        for (var i = 0; i < layers.Length; i++)
        {
            if (layer >= 0 && layer != i || controller!.Layers[i].Find(state) is not { } found)
            {
                continue;
            }

            layers[i].Wanted = found;
            layers[i].WantedTime = time;
            layers[i].WantedBlend = isFade ? blend : 0;
        }
    }

    public bool HasState(string state, int layer = 0) => HasState(AnimatorController.HashOf(state), layer);
    public bool HasState(int state, int layer = 0) => layer >= 0 && layer < LayerCount && controller!.Layers[layer].Find(state) is not null;

    /// <summary>The layer's present state; its hashes are 0 while there is none. During a blend it is still the old one.</summary>
    public AnimatorStateInfo GetState(int layer = 0) => Ready() && layer >= 0 && layer < layers.Length ? InfoOf(layers[layer].Current, layers[layer].Time) : default;

    /// <summary>The state that a blend leads to.</summary>
    public AnimatorStateInfo GetNextState(int layer = 0) => Ready() && layer >= 0 && layer < layers.Length ? InfoOf(layers[layer].Next, layers[layer].NextTime) : default;

    private AnimatorStateInfo InfoOf(AnimatorState? state, double time)
    {
        if (state is null)
        {
            return default;
        }

        var clip = controller!.Replace(state.Clip);
        return new(state.FullPathHash, state.NameHash, (float)time, clip?.Length ?? 0, clip?.Loops ?? false);
    }

    // ---- Parameters

    public void SetBool(string name, bool value) => Set(AnimatorController.HashOf(name), value ? 1 : 0);
    public void SetInteger(string name, int value) => Set(AnimatorController.HashOf(name), value);
    public void SetFloat(string name, float value) => Set(AnimatorController.HashOf(name), value);

    /// <summary>Stays set until a transition uses it.</summary>
    public void SetTrigger(string name) => Set(AnimatorController.HashOf(name), 1);
    public void SetTrigger(int hash) => Set(hash, 1);
    public void ResetTrigger(string name) => Set(AnimatorController.HashOf(name), 0);

    public bool GetBool(string name) => Get(name) != 0;
    public int GetInteger(string name) => (int)Get(name);
    public float GetFloat(string name) => Get(name);
    public bool HasParameter(string name) => controller?.IndexOf(AnimatorController.HashOf(name)) >= 0;

    private void Set(int hash, float value)
    {
        if (Prepare() && controller!.IndexOf(hash) is >= 0 and var index)
        {
            parameters[index] = value;
        }
    }

    private float Get(string name) => Prepare() && controller!.IndexOf(AnimatorController.HashOf(name)) is >= 0 and var index ? parameters[index] : 0;

    // ---- Behaviours

    /// <summary>The first behaviour of a class in any state.</summary>
    public T? GetBehaviour<T>() where T : StateBehaviour
    {
        if (!Prepare())
        {
            return null;
        }

        foreach (var layer in controller!.Layers)
        {
            foreach (var state in layer.States)
            {
                foreach (var behaviour in BehavioursOf(state))
                {
                    if (behaviour is T found)
                    {
                        return found;
                    }
                }
            }
        }

        return null;
    }

    private readonly Dictionary<AnimatorState, StateBehaviour[]> behaviours = [];

    private StateBehaviour[] BehavioursOf(AnimatorState state)
    {
        if (state.Behaviours.Count == 0)
        {
            return [];
        }

        if (!behaviours.TryGetValue(state, out var made))
        {
            behaviours.Add(state, made = [.. state.Behaviours.Select(static type => (StateBehaviour)Activator.CreateInstance(type)!)]);
        }

        return made;
    }

    // ---- Life

    protected internal override void OnEnabled()
    {
        AnimatorLoop.Add(this);
        Ready();
    }

    protected internal override void OnDisabled()
    {
        AnimatorLoop.Remove(this);
        if (Object.IsActive)
        {
            return;
        }
        // The next activation begins anew, from the values that stood before the clips changed them.
        RestoreValues();
        Restart();
    }

    /// <summary>True if there is a controller; makes room for its parameters and layers.</summary>
    private bool Prepare()
    {
        if (controller is null)
        {
            return false;
        }

        if (prepared == controller)
        {
            return true;
        }

        if (!controller.HasMachineOf(prepared))
        {
            parameters = [.. controller.Parameters.Select(static p => p.Start)];
            layers = new LayerPlay[controller.Layers.Count];
            for (var i = 0; i < layers.Length; i++)
            {
                layers[i] = new();
            }
        }

        prepared = controller;
        return true;
    }

    private void Restart()
    {
        foreach (var layer in layers)
        {
            layer.Clear();
        }

        isAwaitingFrame = false;
        if (prepared is null)
        {
            return;
        }

        for (var i = 0; i < parameters.Length; i++)
        {
            if (prepared.Parameters[i].Kind is ParameterKind.Trigger)
            {
                parameters[i] = 0;
            }
        }
    }

    /// <summary>Enters the default states if that is due. False while the object sleeps or waits for its first frame.</summary>
    private bool Ready(bool isFrame = false)
    {
        if (!IsActiveAndEnabled || isAwaitingFrame && !isFrame || !Prepare())
        {
            return layers.Length > 0 && layers[0].Current is not null && prepared == controller;
        }

        isAwaitingFrame = false;
        for (var i = 0; i < layers.Length; i++)
        {
            if (layers[i].Current is null && controller!.Layers[i].States is [var first, ..])
            {
                layers[i].Enter(first, 0);
            }
        }

        return true;
    }
}
