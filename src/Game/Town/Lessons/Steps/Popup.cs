namespace Tutorial;

/// <summary>What pops up when a step begins.</summary>
public sealed class Popup
{
    public Type type;

    /// <summary>The butler's movement during these words.</summary>
    public AnimationType animationType;

    /// <summary>What the butler says, or the title of the window.</summary>
    public string description = "";

    /// <summary>The name of the animation or of the set of slides.</summary>
    public string asset = "";

    public enum Type
    {
        Butler = 0,
        Animation = 1,
        Slidable = 2,
    }

    public enum AnimationType
    {
        /// <summary>The butler goes on with the movement before.</summary>
        Loop = 0,

        Idle = 1,
        Cough = 2,
        GoPose = 3,
        HiPose = 4,
        Sweat = 5,
    }
}
