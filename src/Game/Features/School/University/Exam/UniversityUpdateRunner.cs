using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Keeps the numbers and places of the examinees fresh while it is seen, but never asks in the middle of a gift.</summary>
public class UniversityUpdateRunner : Component
{
    private static readonly WaitForSeconds aSecond = new(1);

    [Authored("Where the loading icon turns meanwhile.")]
    private SceneObject loading = null!;

    private LoadingIcon? icon;

    public Action? onUpdateEnd { get; set; }

    /// <summary>Nothing is asked while it is set.</summary>
    public bool Pending { get; set; }

    protected override void OnEnabled()
    {
        if (IngameController.Instance is { } town)
        {
            StartRoutine(Refresh(town.Universities));
        }
    }

    /// <summary>The answer may come when the page has been left.</summary>
    protected override void OnDisabled() => RemoveIcon();

    private void RemoveIcon()
    {
        icon.Alive()?.Destroy();
        icon = null;
    }

    private IEnumerator Refresh(UniversityCollection universities)
    {
        // The caller sets the page up before it starts.
        yield return null;
        while (universities.ExistsCanEntry && !ErrorHandler.Showing)
        {
            if (!Pending && universities.ShouldUpdateCountAndLatestRanks())
            {
                icon = LoadingIcon.InstantiateTo(loading, isMini: true);
                yield return universities.UpdateCountAndRanks().AddTo(this).AsYield();
                RemoveIcon();
                onUpdateEnd?.Invoke();
            }

            yield return aSecond;
        }
    }
}
