/*
 * Two windows that ask before decorations are recycled. Neither recycles anything itself: each
 * passes its button on as OnRecycle, and the caller subscribes and acts. Initialize fills in the
 * texts and, in the first, the pictures of the load.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>Shows the load once more before it is gone for good.</summary>
public class GaraponRecycleConfirmWindow : WindowUI
{
    [Authored]
    private UIGaraponNavigationBar navigationBar = null!;

    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private Button recycleButton = null!;

    [Authored]
    private Label additionalPointLabel = null!;

    [Authored("One for each place of the truck.")]
    private List<UI2DSpriteLoader> icons = [];

    [Authored("What is seen in each while it is empty.")]
    private List<SceneObject> backLabels = [];

    public Observable<Unit> OnRecycle => recycleButton.AsObservable();

    public void Initialize(List<MstShop> load)
    {
        navigationBar.Initialize(Localization.Get("GaraponRecycleConfirmWindow.Title.Text"), Game.User.Garapon.CurrentPoint);
        avatarPanel.ShowHostess(DummyType.Maron, flip: false);
        additionalPointLabel.Text = $"{load.Sum(static shop => shop.RecyclePoint)}";
        // The load may not be longer than icons or backLabels. With two decorations, places 0 and
        // 1 get a picture and lose their label, and the others stay as they are.
        for (var i = 0; i < load.Count; i++)
        {
            icons[i].Load(load[i].ImagePath);
            backLabels[i].SetActive(false);
        }
    }
}

/// <summary>Warns that the load would bring the points to their limit.</summary>
public class GaraponRecycleLimitConfirmWindow : WindowUI
{
    [Authored]
    private Button recycleButton = null!;

    [Authored]
    private Label topLabel = null!;

    public Observable<Unit> OnRecycle => recycleButton.AsObservable();

    /// <summary>
    /// Needs a loaded setting. The format groups thousands, so 10000 reads 10,000 where commas are
    /// the custom.
    /// </summary>
    public void Initialize() =>
        topLabel.Text = string.Format(Localization.Get("GaraponRecycle.LimtConfirm.Message"), $"{Game.Opr.Garapon.Setting!.LimitGaraponPoint:#,0}");
}
