/*
 * Edits a private copy of a ParadeMemberComparer through three rows of tabs: key, sub key and
 * order. Initialize must run first, since it makes the copy and the table that turns a tab's place
 * into a key. Each tab handler writes one property of the copy, and UpdateView then redraws the
 * rows from it. The copy reaches the caller only through OnDecide.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Chooses by what the candidates are ordered. Nothing changes until the player decides.</summary>
public class ParadeAssignSortWindow : WindowUI
{
    [Authored("Charm, minister, princess, prince, queen, king.")]
    private List<SmallTab> keyTabs = [];

    [Authored("In the order of their values.")]
    private List<SmallTab> subKeyTabs = [];

    [Authored("In the order of their values.")]
    private List<SmallTab> orderTabs = [];

    [Authored("Holds the receptions. They are pale, and can't be chosen, while the order is about no noble.")]
    private Widget subKeyLine = null!;

    [Authored]
    private ParadeFaceIcon princeFace = null!;

    private ParadeMemberComparer comparer = null!;
    private ParadeMemberComparer.Key[] keys = [];

    public Action<ParadeMemberComparer>? OnDecide { get; set; }

    public void Initialize(ParadeMemberComparer comparer, bool isPrince2)
    {
        this.comparer = new ParadeMemberComparer(comparer);
        var nobles = ParadeAssignConditionView.Nobles(isPrince2);
        // Place 0 is charm and the nobles follow in the order that Nobles gives, so that order
        // must match keyTabs.
        keys = [ParadeMemberComparer.Key.Charm, .. nobles.Select(ParadeMemberComparer.DefaultKey)];
        princeFace.Initialize(isPrince2 ? ParadeNobleType.Prince2 : ParadeNobleType.Prince);
        UpdateView();
    }

    public void OnKeyButton(int place)
    {
        comparer.CurrentKey = keys[place];
        UpdateView();
    }

    public void OnSubKeyButton(int place)
    {
        comparer.CurrentSubKey = (ParadeMemberComparer.SubKey)place;
        UpdateView();
    }

    public void OnOrderButton(int place)
    {
        comparer.CurrentOrder = (ParadeMemberComparer.Order)place;
        UpdateView();
    }

    public void OnDecideButton()
    {
        Close();
        OnDecide?.Invoke(comparer);
    }

    private static void Mark(List<SmallTab> tabs, int chosen)
    {
        for (var i = 0; i < tabs.Count; i++)
        {
            tabs[i].IsOpen = i == chosen;
        }
    }

    private void UpdateView()
    {
        // IndexOf gives -1 for a key that isn't in the table, and Mark then opens no tab.
        Mark(keyTabs, Array.IndexOf(keys, comparer.CurrentKey));
        // No tab has index -1, so under charm no reception is marked. The copy still keeps its sub
        // key, which is marked again once a noble is chosen.
        Mark(subKeyTabs, comparer.IsCharmKey ? -1 : (int)comparer.CurrentSubKey);
        Mark(orderTabs, (int)comparer.CurrentOrder);
        subKeyLine.Alpha = comparer.IsCharmKey ? 0.5f : 1;
        if (comparer.IsCharmKey)
        {
            subKeyTabs.ForEach(static tab => tab.Lock());
        }
    }
}
