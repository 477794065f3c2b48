using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lets the events of a clip on one object call operations of another.</summary>
public class AnimationEventProxy : Component
{
    [Authored("Hears what the clip calls.")]
    private SceneObject target = null!;

    public void Call(string message) => target.SendMessage(message, requireReceiver: true);
}
