using Marrowby.Engine;

namespace Marrowby;

/// <summary>The points of a facility at which finished goods lie. A point with something on it is taken.</summary>
public class ProductPosition : Component
{
    [Authored("The points, in the order in which they fill.")]
    private List<SceneObject> productPosList = [];

    /// <summary>Shows the goods as the facility faces now: pictures are never mirrored.</summary>
    public void ShowProduction(bool isFront)
    {
        foreach (var point in productPosList)
        {
            var scale = point.LocalScale;
            point.SetActive(true);
            point.LocalScale = scale with { X = isFront ? MathF.Abs(scale.X) : -MathF.Abs(scale.X) };
        }
    }

    public void HideProduction()
    {
        foreach (var point in productPosList)
        {
            point.SetActive(false);
        }
    }

    /// <summary>Any point when all are taken; none when there are no points.</summary>
    public SceneObject? GetEmptyProductionPoint()
    {
        if (productPosList.Count == 0)
        {
            return null;
        }

        return productPosList.Find(static point => point.ChildCount == 0) ?? productPosList[Dice.Range(0, productPosList.Count)];
    }

    public void SetActive(bool active) => Object.SetActive(active);
}
