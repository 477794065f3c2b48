using System.Text;

namespace Marrowby.Engine;

public enum ParameterKind { Bool, Int, Float, Trigger }

public sealed record AnimatorParameter(string Name, ParameterKind Kind, float Start = 0)
{
    public int Hash { get; } = AnimatorController.HashOf(Name);
}

public enum Comparison { IsTrue, IsFalse, Is, IsNot, Greater, Less }

/// <summary>One test of a parameter. A trigger that holds is used up by the transition.</summary>
public sealed record AnimatorCondition(int Parameter, Comparison Comparison, float Value = 0);

/// <summary>A way to another state. All conditions must hold, and if a time is given, the state must have come to it.</summary>
public sealed class AnimatorTransition
{
    public required AnimatorState To { get; init; }
    public AnimatorCondition[] Conditions { get; init; } = [];

    /// <summary>Normalised time from which on the state may be left; null: at any time.</summary>
    public float? At { get; init; }

    /// <summary>Seconds for which both poses are blended; the old state counts as the current one meanwhile.</summary>
    public float Blend { get; init; }
}

public sealed class AnimatorState(string layer, string name, AnimationClip? clip, float speed = 1)
{
    public string Name { get; } = name;
    public AnimationClip? Clip { get; } = clip;
    public float Speed { get; } = speed;
    public int NameHash { get; } = AnimatorController.HashOf(name);
    public int FullPathHash { get; } = AnimatorController.HashOf($"{layer}.{name}");
    public List<AnimatorTransition> Transitions { get; } = [];

    /// <summary>Classes of <see cref="StateBehaviour"/>; each animator has its own objects of them.</summary>
    public List<Type> Behaviours { get; } = [];

    internal bool Is(int hash) => hash == FullPathHash || hash == NameHash;
}

/// <summary>States that exclude each other. The first one is where the layer begins.</summary>
public sealed class AnimatorLayer(string name)
{
    public string Name { get; } = name;
    public List<AnimatorState> States { get; } = [];

    /// <summary>Ways that start from every state. They are tried before the state's own.</summary>
    public List<AnimatorTransition> FromAny { get; } = [];

    internal AnimatorState? Find(int hash)
    {
        foreach (var state in States)
        {
            if (state.Is(hash))
            {
                return state;
            }
        }

        return null;
    }
}

/// <summary>A state machine as data: parameters, and layers of states. Later layers have the last word on a value.</summary>
public class AnimatorController(string name, AnimatorParameter[] parameters, AnimatorLayer[] layers)
{
    public string Name { get; } = name;
    public IReadOnlyList<AnimatorParameter> Parameters => parameters;
    public IReadOnlyList<AnimatorLayer> Layers => layers;

    /// <summary>The clip that is played where a state names this one.</summary>
    public virtual AnimationClip? Replace(AnimationClip? clip) => clip;

    /// <summary>Never 0, which means "no state".</summary>
    public static int HashOf(string name)
    {
        var hash = 2166136261u;
        foreach (var part in Encoding.UTF8.GetBytes(name))
        {
            hash = (hash ^ part) * 16777619u;
        }

        return hash == 0 ? 1 : (int)hash;
    }

    internal int IndexOf(int parameter)
    {
        for (var i = 0; i < parameters.Length; i++)
        {
            if (parameters[i].Hash == parameter)
            {
                return i;
            }
        }

        return -1;
    }

    /// <summary>Two controllers with the same machine differ in their clips only.</summary>
    internal bool HasMachineOf(AnimatorController? other) => other is not null && ReferenceEquals(other.Layers, Layers);

    private protected AnimatorParameter[] ParameterArray => parameters;
    private protected AnimatorLayer[] LayerArray => layers;

    public override string ToString() => Name;

    private protected AnimatorController(string name, AnimatorController machine) : this(name, machine.ParameterArray, machine.LayerArray) { }
}

/// <summary>Another controller's machine with some clips exchanged.</summary>
public sealed class AnimatorOverrides : AnimatorController
{
    private readonly Dictionary<AnimationClip, AnimationClip> replaced = [];

    public AnimatorOverrides(AnimatorController over, string? name = null) : base(name ?? over.Name, over)
    {
        foreach (var layer in over.Layers)
        {
            foreach (var state in layer.States)
            {
                if (state.Clip is { } clip)
                {
                    replaced[clip] = over.Replace(clip)!;
                }
            }
        }
    }

    /// <summary>The clips of the machine's states and what is played in their place.</summary>
    public IReadOnlyDictionary<AnimationClip, AnimationClip> Clips => replaced;

    public AnimationClip this[AnimationClip clip]
    {
        get => replaced[clip];
        set
        {
            if (replaced.ContainsKey(clip))
            {
                replaced[clip] = value;
            }
        }
    }

    /// <summary>Exchanges every clip whose own name contains "@" and the key.</summary>
    public void ReplaceKey(string key, AnimationClip by)
    {
        foreach (var clip in replaced.Keys.ToArray())
        {
            if (clip.Name.Contains("@" + key, StringComparison.Ordinal))
            {
                replaced[clip] = by;
            }
        }
    }

    public void ReplaceAll(AnimationClip by)
    {
        foreach (var clip in replaced.Keys.ToArray())
        {
            replaced[clip] = by;
        }
    }

    public override AnimationClip? Replace(AnimationClip? clip) => clip is null ? null : replaced.GetValueOrDefault(clip, clip);
}
