using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.FileProviders;

namespace Marrowby.Server;

/// <summary>The content host's part of the server: bundles, images and the terms, as the content builder wrote them.</summary>
internal static class ContentHost
{
    private static readonly string[] Roots = ["/assetbundles", "/assets", "/policies"];

    public static bool Serves(PathString path) => Array.Exists(Roots, root => path.StartsWithSegments(root));

    /// <summary>What an edition has of its own comes before what all share.</summary>
    public static StaticFileOptions Options(ServerOptions options)
    {
        var folder = Path.GetFullPath(options.ContentFolder);
        return new StaticFileOptions
        {
            FileProvider = new CompositeFileProvider(new PhysicalFileProvider(Path.Combine(folder, options.Edition)), new BundleFiles(folder), new PhysicalFileProvider(folder)),
            ServeUnknownFileTypes = true,
        };
    }
}
