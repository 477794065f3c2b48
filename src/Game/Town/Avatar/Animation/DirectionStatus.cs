namespace Marrowby;

/// <summary>Where a figure looks: towards the player or away, and to which side.</summary>
public sealed class DirectionStatus
{
    private bool front = true;
    private bool left = true;

    public bool IsFront => front;

    public bool IsLeft => left;

    public void Set(bool front, bool left) => (this.front, this.left) = (front, left);

    public void Set(DirectionStatus other) => (front, left) = (other.front, other.left);
}
