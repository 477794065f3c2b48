using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The name of a university, with its coat of arms.</summary>
public class UniversityNameView : Component
{
    [Authored]
    private Picture crest = null!;

    [Authored]
    private Label universityNameLabel = null!;

    private SpriteLoader? loader;

    public void Show(MstUniversity mst)
    {
        (loader ??= new SpriteLoader(crest, SpriteLoader.LoadingType.None)).Load(mst.ImagePath);
        universityNameLabel.Text = mst.FullName;
    }
}
