namespace Marrowby;

/// <summary>A further tap area of another object. Taps go to the callback that this object has set.</summary>
public class TapEventHandler : FieldObject
{
    public Action<bool>? onTap { get; set; }

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        onTap?.Invoke(isHome);
    }
}
