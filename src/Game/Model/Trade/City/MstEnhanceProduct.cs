using Marrowby;

namespace Model;

/// <summary>A good that cities can refine into a better one.</summary>
public sealed class MstEnhanceProduct(Data.MstEnhanceProduct data) : IIdentifiedModel
{
    public int Id => data.id;

    public int BaseMstItemId => data.baseMstItemId;

    public int ResultMstItemId => data.resultMstItemId;

    public MstEnhanceCategory Category => data.category;

    public MstItem? BaseMstItem => MstItem.FindById(BaseMstItemId);

    public MstItem? ResultMstItem => MstItem.FindById(ResultMstItemId);

    public List<MstEnhanceTool> EnhanceTools => Game.Mst.EnhanceTools.FindAll(row => row.MstEnhanceProductId == Id);
}

/// <summary>An item that makes refining succeed more often.</summary>
public sealed class MstEnhanceTool(Data.MstEnhanceTool data) : IIdentifiedModel
{
    public int Id => data.id;

    public int UseMstItemId => data.useMstItemId;

    /// <summary>In percentage points.</summary>
    public int BonusSuccessProbability => data.bonusSuccessProbability;

    public int MstEnhanceProductId => data.mstEnhanceProductId;

    public MstItem? UseMstItem => MstItem.FindById(UseMstItemId);
}
