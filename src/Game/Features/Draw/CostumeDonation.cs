/*
 * Answers taps on the bazaar's stall: at home it opens the donation window by way of the lesson
 * while the event runs, and otherwise it says that the bazaar is closed.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The stall of the clothes bazaar.</summary>
public class CostumeDonation : EventObjectBase
{
    private const SupplementalTutorialModel.Categories lesson = SupplementalTutorialModel.Categories.CostumeDonation;

    [Authored("Shown only while the bazaar is held.")]
    private List<SceneObject> outTermHideObjects = [];

    [Authored, Names(NamesAttribute.Sound)]
    private string tapSe = "";

    [Authored("Calls the player who has never been here.")]
    private SceneObject shineEffect = null!;

    /// <summary>
    /// Glitters only if the event runs, the player is at home, the first tutorial is over and this
    /// lesson hasn't been shown.
    /// </summary>
    public void UpdateEffects() => shineEffect.SetActive(
        Game.Evt.IsCostumeDonation && SceneContext.IsHome && !TutorialManager.InTutorial && !TutorialManager.Instance.IsShowed(lesson));

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (tapSe.Length > 0)
        {
            SoundManager.Instance.PlaySound(tapSe);
        }

        if (!isHome)
        {
            return;
        }

        if (Game.Evt.IsCostumeDonation)
        {
            // The window is handed over as a callback, so the tutorial manager decides when it
            // opens.
            TutorialManager.Instance.Insert(lesson, OpenWindow, extraTerm: true);
        }
        else
        {
            NoticeFieldMessage(Localization.Get("CostumeDonation.FieldMessage.Closed"));
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        // Decided once at the start; later calls of UpdateEffects change only the glitter.
        outTermHideObjects.ForEach(static thing => thing.SetActive(Game.Evt.IsCostumeDonation));
        UpdateEffects();
    }

    private void OpenWindow()
    {
        UIManager.Instance.PresentUI<CostumeDonationWindow>().Initialize();
        // Hidden directly, without asking again whether the lesson counts as shown.
        shineEffect.SetActive(false);
    }
}
