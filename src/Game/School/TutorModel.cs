#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A tutor at work in the nursery.</summary>
public class TutorModel
{
    public Model.MstTutorEnums.Categories category;
    public GameTime createdAt;
    public GameTime completeAt;
}
