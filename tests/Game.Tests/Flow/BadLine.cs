namespace Marrowby.Tests;

/// <summary>
/// The line between game and server as it is on a train: answers come late, and some never do, though the server did what was asked.
/// All of it on simulated time, and one seed plays out in one way.
/// </summary>
public sealed class BadLine : IDisposable
{
    private readonly List<(string Address, LineTrouble Trouble)> next = [];
    private Random? dice;
    private double lost;

    public BadLine() => HTTPRequest.BadLine = Treat;

    /// <summary>From now on every answer takes 0.05 to 1.65 seconds, and this share of them is lost.</summary>
    public void Begin(int seed, double lost = 0) => (dice, this.lost) = (new Random(seed), lost);

    /// <summary>From now on the line is good again. What is late already stays late.</summary>
    public void End() => dice = null;

    /// <summary>The next answer from an address with this in it comes so much later.</summary>
    public void Delay(string address, double seconds) => next.Add((address, new LineTrouble(TimeSpan.FromSeconds(seconds), false)));

    /// <summary>The next answer from an address with this in it is lost, after the server has done its work.</summary>
    public void Lose(string address) => next.Add((address, new LineTrouble(TimeSpan.Zero, true)));

    public void Dispose() => HTTPRequest.BadLine = null;

    private LineTrouble Treat(HTTPRequest request)
    {
        var found = next.FindIndex(one => request.Url.AbsolutePath.Contains(one.Address, StringComparison.Ordinal));
        if (found >= 0)
        {
            var trouble = next[found].Trouble;
            next.RemoveAt(found);
            return trouble;
        }

        if (dice is null || request is not ApiRequest)
        {
            return default;
        }

        // The player is told of a lost answer that the game can't ask for again, and has to load anew.
        var isAskedAgain = !request.Method.IsWrite() || request.Header("Request-Id") is not null;
        return new LineTrouble(TimeSpan.FromSeconds(0.05 + (dice.NextDouble() * 1.6)), dice.NextDouble() < lost && isAskedAgain);
    }
}
