/*
 * Opens the ranking window on a tap and lends it two bundles, one for all players and one for
 * friends. They belong to the board, so pages loaded in one window are still there for the next.
 * The sign for new places is set when the board starts and goes out when the window opens.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The board on the square that tells who is ahead. It keeps what it has told.</summary>
public class RankingBoard : TileObject
{
    private static readonly GridUV size = new(2, 2);

    [Authored, Names(NamesAttribute.Sound)]
    private string tapSe = "";

    [Authored("There are new places.")]
    private SceneObject newRankingEffect = null!;

    private readonly RankingBundle globalRankingData = new();
    private readonly RankingBundle friendRankingData = new();
    private RankingWindow? window;

    protected override bool HidesWhatIsBehind => true;

    public override GridUV GetGridSize() => size;

    public override void OnTap(bool isHome)
    {
        if (tapSe.Length > 0)
        {
            SoundManager.Instance.PlaySound(tapSe);
        }

        base.OnTap(isHome);
        // A tap while the window is open still makes its sound but opens no second one.
        if (window.IsAlive())
        {
            return;
        }

        window = UIManager.Instance.PresentUI<RankingWindow>();
        window.Initialize(globalRankingData, friendRankingData);
        // The setting is reset along with the effect, or OnStarted would show it again.
        Game.User.settings.existNewRanking = false;
        newRankingEffect.SetActive(false);
    }

    protected override void OnCreated()
    {
        // The pictures must stand before the sprites are counted.
        if (FieldLook.Find(Object.Name) is { } look)
        {
            bgSprites.AddRange(FieldLookView.Create(look, Object, "look").GroundSprites);
        }

        base.OnCreated();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        AdjustGridPosition();
        newRankingEffect.SetActive(SceneContext.IsHome && Game.User.settings.existNewRanking);
    }
}
