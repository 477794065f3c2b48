using Marrowby.Engine;

namespace Vowline.StreamBridge;

/// <summary>Ties a pending promise to the life of an owner: it is disposed with it. A settled one needs no owner.</summary>
public static class AddToPromiseExtensions
{
    public static Promise<T> AddTo<T>(this Promise<T> promise, ICollection<IDisposable> container)
    {
        if (promise.IsPending)
        {
            container.Add(promise);
        }

        return promise;
    }

    public static Promise<T> AddTo<T>(this Promise<T> promise, SceneObject owner)
    {
        if (promise.IsPending)
        {
            owner.Own(promise);
        }

        return promise;
    }

    /// <summary>The promise lives as long as the scene object that carries the component.</summary>
    public static Promise<T> AddTo<T>(this Promise<T> promise, Component owner) => promise.AddTo(owner.Object);
}
