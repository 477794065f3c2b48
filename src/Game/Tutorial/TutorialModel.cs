namespace Marrowby;

/// <summary>The first-run tutorial, as the server keeps it.</summary>
public static class TutorialModel
{
    /// <summary>Tells the server that the whole tutorial is over. Nobody waits for the answer.</summary>
    public static void Done() => Api.TutorialApi.Done();
}
