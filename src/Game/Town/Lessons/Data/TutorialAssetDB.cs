using Marrowby.Engine;

namespace Marrowby;

/// <summary>Slides and animations that the first-run tutorial shows. Thrown away when it is over.</summary>
public class TutorialAssetDB : DataAsset
{
    private const string animationFolder = "Tutorial/Animation/";
    private const string slideFolder = "Tutorial/Slide/";

    private readonly TemplateLibrary templates;
    private Slide[]? slides;
    private SceneObject[]? animations;

    /// <summary>Finds slides "Tutorial/Slide/Name/0" and on, and animations "Tutorial/Animation/Name", among the shipped templates.</summary>
    public TutorialAssetDB(TemplateLibrary templates)
    {
        this.templates = templates;
        slides = [];
        animations = [];
    }

    /// <summary>None, with an error in the log, when there is no such set.</summary>
    public List<SceneObject>? FindSlide(string name)
    {
        if (slides is null)
        {
            return null;
        }

        var slide = Array.Find(slides, known => known.name == name);
        if (slide is null && templates.Has($"{slideFolder}{name}/0"))
        {
            slide = new Slide(name, []);
            for (var page = 0; templates.Has($"{slideFolder}{name}/{page}"); page++)
            {
                slide.list.Add(templates.Find($"{slideFolder}{name}/{page}")!);
            }

            slides = [.. slides, slide];
        }

        if (slide is null)
        {
            Debug.LogError("Not found Pages - " + name);
        }

        return slide?.list;
    }

    public SceneObject? FindAnimation(string name)
    {
        if (animations is null)
        {
            return null;
        }

        var animation = Array.Find(animations, known => known.Name == animationFolder + name);
        if (animation is null && templates.Has(animationFolder + name))
        {
            animation = templates.Find(animationFolder + name)!;
            animations = [.. animations, animation];
        }

        return animation;
    }

    public void ClearDB()
    {
        slides = null;
        animations = null;
    }

    public sealed record Slide(string name, List<SceneObject> list);
}
