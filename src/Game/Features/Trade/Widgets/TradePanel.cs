using Marrowby.Engine;

namespace Marrowby;

/// <summary>The open sea behind the trade's screens. It covers the town, which needn't be drawn meanwhile.</summary>
public class TradePanel : BaseUI
{
    [Authored]
    private SpriteIcon sea = null!;

    public override void Close(bool animation)
    {
        base.Close(animation);
        IngameCamera.Instance.Camera.Enabled = true;
    }

    protected override void WillAppear() => sea.Load(TradeShipVoyageEventModel.SeaImagePath);

    protected override void OnAppear()
    {
        base.OnAppear();
        IngameCamera.Instance.Camera.Enabled = false;
    }
}
