using System.Net;

namespace Marrowby.Tests;

/// <summary>An HTTP listener can't ask the system for a free port, so ports are tried until one is.</summary>
internal static class LocalListener
{
    public static HttpListener Start(out string address)
    {
        for (var tries = 1; ; tries++)
        {
            // Below the ports that the system hands to outgoing connections.
            address = $"http://127.0.0.1:{Random.Shared.Next(20000, 32000)}";

            // One that failed to start has closed itself for good.
            var listener = new HttpListener { Prefixes = { address + "/" } };
            try
            {
                listener.Start();
                return listener;
            }
            catch (HttpListenerException) when (tries < 100)
            {
                // Taken; another may be free.
            }
        }
    }
}
