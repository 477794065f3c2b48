using Marrowby.Engine;

namespace Marrowby;

public static class LocalizeTableSwitcher
{
    /// <summary>Takes the texts of an edition. Call it before any text is shown; without its table the game can't start.</summary>
    public static void SwitchTable(Localizer.Language language)
    {
        var name = language == Localizer.Language.TraditionalChinese ? "Localization_zh-tw" : "Localization";
        var table = Resources.Load<TextAsset>(name) ?? throw new Exception("localization asset not found : " + name);
        Localization.LoadCsv(table.Text);
        Localization.Language = language.ToString();
        Debug.LogFormat("Text Table switched to [{0}]", Localization.Language);
    }
}
