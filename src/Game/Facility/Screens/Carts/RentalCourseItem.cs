/*
 * Shows the span and price of one rental course and hands the course to onTap when tapped; without
 * a handler a tap does nothing.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A time for which a cart can be rented.</summary>
public class RentalCourseItem : Component
{
    [Authored]
    private Label spanLabel = null!;

    [Authored("Crystals.")]
    private Label priceLabel = null!;

    private MstShoppingCartSetting course = null!;

    public Action<MstShoppingCartSetting>? onTap { get; set; }

    public void Initialize(MstShoppingCartSetting course)
    {
        this.course = course;
        spanLabel.Text = GameTimeHelper.GetTimeText(course.Span, isOver: true);
        // Shows Price and not ExtendPrice, which the cart's item asks for separately.
        priceLabel.Text = course.Price.ToString();
    }

    public void OnTap() => onTap?.Invoke(course);
}
