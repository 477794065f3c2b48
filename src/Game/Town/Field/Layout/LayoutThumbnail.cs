using System.Numerics;
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The picture by which the player knows a saved layout: a file for each player and number.</summary>
/// <param name="target">Sees the field, and sleeps until a picture is taken.</param>
public class LayoutThumbnail(Camera target)
{
    private const int width = 400, height = 300;

    /// <summary>Half the height of what is seen, when the player looks from nearest and from farthest.</summary>
    private const float minCameraSize = 250, maxCameraSize = 1000;

    public static string Filename(int layoutNumber) => $"layout_thumbnail_{Game.User.UserCode}_{layoutNumber}.png";

    public string ThumbnailPath(int layoutNumber) => LayoutLocalDataController.DirectoryPath + "/" + Filename(layoutNumber);

    /// <summary>Takes the field as it is now, around a point or as near to it as the town reaches.</summary>
    public Promise<Unit> Save(int layoutNumber, Vector3 position)
    {
        var town = IngameCamera.Instance;
        var size = float.Lerp(minCameraSize, maxCameraSize, Math.Clamp((town.CurrentSize - town.MinSize) / (town.MaxSize - town.MinSize), 0, 1));
        var view = new Vector2(size * width / height, size);
        var middle = CameraUtil.AdjustInBounds(position, view, FarmRoot.Instance.MoveBounds);
        target.OrthographicSize = size;
        target.Object.Position = middle with { Z = town.Object.Position.Z };
        FarmRoot.Instance.ShowGround(new Box(middle.X - view.X, middle.Y - view.Y, middle.X + view.X, middle.Y + view.Y));

        // The picture is drawn within the call. Any longer, and the camera would draw into the window too.
        target.Enabled = true;
        var capture = ScreenCapturer.Instance.CaptureTargets([target], width, height);
        target.Enabled = false;
        var path = ThumbnailPath(layoutNumber);
        return capture.Done(picture => Keep(path, picture.EncodePng)).AsUnit();
    }

    /// <summary>The caller owns the picture. Fails when there is none.</summary>
    public Promise<Texture> Load(int layoutNumber) => File.Exists(ThumbnailPath(layoutNumber))
        ? IODispatcher.Instance.ReadByteData(ThumbnailPath(layoutNumber)).SelectWithCatch(file => Texture.Decode(Filename(layoutNumber), file, mipmaps: false))
        : Promises.Rejected<Texture>(new FileNotFoundException(Filename(layoutNumber)));

    /// <summary>Without a picture at the source nothing changes.</summary>
    public Promise<Unit> Copy(int fromNumber, int toNumber)
    {
        if (File.Exists(ThumbnailPath(fromNumber)))
        {
            Keep(ThumbnailPath(toNumber), () => File.ReadAllBytes(ThumbnailPath(fromNumber)));
        }

        return UnitPromise.Resolved;
    }

    /// <summary>The layout itself is with the server, so a full disk costs only its picture.</summary>
    private static void Keep(string path, Func<byte[]> picture)
    {
        try
        {
            Directory.CreateDirectory(LayoutLocalDataController.DirectoryPath);
            AtomicFile.Write(path, picture());
            Debug.Log("Thumnail saved: " + path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogWarning(e.Message);
        }
    }
}
