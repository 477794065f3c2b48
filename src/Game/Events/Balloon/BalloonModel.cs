namespace Marrowby;

/// <summary>A player's balloon. Answers are read straight into it.</summary>
public class BalloonModel : BaseModel
{
    /// <summary>When the server made it.</summary>
    public GameTime createdAt;
}
