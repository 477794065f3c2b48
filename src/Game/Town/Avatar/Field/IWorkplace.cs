namespace Marrowby;

/// <summary>Something with points at which people work.</summary>
public interface IWorkplace
{
    int GetVertexPropertyCount();

    /// <summary>Its place counts from the object's, and its directions are those of the object as it faces now.</summary>
    VertexProperty GetVertexProperty(int index);
}
