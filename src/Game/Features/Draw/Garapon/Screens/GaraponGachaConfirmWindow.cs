/*
 * Builds the question before a draw from localized texts; GaraponWindow then sets what a yes does.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Asks before the drum is turned.</summary>
public class GaraponGachaConfirmWindow : ConfirmWindow
{
    public static GaraponGachaConfirmWindow GenerateYesNo() => Generate<GaraponGachaConfirmWindow>(
        Localization.Get("GaraponGachaConfirmWindow.Message"), Localization.Get("GaraponGachaView.Play"), Localization.Get("Common.ConfirmWindow.Default.Cancel"));
}
