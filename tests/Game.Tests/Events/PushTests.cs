namespace Marrowby.Tests;

/// <summary>Systems that have a push service.</summary>
public sealed class PushTests : EventTest
{
    [Fact]
    public void TheDeviceIsRegisteredWhenTheGameIsLoaded()
    {
        var before = Platform.Push;
        Platform.Push = new Service();
        try
        {
            Enter();
            Assert.Equal("token", PushNotification.Instance.Token);
            AssertServerAgrees();
        }
        finally
        {
            // Platform.Push is static and would outlive the test, so it is put back even when an
            // assertion fails.
            Platform.Push = before;
        }
    }

    private sealed class Service : IPushMessages
    {
        public event Action<string>? Registered;

        public event Action<string>? Failed { add { } remove { } }

        public event Action<IReadOnlyDictionary<string, string>>? Received { add { } remove { } }

        /// <summary>
        /// The token goes through MainThread.Post rather than being raised inside this call.
        /// </summary>
        public void Register(string sender) => MainThread.Post(() => Registered?.Invoke("token"));

        public void ClearShown()
        {
        }
    }
}
