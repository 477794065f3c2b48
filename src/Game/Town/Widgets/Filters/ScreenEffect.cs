using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Draws the picture of the camera on its object through a filter. It is off until it is needed; without a filter the
/// picture stays as it is.
/// </summary>
public class ScreenEffect : Component
{
    private FilterBase? currentFilter;

    /// <summary>Makes a filter without using it yet. None when there is no such filter or the device can't run it.</summary>
    public T? Generate<T>()
        where T : FilterBase
    {
        if (SharedDB.Find<FilterDB>()!.Find<T>()?.gameObject is not { } template)
        {
            return null;
        }

        if (!template.GetComponent<FilterBase>()!.IsSupported)
        {
            Debug.LogWarning("ScreenEffect: not supported effect. - " + template.Name);
            return null;
        }

        return Util.InstantiateTo<T>(Object, template);
    }

    /// <summary>Uses another filter and ends the one before; none shows the picture as it is.</summary>
    public void ChangeFilter(FilterBase? filter)
    {
        if (currentFilter.IsAlive())
        {
            currentFilter.Object.Destroy();
        }

        currentFilter = filter;
    }

    public void ClearFilter() => ChangeFilter(null);

    protected override void OnStarted() => Enabled = false;

    protected override void OnEnabled()
    {
        if (Object.GetComponent<Camera>() is { } camera)
        {
            camera.Filter = image => currentFilter.Alive()?.GetAppliedMaterial(image);
        }
    }

    protected override void OnDisabled()
    {
        if (Object.GetComponent<Camera>() is { } camera)
        {
            camera.Filter = null;
        }
    }
}
