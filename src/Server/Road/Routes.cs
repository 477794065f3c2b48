using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;

namespace Marrowby.Server;

/// <summary>Where the features hang up their handlers, by verb and path.</summary>
internal sealed class Routes(IEndpointRouteBuilder endpoints, Road road)
{
    private readonly Dictionary<string, Handler> handlers = [];

    /// <summary>All that can be asked, each as verb and path.</summary>
    public IReadOnlyCollection<string> Questions => handlers.Keys;

    public void Get(string path, Handler handler) => Map("GET", path, handler);

    public void Post(string path, Handler handler) => Map("POST", path, handler);

    public void Put(string path, Handler handler) => Map("PUT", path, handler);

    public void Patch(string path, Handler handler) => Map("PATCH", path, handler);

    public void Delete(string path, Handler handler) => Map("DELETE", path, handler);

    /// <summary>The handler of a verb and a path, such as "GET /api/lands".</summary>
    public Handler Find(string question) => handlers[question];

    private void Map(string verb, string path, Handler handler)
    {
        handlers.Add($"{verb} {path}", handler);
        endpoints.MapMethods(path, [verb], http => road.Serve(http, handler));
    }
}
