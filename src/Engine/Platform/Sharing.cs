namespace Marrowby.Engine;

public enum ShareResult { Done, NotAvailable, Failed }

/// <summary>Passes a text, and perhaps a picture, to other people through a service that is named.</summary>
public interface ISharing
{
    void Share(string service, string text, string? pictureFile, Action<ShareResult> answer);
}

/// <summary>Puts the text on the clipboard and the picture into the player's picture folder, ready to be posted anywhere.</summary>
public sealed class LocalSharing(IClipboard clipboard, string? folder = null) : ISharing
{
    public void Share(string service, string text, string? pictureFile, Action<ShareResult> answer)
    {
        clipboard.Text = text;
        var result = ShareResult.Done;
        if (pictureFile is not null)
        {
            try
            {
                var target = folder ?? Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.Create);
                Directory.CreateDirectory(target);
                File.Copy(pictureFile, Path.Combine(target, Path.GetFileName(pictureFile)), true);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
            {
                Log.Warning($"The picture could not be shared: {e.Message}");
                result = ShareResult.Failed;
            }
        }

        MainThread.Post(() => answer(result));
    }
}
