namespace Marrowby.Figures;

/// <summary>What a hand does. Every shape but the relaxed one is a picture of its own, named armfist, armflat and armpoint.</summary>
public enum Hand { Relaxed, Fist, Flat, Point }
