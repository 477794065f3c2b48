using Marrowby.Engine;

namespace Marrowby;

/// <summary>An avatar in the list of the school or the university.</summary>
public class LearnerItem : AvatarListItem
{
    [Authored]
    private LearnerMarks marks = null!;

    public LearnerMarks Marks => marks;
}
