using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Keeps a label at the text of its key, also when the language changes. Most labels need no such thing: their template
/// names the key.
/// </summary>
public class UILocalizeForStandardText : Component
{
    [Authored, Names(NamesAttribute.Text)]
    public string localizeKey = "";

    public void OnLocalize()
    {
        if (localizeKey.Length > 0 && Localization.Has(localizeKey) && Object.GetComponent<Label>() is { } label)
        {
            label.Text = Localization.Get(localizeKey);
        }
    }

    protected override void OnStarted()
    {
        Localization.Changed += OnLocalize;
        OnLocalize();
    }

    protected override void OnDestroyed() => Localization.Changed -= OnLocalize;
}

/// <inheritdoc/>
public class UILocalizeExpansion : UILocalizeForStandardText;
