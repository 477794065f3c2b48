/*
 * Draws a work efficiency as a bar that starts again after each whole, with a picture behind it
 * for the wholes already filled. SetWorkEfficiency does the complete update: it sets the bar,
 * moves the end mark, and shows or hides the picture. The visibility of the mark is separate and
 * belongs to SetThumb and Hide.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// How well an avatar works: a full bar is the usual. A better worker shows the whole bars as a picture behind what is
/// left over.
/// </summary>
public class AvatarWorkEfficiencySlider : Component
{
    [Authored("The bar; the one on the same object if none is given.", Optional = true)]
    private Bar? slider;

    [Authored("Marks the end of the bar.")]
    private SceneObject thumb = null!;

    [Authored("Lies behind the bar.")]
    private Picture sliderBackgoundSprite = null!;

    [Authored("What lies behind it, by the number of whole bars; one more than are ever shown.")]
    private List<Sprite> sliderSprites = [];

    [Authored("Lies above whoever it is about.", Optional = true)]
    private WidgetAvatarIcon? widgetAvatarIcon;

    public void Show() => Object.SetActive(true);

    public void Hide()
    {
        Object.SetActive(false);
        // Show doesn't bring the mark back, so SetThumb(true) is needed after hiding and showing
        // again.
        SetThumb(false);
    }

    public void SetWidgetAvatar(WidgetAvatarBase avatar) => widgetAvatarIcon?.SetWidgetAvatar(avatar);

    public void SetThumb(bool valid) => thumb.SetActive(valid);

    public void SetWorkEfficiency(float efficiency)
    {
        slider ??= Object.GetComponent<Bar>()!;
        // Above 1 the part after the whole bars is left: 2.3 gives about 0.3. Exactly 1 isn't
        // divided, so it shows a full bar and not an empty one.
        slider.Value = efficiency > 1 ? efficiency % 1 : efficiency;
        var track = slider.GetComponent<Widget>()!.LocalBox;
        // The mark sits at the filled share of the bar's width: with a left edge of -50, a width
        // of 100 and a value of 0.3 it stands at -20.
        thumb.LocalPosition = thumb.LocalPosition with { X = track.Left + track.Width * slider.Value };
        if (efficiency > 1)
        {
            ShowSliderBackgroundSprite(efficiency);
        }
        else
        {
            HideSliderBackgroundSprite();
        }
    }

    public void ShowSliderBackgroundSprite(float value)
    {
        var full = (int)MathF.Floor(value);
        // With three sprites, 1 and 2 whole bars have a picture; from 3 on, as below 1, it is
        // hidden.
        var isShown = full >= 1 && full < sliderSprites.Count;
        sliderBackgoundSprite.Object.SetActive(isShown);
        if (isShown)
        {
            // The list starts at 0 but the wholes at 1, so 2.3 takes the sprite at index 1.
            sliderBackgoundSprite.Sprite = sliderSprites[full - 1];
        }
    }

    public void HideSliderBackgroundSprite() => sliderBackgoundSprite.Object.SetActive(false);
}
