namespace Marrowby;

/// <summary>A married pair of a family.</summary>
public class AvatarCouple
{
    public required AvatarModel husband;
    public required AvatarModel wife;

    public int MaxAge => Math.Max(husband.Age, wife.Age);
}
