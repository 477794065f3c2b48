using Marrowby.Engine;

namespace Marrowby;

/// <summary>Something that stands on the pier of the fair and answers a tap with a sound.</summary>
public abstract class FairStall : TileObject
{
    [Authored("Tiles along u and v.")]
    private GridUV gridSize = GridUV.one;

    [Authored("Heard on every tap."), Names(NamesAttribute.Sound)]
    private string tapSe = "";

    /// <summary>Marks and glitter show in the player's own town only, after the first lessons.</summary>
    protected static bool MayCall => SceneContext.IsHome && !TutorialManager.InTutorial;

    public override GridUV GetGridSize() => gridSize;

    protected override bool HidesWhatIsBehind => true;

    public override void OnTap(bool isHome)
    {
        if (tapSe.Length > 0)
        {
            SoundManager.Instance.PlaySound(tapSe);
        }

        base.OnTap(isHome);
    }

    protected static bool IsUnexplained(SupplementalTutorialModel.Categories category) =>
        TutorialManager.Instance.FindSupplementalTutorial(category) is { IsIncompleted: true };

    protected override void OnStarted()
    {
        AdjustGridPosition();
        base.OnStarted();
    }
}
