namespace Marrowby;

/// <summary>Links to people who would like to marry.</summary>
public sealed class FamilyFeature : TownFeature
{
    public override void OnPlayerFree() => SequenceURLPropose.CheckAndGenerate();
}
