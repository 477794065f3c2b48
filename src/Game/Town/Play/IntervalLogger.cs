namespace Marrowby;

/// <summary>Marks where intervals begin and end, for those who measure the game from outside. It records nothing itself.</summary>
public class IntervalLogger : SingletonBehaviour<IntervalLogger>
{
    public bool Visible { get; set; }

    public void Begin(string tag)
    {
    }

    public void End(string tag)
    {
    }
}
