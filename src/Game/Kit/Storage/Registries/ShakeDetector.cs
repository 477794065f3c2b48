/*
 * Compares each frame's acceleration with a slowly following average, which stands for the device
 * at rest, and sends the message when they lie far enough apart. OnStarted prepares the factor,
 * threshold and first average that OnUpdate relies on.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Sends "OnShake" to its object in every frame in which the device is shaken.</summary>
public class ShakeDetector : Component
{
    [Authored("Seconds between two readings.")]
    private float accelerometerUpdateInterval = 1f / 60;

    [Authored("How slowly the notion of a device at rest follows its movements, in seconds.")]
    private float lowPassKernelWidthInSeconds = 1;

    [Authored("How far a reading must be from rest, in units of gravity.")]
    private float shakeDetectionThreshold = 2;

    private float lowPassFilterFactor;
    private Vector3 lowPassValue;
    private Vector3 acceleration;
    private Vector3 deltaAcceleration;

    protected override void OnStarted()
    {
        lowPassFilterFactor = accelerometerUpdateInterval / lowPassKernelWidthInSeconds;
        // Squared once, to be compared with a squared length without taking a root: 2 becomes 4.
        shakeDetectionThreshold *= shakeDetectionThreshold;
        lowPassValue = Motion.Acceleration;
    }

    protected override void OnUpdate()
    {
        acceleration = Motion.Acceleration;
        // With the defaults the average moves 1/60 of the way, so a sudden change of 3 leaves a
        // difference of 2.95.
        lowPassValue = Vector3.Lerp(lowPassValue, acceleration, Math.Clamp(lowPassFilterFactor, 0, 1));
        deltaAcceleration = acceleration - lowPassValue;
        if (deltaAcceleration.LengthSquared() >= shakeDetectionThreshold)
        {
            Object.SendMessage("OnShake");
        }
    }
}
