using Marrowby.Engine;

namespace Marrowby;

/// <summary>The templates of all screens, by name.</summary>
public class UIDB(TemplateLibrary uis) : DataAsset
{
    /// <summary>Null, with an error in the log, when there is no such screen.</summary>
    public SceneObject? Find(string name)
    {
        if (uis.Find(name) is { } template)
        {
            return template;
        }

        Debug.LogError("Not found UI - " + name);
        return null;
    }
}
