/*
 * Builds a yes/no dialog with a row for each request that the caller reports as short.
 * GenerateYesNo fills in the texts and rows and returns the dialog; the caller then sets
 * CrystalRequest and onOK.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Lists what an order lacks, and offers to make up for it with crystals.</summary>
public class ShortageOrderDialog : CrystalRequestConfirmWindow
{
    [Authored]
    private SceneObject grid = null!;

    [Authored]
    private Prefab elementPrefab = null!;

    [Authored]
    private Label noticeLabel = null!;

    /// <summary>The caller gives it its price.</summary>
    public static ShortageOrderDialog GenerateYesNo(Dictionary<MstCityOrderRequest, int> shortageRequests)
    {
        var dialog = Generate<ShortageOrderDialog>(
            Localization.Get("ShortageItemDialog.Message"), TradeDecorator.Text("CityOrder.Confirm.Crystal.Ok"), TradeDecorator.Text("CityOrder.Confirm.Crystal.Cancel"));
        dialog.CrystalRequest = null;
        dialog.noticeLabel.Text = Localization.Get("ShortageItemDialog.Notice");
        foreach (var (request, missing) in shortageRequests)
        {
            // The number passed on is what is lacking, not what is aboard; the row subtracts it
            // from the wanted amount.
            dialog.elementPrefab.InstantiateTo<TradeShipCityOrderProductElement>(dialog.grid).InitializeForShortage(request, missing);
        }

        return dialog;
    }
}
