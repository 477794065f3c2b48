using System.Drawing;
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Marrowby.Engine;

namespace Marrowby.Bench;

/// <summary>A frame with 10,000 objects that do nothing, with and without a picture that the camera doesn't see. To stay under 0.3 ms.</summary>
[MemoryDiagnoser]
public class IdleObjectsBench
{
    private static HeadlessHost host = null!;

    [Params(false, true)]
    public bool HavePictures { get; set; }

    [GlobalSetup]
    public void Setup()
    {
        host = new HeadlessHost(new HostOptions { Size = new Size(1280, 720), Draws = false });
        new SceneObject("camera").AddComponent<Camera>();
        var sprite = new Sprite(Texture.White);
        for (var i = 0; i < 10_000; i++)
        {
            var node = new SceneObject("idle") { Position = new Vector3(100 + i, 0, 0) };
            if (HavePictures)
            {
                node.AddComponent<SpriteRenderer>().Sprite = sprite;
            }
        }
    }

    [GlobalCleanup]
    public void Cleanup() => host.Dispose();

    [Benchmark]
    public void Frame() => host.Step();
}
