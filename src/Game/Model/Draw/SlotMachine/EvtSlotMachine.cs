namespace Marrowby;

/// <summary>A slot machine stands in the town.</summary>
public class EvtSlotMachine
{
    public int id;
    public string name = "";

    /// <summary>Crystals for a play.</summary>
    public int price;

    /// <summary>Charges for a free one.</summary>
    public int chargeMax;

    public GameTime startAt;
    public GameTime endAt;
    public string bannerImagePath = "";
    public List<EvtSlotMachinePrize> Prizes = [];

    /// <summary>Whether free plays can be earned at all.</summary>
    public bool chargeButtonVisible;

    /// <summary>Whether the slot machine stands at the fair now.</summary>
    public static bool IsActive => Game.Evt.slotMachine is { IsEnable: true };

    public bool IsEnable => Period.IsNow(startAt, endAt);

    public string BannerPath => $"{AssetConfig.BaseUrl}/{bannerImagePath}";

    public EvtSlotMachinePrize? FindPrize(int prizeId) => Prizes.Find(prize => prize.id == prizeId);
}

/// <summary>A pattern on the reel.</summary>
public class EvtSlotMachinePrize
{
    public int id;

    /// <summary>The item that is won.</summary>
    public int mstCostumePatternId;

    public Model.MstItem? Pattern => Model.MstItem.FindById(mstCostumePatternId);

    /// <summary>What is sewn by it, and stands for it in pictures.</summary>
    public Model.MstCostume? Costume => Model.MstCostume.FindByPatternID(mstCostumePatternId);
}
