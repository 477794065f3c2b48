using Marrowby;
using Model;

namespace Api;

/// <summary>Brings the master data of the revision that the server wants.</summary>
public sealed class MstApi : ServerApi
{
    private const string path = "/api/master_data.mpac";

    /// <summary>A document that lacks something leaves the promise pending, and the player is told what is wrong.</summary>
    public static Promise<Mst> Load(string revision) => Get<Data.Mst>(path).Select(data => new Mst(data, revision));
}
