using Marrowby.Engine;

namespace Marrowby;

/// <summary>The tag that points to a roulette not yet played at its sale price. It comes after its window, to be noticed.</summary>
internal static class FirstTimeMark
{
    private const float fadeSeconds = 0.5f;

    public static void FadeIn(SceneObject mark)
    {
        mark.SetActive(true);
        mark.GetComponent<Widget>()!.Alpha = 0;
        TweenAlpha.Begin(mark, fadeSeconds, 1);
    }
}
