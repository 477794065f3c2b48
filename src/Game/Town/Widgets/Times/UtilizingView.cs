/*
 * Shows a workplace's product and worker in a bubble, with a RemainingTime inside it for the wait.
 * Initialize creates that inner screen, hands it the counter and the crystal callback, and then
 * fills in the rest. The countdown and the shortening are left to the inner screen, while
 * UpdateView refreshes only the product name and the worker's part.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What a workplace makes, who makes it, and how long it still takes.</summary>
public class UtilizingView : ToolTipUI
{
    private static readonly Vector3 belowPlace = new(0, -40, 0);

    [Authored("Shown when somebody works there.")]
    private SceneObject avatarContentsObj = null!;

    [Authored("The product.")]
    private Picture icon = null!;

    [Authored("The strength that is left.")]
    private Label physicalStrengthLabel = null!;

    [Authored]
    private Label productNameLabel = null!;

    [Authored("Where he stands.")]
    private UIAvatarView avatarView = null!;

    [Authored]
    private SceneObject remainingTimePosition = null!;

    private MstItem mstItem = null!;
    private AvatarModel? avatar;
    /// <summary>
    /// Set by Initialize, so the property below has nothing to give before that.
    /// </summary>
    private RemainingTime remainingTime = null!;

    public Action? onDisappeared;

    public RemainingTime RemainingTime => remainingTime;

    /// <summary>The worker may be missing: some things grow by themselves.</summary>
    public void Initialize(
        AvatarModel? avatar, SceneObject slot, MstItem product, RemainingCounter counter, Action<int, Action<int, Vector3>>? onDiamondUsed)
    {
        this.avatar = avatar;
        mstItem = product;
        remainingTime = UIManager.Instance.GenerateUI<RemainingTime>("RemainingTime");
        Util.Reparent(remainingTimePosition, remainingTime.Object);
        remainingTime.Initialize(counter);
        // Initialize of the inner screen doesn't take the callback, so it is set here, before the
        // screen opens.
        remainingTime.OnCrystalUsed = onDiamondUsed;
        remainingTime.Open(false);
        new SpriteLoader(icon).Load(product.ImagePath);
        if (avatar is not null)
        {
            avatarView.Load(avatar);
        }

        OnDisappeared = Disappeared;
        UpdateView();
        Initialize(slot, belowPlace);
    }

    public void UpdateView()
    {
        productNameLabel.Text = mstItem.Name;
        // Without a worker the whole block is hidden, and the strength label keeps its old text
        // unseen.
        avatarContentsObj.SetActive(avatar is not null);
        if (avatar is not null)
        {
            physicalStrengthLabel.Text = avatar.AvailableWorkload().ToString();
        }
    }

    public void Disappeared() => onDisappeared?.Invoke();
}
