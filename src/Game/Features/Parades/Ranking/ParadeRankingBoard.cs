namespace Marrowby;

/// <summary>The board beside the gate that tells whose parades are the best.</summary>
public class ParadeRankingBoard : ParadeFixture
{
    public override GridUV GetGridSize() => new(1, 3);

    public override void OnTap(bool isHome)
    {
        if (ParadeManager.CheckVisible())
        {
            UIManager.Instance.PresentUI<ParadeRankingWindow>().Initialize();
        }
    }
}
