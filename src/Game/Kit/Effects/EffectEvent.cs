using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lets clips and buttons play effects at marked places.</summary>
public class EffectEvent : Component
{
    [Authored("The entries, each on an object of its own.")]
    private List<EffectEmit> infoList = [];

    [Authored("Removes all effects when the object is hidden.")]
    private bool clearOnDisable;

    private readonly List<SceneObject> effects = [];

    /// <summary>Plays the first effect with this tag; nothing without one.</summary>
    public void Emit(string tag)
    {
        if (infoList.Find(info => info.tag == tag) is not { } found)
        {
            return;
        }

        var effect = SharedPrefab.Find(found.templateName)!.InstantiateTo(Object);
        effect.Position = found.Object.Position;
        effects.Add(effect);
    }

    public void Clear()
    {
        foreach (var effect in effects)
        {
            if (effect.IsAlive())
            {
                effect.Destroy();
            }
        }

        effects.Clear();
    }

    protected override void OnDisabled()
    {
        if (clearOnDisable)
        {
            Clear();
        }
    }
}

/// <summary>One effect of the list, which is played where this stands.</summary>
public class EffectEmit : Component
{
    [Authored("By which it is asked for.")]
    public string tag = "";

    [Authored, Names(NamesAttribute.Template)]
    public string templateName = "";
}
