using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Base of the scene-wide managers: <c>class SoundManager : SingletonBehaviour&lt;SoundManager&gt;</c>. A second one destroys
/// its own object when it is created.
/// </summary>
public abstract class SingletonBehaviour<T> : Component
    where T : SingletonBehaviour<T>
{
    // Never cleared: a destroyed manager counts as none, and the next scene may bring its successor.
    private static T? instance;

    [Authored("Survives scene changes.")]
    private bool dontDestroyOnLoad;

    /// <summary>The one living manager of this kind. Throws when there is none.</summary>
    public static T Instance
    {
        get
        {
            if (instance.IsAlive())
            {
                return instance;
            }

            instance = Scenes.FindFirst<T>();
            return instance ?? throw new Exception("Error: " + typeof(T).FullName + " is nothing.");
        }
    }

    /// <summary>Whether <see cref="Instance"/> is known to be there; never searches.</summary>
    public static bool Exist => instance.IsAlive();

    protected sealed override void OnCreated() => CheckInstance();

    /// <summary>Set-up of the one manager that stays; runs once, when it is created.</summary>
    protected virtual void SingleAwake()
    {
    }

    private bool CheckInstance()
    {
        if (Instance != this)
        {
            Object.Destroy();
            return false;
        }

        if (dontDestroyOnLoad)
        {
            Scenes.Keep(Object);
        }

        SingleAwake();
        return true;
    }
}
