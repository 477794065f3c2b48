/*
 * Shows one city on the chart: its isle, its flag, and the marks for being chosen, reachable or
 * the destination. Initialize binds it to a city and clears the pin and the shine; after that the
 * owner sets the states and receives clicks through OnClick.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The isle of a city.</summary>
public class MapCityIcon : MapIcon
{
    private const float selectedScale = 1.2f;
    private const float growSeconds = 0.2f;

    [Authored("Where its name lies.")]
    private Vector2 labelOffset;

    [Authored("An isle to which no route leads lies in it.")]
    private Color haze;

    [Authored("Grows when it is chosen.")]
    private SceneObject root = null!;

    [Authored]
    private SpriteIcon icon = null!;

    [Authored("The ship is bound for it.")]
    private Animator destinationPinAnimator = null!;

    [Authored("Shines behind the chosen one.")]
    private SceneObject selection = null!;

    [Authored("Its flag.")]
    private TradeCityIcon miniIcon = null!;

    public Action<MapCityIcon>? OnClick { get; set; }

    public MstCity MstCity { get; private set; } = null!;

    public Vector2 LabelOffset => labelOffset;

    /// <summary>
    /// Also found while its object is inactive.
    /// </summary>
    public Button Button => GetComponentInChildren<Button>(includeInactive: true)!;

    public bool IsDestination
    {
        // The pin's own active flag is the state, so it reads the same when a parent is hidden.
        get => destinationPinAnimator.Object.IsActiveSelf;
        set => destinationPinAnimator.SetActive(value);
    }

    public bool IsSelected
    {
        set
        {
            // Grows to 1.2 or returns to 1 within 0.2 seconds, while the shine switches at once.
            TweenScale.Begin(root, growSeconds, Vector3.One * (value ? selectedScale : 1));
            selection.SetActive(value);
        }
    }

    /// <summary>A route leads there.</summary>
    public bool IsReachable
    {
        // Only tints the isle; it doesn't stop clicks.
        set => icon.Sprite.Color = value ? Color.White : haze;
    }

    public void Initialize(MstCity city)
    {
        MstCity = miniIcon.MstCity = city;
        IsDestination = false;
        selection.SetActive(false);

        // Every isle has a size and a middle of its own.
        icon.Loader.Load(city.MapCityIconPath).Done(isle =>
        {
            icon.Sprite.Size = isle!.Size;
            icon.Object.LocalPosition = new Vector3(isle.Bounds.Center, 0);
        });
    }

    public void OnClicked() => OnClick?.Invoke(this);
}
