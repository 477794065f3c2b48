namespace Tutorial;

/// <summary>Steps that begin or have ended.</summary>
public sealed class Event(Scene scene, StepGroup stepGroup)
{
    public Scene scene { get; } = scene;

    public StepGroup stepGroup { get; } = stepGroup;
}
