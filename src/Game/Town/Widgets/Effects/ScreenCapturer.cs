using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Takes pictures of what cameras see. The picture lives for one frame after it was handed over: copy, encode or show it at
/// once.
/// </summary>
public class ScreenCapturer : SingletonBehaviour<ScreenCapturer>
{
    /// <summary>The town alone, as large as the window.</summary>
    public Promise<Texture> CaptureField(int ignoreLayer = 0) => CaptureTargets([IngameCamera.Instance.Camera], ScreenSize, ignoreLayer);

    /// <summary>The screens alone.</summary>
    public Promise<Texture> CaptureUI(int ignoreLayer = 0) => CaptureTargets([UIManager.Instance.Camera], ScreenSize, ignoreLayer);

    public Promise<Texture> CaptureAll(int ignoreLayer = 0) => CaptureTargets(Camera.All, ScreenSize, ignoreLayer);

    public Promise<Texture> CaptureTargets(IReadOnlyList<Camera> targets, Vector2 textureSize, int ignoreLayer = 0) =>
        CaptureTargets(targets, (int)textureSize.X, (int)textureSize.Y, ignoreLayer);

    /// <summary>Later cameras draw over earlier ones. Those that are off are left out.</summary>
    /// <param name="ignoreLayer">One bit for each layer to leave out, besides "IgnoreCapture".</param>
    public Promise<Texture> CaptureTargets(IReadOnlyList<Camera> targets, int width, int height, int ignoreLayer = 0)
    {
        var captured = new Deferred<Texture>();
        StartRoutine(Capture([.. targets], width, height, ~(ignoreLayer | Layers.Mask("IgnoreCapture")), captured));
        return captured;
    }

    private static Vector2 ScreenSize => new(FingerTable.ScreenSize.Width, FingerTable.ScreenSize.Height);

    private IEnumerator Capture(List<Camera> targets, int width, int height, int layers, Deferred<Texture> captured)
    {
        var image = new Texture(width, height, TextureFormat.Rgb24, "Capture");
        var target = new RenderTarget(width, height, "Capture");
        var background = IngameCamera.Exist ? IngameCamera.Instance.Camera.Background : Color.Black;
        var isClean = false;
        foreach (var source in targets)
        {
            if (!source.IsAlive() || !source.IsActiveAndEnabled)
            {
                continue;
            }

            // A sleeping twin draws only when it is told to.
            var node = new SceneObject(source.Name, Object) { Position = source.Object.Position, Rotation = source.Object.Rotation };
            node.SetActive(false);
            var twin = node.AddComponent<Camera>();
            twin.CopySettings(source);
            twin.LayerMask &= layers;
            if (!isClean && twin.Clear == CameraClear.Nothing)
            {
                (twin.Clear, twin.Background) = (CameraClear.Background, background);
            }

            isClean = true;
            twin.Render(target);
            node.DestroyNow();
        }

        yield return WaitForEndOfFrame.Instance;
        if (isClean)
        {
            target.ReadTo(image);
        }
        else
        {
            image.Fill(background);
        }

        target.Destroy();
        yield return null;
        captured.Resolve(image);
        yield return null;
        image.Destroy();
    }
}
