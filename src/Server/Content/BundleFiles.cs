using Microsoft.Extensions.FileProviders;
using Microsoft.Extensions.Primitives;

namespace Marrowby.Server;

/// <summary>
/// The asset bundles. Clients ask for them in a folder named after their platform, and for that platform's manifest by the
/// folder's own name; our bundles are the same on all platforms, so there is only one of each.
/// </summary>
internal sealed class BundleFiles(string folder) : IFileProvider
{
    private const string Root = "assetbundles", Manifest = "manifest.vbundle";

    private readonly PhysicalFileProvider files = new(folder);

    public IFileInfo GetFileInfo(string subpath)
    {
        string[] path = subpath.Split('/', StringSplitOptions.RemoveEmptyEntries);
        if (path.Length < 3 || path[0] != Root)
        {
            return new NotFoundFileInfo(subpath);
        }

        string name = path[1] == path[2] ? Manifest : string.Join('/', path[2..]);
        return files.GetFileInfo($"{Root}/{name}");
    }

    public IDirectoryContents GetDirectoryContents(string subpath) => NotFoundDirectoryContents.Singleton;

    public IChangeToken Watch(string filter) => NullChangeToken.Singleton;
}
