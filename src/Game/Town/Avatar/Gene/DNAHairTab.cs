/*
 * Remembers which of three kinds of hair is listed and keeps the matching button selected. A tap
 * goes through Choose, which updates the state and then tells the listener. DNACommon sets that
 * listener and lists the shapes anew.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Chooses between front hair, back hair, and sets of both.</summary>
public class DNAHairTab : Component
{
    [Authored]
    private DNATabButton frontHairButton = null!, backHairButton = null!, specialHairButton = null!;

    public enum DNAHairTabType
    {
        FrontHair = 0,
        BackHair = 1,
        SpecialHair = 2,
    }

    public DNAHairTabType CurrentHairTabType { get; private set; }

    public Action<DNAHairTabType>? onTabChanged { get; set; }

    public void Initialize()
    {
        frontHairButton.onSelect = _ => OnFrontHairClicked();
        backHairButton.onSelect = _ => OnBackHairClicked();
        specialHairButton.onSelect = _ => OnSpecialHairClicked();
        // Sets the first choice without calling the listener.
        Show(DNAHairTabType.FrontHair);
    }

    public void OnFrontHairClicked() => Choose(DNAHairTabType.FrontHair);

    public void OnBackHairClicked() => Choose(DNAHairTabType.BackHair);

    public void OnSpecialHairClicked() => Choose(DNAHairTabType.SpecialHair);

    private void Choose(DNAHairTabType type)
    {
        // The type is stored before the listener runs, because DNACommon ignores the argument and
        // reads CurrentHairTabType.
        Show(type);
        onTabChanged?.Invoke(type);
    }

    private void Show(DNAHairTabType type)
    {
        CurrentHairTabType = type;
        frontHairButton.Select(type == DNAHairTabType.FrontHair);
        backHairButton.Select(type == DNAHairTabType.BackHair);
        specialHairButton.Select(type == DNAHairTabType.SpecialHair);
    }
}
