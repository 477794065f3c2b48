using Marrowby.Engine;

namespace Marrowby;

/// <summary>Fills a styled text from the text table. A key that the table lacks leaves it as it is.</summary>
public class StyledTextLocalize : Component
{
    [Authored, Names(NamesAttribute.Text)]
    private string localizeKey = "";

    protected override void OnStarted()
    {
        var text = Localization.Get(localizeKey);
        if (text.Length > 0 && text != localizeKey && Object.GetComponent<StyledText>() is { } styled)
        {
            styled.text = text;
            styled.ApplyStyle();
        }
    }
}
