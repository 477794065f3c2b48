using Marrowby.Engine;

namespace Marrowby;

/// <summary>A small picture with an amount above all screens.</summary>
public abstract class RewardIcon : Component
{
    [Authored("What was won.")]
    protected Picture icon = null!;

    [Authored("How much.")]
    protected Label amountLabel = null!;

    [Authored("Draws it.")]
    private Panel panel = null!;

    protected static void Play(string sound)
    {
        if (sound.Length > 0 && SoundManager.Exist)
        {
            SoundManager.Instance.PlaySound(sound);
        }
    }

    /// <summary>Under the camera of the interface, above the icons that are there already.</summary>
    protected void Attach()
    {
        Util.Reparent(UIManager.Instance.Camera.Object, Object);
        panel.Depth = UIManager.NextUnusedHomingIconDepth();
    }

    /// <summary>For words: the sparks of a screen would hide them.</summary>
    protected void DrawAboveEffects()
    {
        panel.Queues = QueueMode.StartAt;
        panel.StartingQueue = UIManager.NextUnusedRenderQueue();
    }

    /// <summary>Without a sprite of its own the icon keeps what is loaded into it.</summary>
    protected void ShowSprite(string name)
    {
        if (name.Length > 0)
        {
            icon.SpriteName = name;
        }

        icon.Object.SetActive(true);
        amountLabel.Object.SetActive(true);
    }
}
