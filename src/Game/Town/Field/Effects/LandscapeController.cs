using Marrowby.Engine;

namespace Marrowby;

/// <summary>The look of the season: what falls or flies over the whole town.</summary>
public class LandscapeController : Component
{
    private const string snowSet = "SnowSet";

    [Authored("The usual season.", Optional = true)]
    private Prefab? defaultLandscapeSet;

    private SceneObject? floatingEffect;

    /// <summary>Shows the season that the operation data names.</summary>
    public void SetupLandscape()
    {
        var template = Game.Opr.Landscape == Model.OprEnums.LandscapeType.Snow
            ? ShippedContent.Templates.Find(snowSet)
            : defaultLandscapeSet?.gameObject;
        ApplyLandscape(template?.GetComponent<LandscapeSet>());
    }

    /// <summary>No set changes nothing.</summary>
    public void ApplyLandscape(LandscapeSet? set)
    {
        if (set is null)
        {
            return;
        }

        floatingEffect.Alive()?.DestroyNow();
        floatingEffect = set.FloatingEffect?.InstantiateTo(IngameCamera.Instance.Object);
    }

    /// <summary>Cut-in scenes hide what would fly before them.</summary>
    public void SetFloatingEffectActive(bool active) => floatingEffect.Alive()?.SetActive(active);
}

/// <summary>What belongs to a season.</summary>
public class LandscapeSet : Component
{
    [Authored("Moves with the camera.", Optional = true)]
    private Prefab? floatingEffect;

    public Prefab? FloatingEffect => floatingEffect;
}
