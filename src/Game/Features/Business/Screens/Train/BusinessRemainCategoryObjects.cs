using Marrowby.Engine;

namespace Marrowby;

/// <summary>One of five words for how much is left to do on a request.</summary>
public class BusinessRemainCategoryObjects : Component
{
    [Authored("From the least that is left to the most.")]
    private List<BusinessStateLabel> labels = [];

    private int shown = -1;

    /// <param name="request">Nothing is shown until its work has begun.</param>
    /// <param name="animation">The word blinks when helpers have changed the end since the player last looked.</param>
    public void UpdateCategory(IBusinessRequestModel request, bool animation)
    {
        Follow(request);
        if (animation && shown >= 0 && BusinessStorage.IsUpdated(request))
        {
            BusinessStorage.Record(request);
            labels[shown].Blink(true);
        }
    }

    /// <summary>Cheap enough for every frame.</summary>
    public void Follow(IBusinessRequestModel request) => Show(request.EndAt is null ? -1 : (int)request.CurrentState);

    public void Show(int category)
    {
        shown = category;
        for (var i = 0; i < labels.Count; i++)
        {
            labels[i].Object.SetActive(i == category);
        }
    }
}

/// <summary>One of those words.</summary>
public class BusinessStateLabel : Component
{
    [Authored]
    private Animator animator = null!;

    public void Blink(bool isBlinking) => animator.SetBool("blink", isBlinking);
}
