/*
 * Keeps the search wishes as one value that each change replaces instead of editing it. The
 * buttons for age, rank and skills push a selection page and give it the matching Set method as
 * its callback; the answer comes back through that method to Show, which stores and draws it. The
 * caller hears nothing until OnSearchButton hands over the value and closes the window.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Asks for the player's wishes over the list of those who were found.</summary>
public class ChurchSearchWindow : WindowUI
{
    public ChurchSearchView View => field ??= this.MakeRoot<ChurchSearchView>();
}

/// <summary>The wishes as a form. They count only when the player searches.</summary>
public class ChurchSearchView : WindowPage
{
    [Authored]
    private ChurchSearchSummary summary = null!;

    private ChurchSearchParameter searchParameter = new();

    public Action<ChurchSearchParameter>? onStartSearch { get; set; }

    /// <summary>
    /// The empty "with" makes a copy, so the form starts from a value of its own and not from the
    /// caller's instance.
    /// </summary>
    public void Initialize(ChurchSearchParameter parameter) => Show(parameter with { });

    public void SetAge(int min, int max) => Show(searchParameter with { ageMin = min, ageMax = max });

    public void SetRank(MstRank.Categories category) => Show(searchParameter with { rankCategory = category });

    public void SetSkill1(Skill.Type type, int level) => Show(searchParameter with { skill1Type = type, skill1Level = level });

    public void SetSkill2(Skill.Type type, int level) => Show(searchParameter with { skill2Type = type, skill2Level = level });

    public void SetSkill3(Skill.Type type, int level) => Show(searchParameter with { skill3Type = type, skill3Level = level });

    public void OnAgeButton() => OpenSelectUI<ChurchSelectAgeView>("ChurchSelectAgeView.Title").set = SetAge;

    public void OnRankButton() => OpenSelectUI<ChurchSelectRankView>("ChurchSelectRankView.Title").set = SetRank;

    public void OnSkill1Button() => OpenSelectUI<ChurchSelectSkillView>("ChurchSelectSkillView.Title1").set = SetSkill1;

    public void OnSkill2Button() => OpenSelectUI<ChurchSelectSkillView>("ChurchSelectSkillView.Title2").set = SetSkill2;

    public void OnSkill3Button() => OpenSelectUI<ChurchSelectSkillView>("ChurchSelectSkillView.Title3").set = SetSkill3;

    public void OnMarriageActivityButton() => Show(searchParameter with { marriageActivity = !searchParameter.marriageActivity });

    public void OnSearchButton()
    {
        onStartSearch?.Invoke(searchParameter);
        CloseNavigationUI();
    }

    /// <summary>
    /// The title is set while the page is pushed, the answer's callback only afterwards on the page
    /// returned.
    /// </summary>
    private T OpenSelectUI<T>(string title)
        where T : ChurchSelectUI => navigation!.Push<T>(page => page.Title = Localization.Get(title));

    /// <summary>
    /// Storing and drawing are one step, so the summary can't lag behind the value that a search
    /// will hand over.
    /// </summary>
    private void Show(ChurchSearchParameter parameter) => summary.Show(searchParameter = parameter);
}
