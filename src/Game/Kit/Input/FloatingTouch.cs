using Marrowby.Engine;

namespace Marrowby;

/// <summary>Belongs to a sign or a bubble that floats over something: touches on it count for what lies below.</summary>
public sealed class FloatingTouch : Component
{
    /// <summary>The touch area of the nearest object above it in the tree; null while that one takes no touches.</summary>
    public TouchArea? Owner => Object.Parent?.GetComponentInParent<TouchShape>() is { IsActiveAndEnabled: true } owner ? owner : null;
}
