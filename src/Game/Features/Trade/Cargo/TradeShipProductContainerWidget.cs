using Marrowby.Engine;

namespace Marrowby;

/// <summary>A container: what is in it, and whether it is locked.</summary>
public class TradeShipProductContainerWidget : Component
{
    [Authored]
    private SpriteIcon productIcon = null!;

    [Authored]
    private SceneObject lockIcon = null!;

    [Authored("Its own, or that of the cell in which it stands.")]
    private LongPressDetailView detailView = null!;

    private TradeShipProductContainerModel container = null!;

    public void Initialize(TradeShipProductContainerModel container)
    {
        this.container = container;
        detailView.Initialize(container);
        SetupView();
    }

    public void SetupView()
    {
        productIcon.Load(container.ImagePath);
        lockIcon.SetActive(container.Locked);
        ToneUp();
    }

    public void ToneUp() => productIcon.ToneUp();

    public void ToneDown() => productIcon.ToneDown();
}
