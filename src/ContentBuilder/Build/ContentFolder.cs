namespace Marrowby.ContentBuilder;

/// <summary>The folder of everything authored. Files are named from it with forward slashes.</summary>
public sealed record ContentFolder(string Path)
{
    public string PathOf(string file) => System.IO.Path.Combine(Path, file);
}
