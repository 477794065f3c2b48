/*
 * Lists the costumes of the chosen bag and dresses a mannequin panel in the one that is tapped.
 * Choosing a tab closes the panel, empties the list and asks for that bag's lineup, which fills
 * the list when it arrives. The rows read the lineups field by index, so that field and the scroll
 * view's count must change together. CloseMannequinPanel clears the panel and the selection as a
 * pair.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The costumes of one bag in all their colours. A mannequin tries on the one that is tapped.</summary>
public class LuckyBagLineupView : BaseUI
{
    private const int MannequinPanelRightPositionX = 192, MannequinPanelLeftPositionX = -192;
    private const int cells = 14;

    [Authored("One for each bag; those beyond the sale's bags are hidden.")]
    private List<SmallTab> tabs = [];

    [Authored]
    private Prefab itemPrefab = null!;

    [Authored]
    private UIMultiColumnRollScrollView scrollView = null!;

    private List<EvtLuckyBag> bags = [];
    private List<LuckyBagLineupModel> lineups = [];
    private int currentLuckyBagIndex;
    private (MstCostume Costume, MstCostumeColor Color)? selected;
    private MannequinPanel? mannequinPanel;
    private float scrolledAtTap;

    public void Initialize()
    {
        bags = EvtLuckyBagSale.Current!.luckyBags;
        // The callback reads the lineups field when a row is filled, not a list captured here, so
        // it follows each later change. The count starts at 0 because nothing has been fetched
        // yet.
        scrollView.Initialize<LuckyBagLineupListItem>(0, itemPrefab.gameObject!, cells, (index, item) => item.Initialize(lineups[index].MstCostumeId, OnIconTap));
        OnBagButtonClicked(0);
    }

    public void OnBagButtonClicked(int index)
    {
        currentLuckyBagIndex = index;
        CloseMannequinPanel();
        UpdateTabs();
        GetListItems();
    }

    public void OnPercentageButtonClicked()
    {
        CloseMannequinPanel();
        UIManager.Instance.PresentUI<LuckyBagLineupPercentageWindow>().Initialize(lineups, currentLuckyBagIndex);
    }

    public void CloseMannequinPanel()
    {
        mannequinPanel.Alive()?.Close();
        (mannequinPanel, selected) = (null, null);
    }

    /// <summary>The mannequin goes when the list is scrolled.</summary>
    protected override void OnUpdate()
    {
        // A drift of up to 1 is let pass: from 200 to 200.8 the mannequin stays, at 201.5 it goes.
        if (selected is not null && Math.Abs(scrollView.Center.Y - scrolledAtTap) > 1)
        {
            CloseMannequinPanel();
        }
    }

    private void UpdateTabs()
    {
        for (var i = 0; i < tabs.Count; i++)
        {
            tabs[i].Object.SetActive(i < bags.Count);
            tabs[i].IsOpen = i == currentLuckyBagIndex;
            tabs[i].Object.GetComponentInChildren<Label>()?.Text = bags.ElementAtOrDefault(i)?.name ?? "";
        }
    }

    private void GetListItems()
    {
        // Emptied before asking, so the costumes of the bag before are not left under the new tab
        // while waiting or after a refusal.
        GenerateListItems([]);
        if (currentLuckyBagIndex < bags.Count)
        {
            LuckyBagLineupModel.Lineups(bags[currentLuckyBagIndex]).WithLock().AddTo(this)
                .Done(GenerateListItems)
                .ToldIfRefused();
        }
    }

    private void GenerateListItems(List<LuckyBagLineupModel> list)
    {
        // Set before the view is reset, since rows filled from then on index into this list.
        lineups = list;
        scrollView.ResetView(list.Count);
        scrollView.RefleshCurrentShowIndex();
    }

    private void OnIconTap(MstCostume mstCostume, MstCostumeColor mstCostumeColor, SceneObject icon)
    {
        // A second tap on the same costume in the same colour puts the mannequin away. Another
        // colour of that costume counts as a new choice.
        if (selected == (mstCostume, mstCostumeColor))
        {
            CloseMannequinPanel();
            return;
        }

        (selected, scrolledAtTap) = ((mstCostume, mstCostumeColor), scrollView.Center.Y);
        // A living panel is kept and merely moved and dressed anew.
        if (!mannequinPanel.IsAlive())
        {
            mannequinPanel = UIManager.Instance.GenerateUI<MannequinPanel>();
            AddChild(mannequinPanel, true);
            mannequinPanel.BaseDepth = UIManager.NextUnusedPanelDepth();
            mannequinPanel.Open();
        }

        // It stands on the other side than the finger.
        var isLeft = Object.ToLocal(icon.Position).X <= 0;
        // An icon at local X -80 is on the left, so the panel goes to 192. Exactly 0 counts as
        // left too.
        mannequinPanel.Object.LocalPosition = mannequinPanel.Object.LocalPosition with { X = isLeft ? MannequinPanelRightPositionX : MannequinPanelLeftPositionX };
        mannequinPanel.LoadAvatar(mstCostume, mstCostumeColor);
    }
}
