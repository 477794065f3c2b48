using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.FileProviders;

namespace Marrowby.Server;

/// <summary>The content host's part of the server: bundles, images and the terms, as the content builder wrote them.</summary>
internal static class ContentHost
{
    private static readonly string[] Roots = ["/assetbundles", "/assets", "/policies"];

    private static readonly TimeSpan glance = TimeSpan.FromMilliseconds(100);

    public static bool Serves(PathString path) => Array.Exists(Roots, root => path.StartsWithSegments(root));

    /// <summary>What an edition has of its own comes before what all share.</summary>
    public static void Serve(IApplicationBuilder host, ServerOptions options)
    {
        var folder = Path.GetFullPath(options.ContentFolder);
        var files = new CompositeFileProvider(new PhysicalFileProvider(Path.Combine(folder, options.Edition)), new BundleFiles(folder), new PhysicalFileProvider(folder));
        host.Use(async (http, next) =>
        {
            await WaitForPainter(files, folder, http);
            await next(http);
        });
        host.UseStaticFiles(new StaticFileOptions { FileProvider = files, ServeUnknownFileTypes = true });
    }

    /// <summary>On a fresh machine the game opens before all is painted: who asks for something too early gets it as soon as it is there.</summary>
    private static async Task WaitForPainter(IFileProvider files, string folder, HttpContext http)
    {
        while (UnfinishedContent.IsBeingPainted(folder) && !CanBeRead(files.GetFileInfo(http.Request.Path)))
        {
            await Task.Delay(glance, http.RequestAborted);
        }
    }

    /// <summary>Windows shows a new file a moment before it lets anybody open it.</summary>
    private static bool CanBeRead(IFileInfo file)
    {
        try
        {
            using var content = file.Exists ? file.CreateReadStream() : null;
            return content is not null;
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
