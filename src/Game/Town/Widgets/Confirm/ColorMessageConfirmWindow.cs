namespace Marrowby;

/// <summary>A question whose message colours some of its words.</summary>
public class ColorMessageConfirmWindow : ConfirmWindow
{
    public static ColorMessageConfirmWindow GenerateYesNo(string message) => GenerateYesNo<ColorMessageConfirmWindow>(message);

    public static ColorMessageConfirmWindow Generate(string message, string? okString, string? cancelString = null) =>
        Generate<ColorMessageConfirmWindow>(message, okString, cancelString);
}
