/*
 * Decides whether a gold rush still needs announcing and fills the announcement. The last one
 * announced is remembered in the preferences as a pair of event id and start count, so it outlives
 * the window.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Announces a gold rush, once.</summary>
public class BusinessGoldRushCutin : WindowUI
{
    private const string evtIdKey = "Vantello/marrowbyfolk/EvtBusinessId";
    private const string feverCountKey = "Vantello/marrowbyfolk/BusinessFeverCountKey";

    [Authored("Tells how long it lasts.", Optional = true)]
    private Label? label;

    [Authored]
    private Label magnificationLabel = null!;

    /// <summary>Whether a gold rush is on that hasn't been announced. Asking counts as the announcement.</summary>
    public static bool ShowableCutin(IBusinessFeverModel fever)
    {
        // Without a rush the memory is wiped, so the next one counts as new whatever its numbers
        // are.
        if (!fever.IsActive)
        {
            Preferences.Delete(feverCountKey);
            Preferences.Delete(evtIdKey);
            return false;
        }

        // Read before the writes below, which would otherwise make the comparison equal every
        // time. After event 7 with count 2, asking again gives false, while count 3 gives true.
        var told = (Preferences.GetInt(evtIdKey), Preferences.GetInt(feverCountKey));
        Preferences.SetInt(evtIdKey, EvtBusiness.Current.id);
        Preferences.SetInt(feverCountKey, fever.StartedCount);
        Preferences.Save();
        return told != (EvtBusiness.Current.id, fever.StartedCount);
    }

    public void Initialize(IBusinessFeverModel ferverModel)
    {
        magnificationLabel.Text = BusinessTexts.Magnification(ferverModel);
        if (ferverModel.State == BusinessFeverState.GoldRush && label.IsAlive())
        {
            // The rush's length from start to end, not the time that remains.
            label.Text = BusinessTexts.Of("BusinessFever.GoldRush.Message", (ferverModel.EndAt - ferverModel.StartAt).Minutes);
        }
    }
}
