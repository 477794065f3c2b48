namespace Marrowby;

/// <summary>The chronicle of praise. It opens where the player left it.</summary>
public class NurseryPraiseReceivedContents : NurseryPraiseContents
{
    protected override int FirstPage => Page?.CurrentPage ?? 1;

    protected override Promise<NurseryPraisePagerModel> Index(int page) => NurseryPraiseSummaryModel.Index(received: true, page);
}
