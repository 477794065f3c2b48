#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>The people of a family.</summary>
public class AvatarCollection : List<AvatarModel>
{
}
