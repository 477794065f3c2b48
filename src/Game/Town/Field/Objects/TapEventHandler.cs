namespace Marrowby;

/// <summary>Hands its taps to whoever set the callback: a further tap area of something else.</summary>
public class TapEventHandler : FieldObject
{
    public Action<bool>? onTap { get; set; }

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        onTap?.Invoke(isHome);
    }
}
