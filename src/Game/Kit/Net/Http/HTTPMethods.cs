namespace Marrowby;

/// <summary>What a request asks for. From <see cref="Post"/> on they change something.</summary>
public enum HTTPMethods
{
    Get = 0,
    Head = 1,
    Post = 2,
    Put = 3,
    Delete = 4,
    Patch = 5,
}
