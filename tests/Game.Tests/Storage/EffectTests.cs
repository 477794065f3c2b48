/*
 * Tests two components on a running game: the detector that reports a shake of the device, and the
 * particle effect that keeps its size and removes itself. Time passes only through Host, by single
 * steps or by RunFor, so readings set between steps are what the detector sees.
 */
using System.Numerics;

namespace Marrowby.Tests;

public sealed class EffectTests : CoreTest
{
    [Fact]
    public void OnlyAShakeIsAShake()
    {
        var device = new SceneObject("Device");
        device.AddComponent<ShakeDetector>();
        var listener = device.AddComponent<ShakeListener>();
        var rest = Motion.Acceleration;
        Host.RunFor(1);
        // A push of 2 from rest isn't enough, while 2.1 the other way is. Coming back to rest must
        // not count as another shake.
        Motion.Acceleration = rest + new Vector3(2, 0, 0);
        Host.Step();
        Assert.Equal(0, listener.Count);
        Motion.Acceleration = rest - new Vector3(2.1f, 0, 0);
        Host.Step();
        Motion.Acceleration = rest;
        Host.RunFor(1);
        Assert.Equal(1, listener.Count);
    }

    [Fact]
    public void AnEffectKeepsItsSizeAndGoesWithItsLastParticle()
    {
        SortingLayers.Define("Default", "Particle");
        UiTest.Open(Host, "");
        ShippedContent.Templates.Sources.Add("test.xml", """
            <Template name="Puff" use="Node" component="SimpleParticleEffect" alwayNormalizedScale="true" offset="3,4">
              <Node name="dust"><ParticleSystem duration="1" lifetime="0.5" rate="10"/></Node>
            </Template>
            """);
        // The effect undoes its parent's scale: 1 / 2 = 0.5 for x and y. A scale of 0 can't be
        // undone, so z becomes 1.
        var parent = new SceneObject("Parent") { LocalScale = new Vector3(2, 2, 0) };
        var puff = ShippedContent.Templates.Create("Puff", parent);
        Host.Step();
        Assert.Equal(new Vector3(0.5f, 0.5f, 1), puff.LocalScale);
        Assert.Equal(new Vector3(3, 4, 0), puff.LocalPosition);
        Assert.Equal("Particle", puff.GetComponentInChildren<ParticleSystem>()!.SortingLayer);
        // Particles are made for 1 second and live half a second, so the last is gone by about
        // 1.5. At 0.5 the effect must still be there, at 2.5 no longer.
        Host.RunFor(0.5);
        Assert.False(puff.IsDestroyed);
        Host.RunFor(2);
        Assert.True(puff.IsDestroyed);
        Assert.Empty(Failures);
    }

    public sealed class ShakeListener : Component
    {
        public int Count { get; private set; }

        /// <summary>
        /// Called by the detector on the same object. No interface binds the two, so the name has
        /// to stay.
        /// </summary>
        public void OnShake() => Count++;
    }
}
