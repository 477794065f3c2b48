namespace Marrowby;

/// <summary>The arch through which the troops come. Avatars may walk under it.</summary>
public class ParadeGate : ParadeFixture
{
    public override GridUV GetGridSize() => new(1, 3);
}
