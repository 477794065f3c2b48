/*
 * Builds the pages on which a single wish is answered. When a page starts, it makes one button for
 * each answer through Offer, and it reports the choice through its own set callback. All choices
 * go through Choose, which reports first and then goes back to the form.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>All answers to one wish. A choice leads back to the form.</summary>
public abstract class ChurchSelectUI : WindowPage
{
    [Authored]
    private Label titleLabel = null!;

    [Authored("An answer.")]
    private Prefab buttonPrefab = null!;

    [Authored("Holds them.")]
    private Grid grid = null!;

    public string Title
    {
        set => titleLabel.Text = value;
    }

    protected void Offer(string text, Action choose)
    {
        buttonPrefab.InstantiateTo<ChurchSelectLabelButton>(grid.Object).Initialize(text, () => Choose(choose));
        grid.Reposition();
    }

    protected void Choose(Action choose)
    {
        choose();
        OnBackButtonClick();
    }
}

public class ChurchSelectAgeView : ChurchSelectUI
{
    public Action<int, int>? set { get; set; }

    public void OnNoneButton() => Choose(() => set?.Invoke(0, 0));

    protected override void OnStarted()
    {
        foreach (var (min, max) in ChurchSearchParameter.ageRangeTable)
        {
            // The callback is read at the click and not here, so it may be assigned after the
            // buttons are built.
            Offer(ChurchSearchParameter.AgeRangeText(min, max), () => set?.Invoke(min, max));
        }
    }
}

public class ChurchSelectRankView : ChurchSelectUI
{
    public Action<MstRank.Categories>? set { get; set; }

    protected override void OnStarted()
    {
        // Both ends are included. Categories outside this range exist in the enum but get no
        // button.
        foreach (var category in Enum.GetValues<MstRank.Categories>().Where(static category => category is >= MstRank.Categories.Under and <= MstRank.Categories.Landgraf))
        {
            Offer(MstRankDecorator.CategoryName(category), () => set?.Invoke(category));
        }
    }
}

public class ChurchSelectSkillView : ChurchSelectUI
{
    private const int levels = 3;

    public Action<Skill.Type, int>? set { get; set; }

    /// <summary>
    /// Level 0 occurs only here, since the buttons below start at level 1.
    /// </summary>
    public void OnNoneButton() => Choose(() => set?.Invoke(Skill.Type.TypeCount, 0));

    protected override void OnStarted()
    {
        for (var i = 0; i < (int)Skill.Type.LastType * levels; i++)
        {
            // One counter runs through skills and levels. With 3 levels, i = 4 gives BeginType + 1
            // at level 2, so the levels of a skill stand together.
            var (type, level) = (Skill.Type.BeginType + (i / levels), 1 + (i % levels));
            Offer(ChurchSearchParameter.SkillText(type, level), () => set?.Invoke(type, level));
        }
    }
}

/// <summary>One answer.</summary>
public class ChurchSelectLabelButton : Component
{
    [Authored]
    private Label label = null!;

    private Action? onClick;

    public void Initialize(string text, Action onClick) => (label.Text, this.onClick) = (text, onClick);

    public void OnClick() => onClick?.Invoke();
}
