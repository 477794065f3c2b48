using Marrowby.Server;

namespace Marrowby.Tests;

/// <summary>A game without window whose server is the very one that it brings along, with the real tables.</summary>
public abstract class TownTest : NetTest
{
    private readonly string save = Directory.CreateTempSubdirectory("marrowby").FullName;
    private GameServer? town;

    public override void Dispose()
    {
        CloseTown();
        Directory.Delete(save, recursive: true);
        base.Dispose();
    }

    // The server must not wait for the frames of the very thread that waits for it.
    protected void OpenTown(int port = 0)
    {
        town = Task.Run(() => GameServer.StartAsync(new ServerOptions
        {
            DataFolder = save,
            ContentFolder = BuiltContent.Folder,
            Time = Host.Time,
            Port = port,
        })).GetAwaiter().GetResult();
        Deployment.Current.UseLocalServer(town.Address, town.SharedSecret);
    }

    protected void CloseTown() => Task.Run(async () => await (town?.DisposeAsync() ?? default)).GetAwaiter().GetResult();
}
