/*
 * Lets the player step through the decoration categories as a ring. Initialize must come first: it
 * notes the resting look of the slots, from which each step starts and to which it returns. The
 * buttons go to MoveIcons, which changes the category, gives the slots their new signs, slides
 * them into place and then reports the choice. The slots themselves never change order; only their
 * signs and their passing positions do.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A ring of the kinds of decorations: the chosen one in the middle, its neighbours pale beside it.</summary>
public class DecoCategorySelector : Component
{
    /// <summary>
    /// The values run from 0 without a gap, so the highest plus one is their number: 9 + 1 = 10. A
    /// new category has to move CategoryMax along, or the ring leaves it out.
    /// </summary>
    private const int count = (int)Category.CategoryMax + 1;

    [Authored("Beyond the left edge, left, middle, right, beyond the right edge: each gives its place, size and colour.")]
    private List<Picture> slots = [];

    [Authored("The sign of each category, in their order.")]
    private List<Sprite> categorySprites = [];

    [Authored("What the chosen one is called.")]
    private Label categoryLabel = null!;

    [Authored("Seconds of one step.")]
    private float tweenDuration = 0.2f;

    /// <summary>
    /// Place, size and colour of each slot at rest, in the order of slots.
    /// </summary>
    private (System.Numerics.Vector3 Place, System.Numerics.Vector3 Scale, Color Color)[] rest = [];
    private Action<Category>? onSelect;
    private Category currentCategory;
    private double restsAt;

    /// <summary>
    /// The numbers matter: they pick the sign from categorySprites and form the key of the label's
    /// text, so the three must be changed together.
    /// </summary>
    public enum Category
    {
        All = 0,
        Flower = 1,
        Fence = 2,
        Road = 3,

        /// <summary>Sold for crystals alone.</summary>
        Crystal = 4,
        Money = 5,

        /// <summary>People play with it.</summary>
        Action = 6,
        Present = 7,
        Trophy = 8,
        Recommend = 9,
        CategoryMin = All,
        CategoryMax = Recommend,
    }

    private bool isMoving => FrameClock.Time < restsAt;

    public static Category GetNextCategory(Category category, bool isLeft) => Beside(category, isLeft ? -1 : 1);

    /// <summary>Prices count as they are for the first piece.</summary>
    public static bool Contains(Category category, MstShop row) => category switch
    {
        Category.Flower => row.SubCategory == MstShop.SubCategories.Flower,
        Category.Fence => row.SubCategory == MstShop.SubCategories.Fence,
        Category.Road => row.SubCategory == MstShop.SubCategories.Road,
        Category.Crystal => row.IsCrystalOnly(0),
        Category.Money => row.Price(0) > 0,
        Category.Action => row.Playable,
        Category.Present => row.IsGift,
        Category.Trophy => row.SubCategory == MstShop.SubCategories.Trophy,
        Category.Recommend => row.IsRecommendation,
        _ => true,
    };

    public void Initialize(Category category, Action<Category> onSelect)
    {
        (currentCategory, this.onSelect) = (category, onSelect);
        // Has to be read while the slots stand still. Read during a slide, it would keep places
        // halfway as the resting ones.
        rest = [.. slots.Select(static slot => (slot.Object.LocalPosition, slot.Object.LocalScale, slot.Color))];
        SetIcons();
    }

    public void OnLeftButton() => MoveIcons(-1);

    public void OnRightButton() => MoveIcons(1);

    /// <summary>
    /// Adding count keeps the sum from going negative, as % would then give a negative result. One
    /// step left of All is (0 - 1 + 10) % 10 = 9, Recommend; one step right of Recommend is 20 % 10
    /// = 0, All.
    /// </summary>
    private static Category Beside(Category category, int steps) => (Category)(((int)category + steps + count) % count);

    private void SetIcons()
    {
        categoryLabel.Text = Localization.Get($"DecoCategorySelector.Category.{(int)currentCategory}");
        for (var i = 0; i < slots.Count; i++)
        {
            // The middle slot has offset 0: with five slots, i runs from 0 to 4 and the offsets
            // from -2 to 2. A category without a sprite gets null.
            slots[i].Sprite = categorySprites.ElementAtOrDefault((int)Beside(currentCategory, i - slots.Count / 2));
        }
    }

    /// <summary>Each slot takes the sign of its neighbour, and slides in from where that stood.</summary>
    private void MoveIcons(int step)
    {
        // Taps during a slide are dropped, so a new one starts only when the time of the last is
        // over.
        if (isMoving)
        {
            return;
        }

        restsAt = FrameClock.Time + tweenDuration;
        currentCategory = Beside(currentCategory, step);
        SetIcons();
        for (var i = 0; i < slots.Count; i++)
        {
            // Starts each slot where its new sign stood before. With step 1, slot 1 takes the sign
            // of slot 2, jumps to rest[2] and slides back to rest[1]. The last slot has no
            // neighbour there, so the clamp keeps it at its own place.
            var node = slots[i].Object;
            (node.LocalPosition, node.LocalScale, slots[i].Color) = rest[Math.Clamp(i + step, 0, slots.Count - 1)];
            TweenPosition.Begin(node, tweenDuration, rest[i].Place);
            TweenScale.Begin(node, tweenDuration, rest[i].Scale);
            TweenColor.Begin(node, tweenDuration, rest[i].Color);
        }

        // Called as the slide begins, not when it ends.
        onSelect?.Invoke(currentCategory);
    }
}
