/*
 * Shows the growing child's page inside a window that only creates and holds it. GiftedMenuView
 * sets up its widgets once in Initialize, and redraws everything that depends on the avatar in
 * UpdateView, both then and on each Resume. GiftedStanding is separate, because points, place and
 * waiting rewards change on their own: it subscribes to the model and needs no redraw.
 */
using System.Globalization;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>Holds the gifted child's page.</summary>
public class GiftedMenuWindow : WindowUI
{
    public void Initialize(IGiftedModel gifted, AvatarModel avatar)
    {
        var view = UIManager.Instance.GenerateUI<GiftedMenuView>();
        SetRootUI(view);
        view.Initialize(gifted, avatar);
    }
}

/// <summary>The gifted child while it grows up: what it can do, what that has earned, and all that can be done for it.</summary>
public class GiftedMenuView : WindowPage
{
    [Authored]
    private GiftedStanding standing = null!;

    [Authored]
    private AvatarSwitchBase switchWidget = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored]
    private AvatarAbilityWidget abilityWidget = null!;

    [Authored]
    private AvatarSkillWidget skillWidget = null!;

    [Authored]
    private SceneObject changeNameButton = null!;

    [Authored]
    private SceneObject futureButton = null!;

    [Authored]
    private SceneObject changeClothesButton = null!;

    [Authored("Shown when it has a degree.")]
    private SceneObject graduateUniversityObject = null!;

    [Authored]
    private Label graduateUniversityLabel = null!;

    [Authored("It was the best of its year.")]
    private SceneObject topIcon = null!;

    [Authored("How fine its clothes are.")]
    private Label dressCodeLabel = null!;

    /// <summary>
    /// Kept beside the avatar so that Resume can fetch the current one from it.
    /// </summary>
    private IGiftedModel gifted = null!;
    private AvatarModel avatar = null!;

    public void Initialize(IGiftedModel gifted, AvatarModel avatar)
    {
        (this.gifted, this.avatar) = (gifted, avatar);
        standing.Initialize(gifted);
        skillWidget.Initialize(forceOwnFamily: true, disableFamily: false);
        switchWidget.IconOption = AvatarPanel.IconOption.None;
        // Abilities and skills are shown by separate widgets, so an item used in the first has to
        // refresh the second.
        abilityWidget.OnUsedItem = (_, _) => skillWidget.Refresh();
        UpdateView();
    }

    /// <summary>It may have changed its clothes.</summary>
    public override void Resume(bool animation)
    {
        base.Resume(animation);
        // If the model no longer has an avatar, the last one is kept, so that the page still has
        // something to draw.
        avatar = gifted.Avatar ?? avatar;
        UpdateView();
    }

    /// <summary>
    /// UpdateAvatarArea is handed over as the callback, so a new name redraws the name and the
    /// portrait but not the whole page.
    /// </summary>
    public void OnChangeNameButtonClicked() => AvatarCare.NameChange(avatar, this, UpdateAvatarArea);

    public void OnFutureButtonClicked() => AvatarCare.ShowFuture(avatar);

    public void OnChangeClothesButtonClicked()
    {
        // Asked at each click, because the button's visibility depends on IsBaby alone. On a no,
        // no page opens.
        if (AvatarCare.MayChangeClothes(avatar))
        {
            this.PushBeside<ChangeClothesView>().Initialize(avatar, true);
        }
    }

    public void OnRewardButtonClicked() => this.PushBeside<GiftedRewardView>().Initialize();

    public void OnRankingButtonClicked()
    {
        // This page's window closes first, so the ranking replaces it, while the rewards open
        // beside it.
        CloseNavigationUI();
        UIManager.Instance.PresentUI<GiftedRankingWindow>().Initialize();
    }

    public void OnHowToPlayButtonClicked() => GiftedManager.ShowHowToPlay();

    private void UpdateView()
    {
        UpdateAvatarArea();
        skillWidget.Avatar = avatar;
        abilityWidget.Avatar = avatar;
        UpdateOperationArea();
        UpdateDescriptionArea();
    }

    private void UpdateAvatarArea()
    {
        nameView.Initialize(avatar);
        // The list holds just this child, so there is nobody to switch to.
        switchWidget.Initialize(avatar, [avatar]);
    }

    private void UpdateOperationArea()
    {
        // The buttons follow the child's age: a baby has the future button and no clothes button,
        // an older child the reverse. Renaming ends once the child can begin work.
        changeNameButton.SetActive(!avatar.CanBeginWork);
        futureButton.SetActive(avatar.IsBaby);
        changeClothesButton.SetActive(!avatar.IsBaby);
    }

    private void UpdateDescriptionArea()
    {
        dressCodeLabel.Text = avatar.costume.Mst.Rarity.ToString(CultureInfo.InvariantCulture);
        // A degree in any state other than Received is treated as none, which hides the university
        // and the top icon.
        var degree = avatar.universityDegree is { state: UniversityDegreeModel.State.Received } received ? received : null;
        var university = degree is null ? null : MstUniversity.FindByID(degree.mstUniversityId);
        graduateUniversityObject.SetActive(university is not null);
        // FullName is null without a university. string.Format then puts nothing in its place, and
        // the label's object is hidden anyway.
        graduateUniversityLabel.Text = string.Format(Localization.Get("Common.Avatar.GraduateUniversity"), university?.FullName);
        topIcon.SetActive(degree is { IsTop: true });
    }
}

/// <summary>When the event runs, and where the player stands in it.</summary>
public class GiftedStanding : Component
{
    /// <summary>
    /// The localized text must take two arguments, the start as {0} and the end as {1}.
    /// </summary>
    [Authored("Key of the text with the two times.")]
    private string period = "GiftedMenuView.Period";

    [Authored]
    private Label periodLabel = null!;

    [Authored]
    private Label pointLabel = null!;

    [Authored]
    private Label rankingLabel = null!;

    [Authored("Rewards that wait.")]
    private Badge unreceivedRewardBadge = null!;

    /// <summary>It follows the points from then on.</summary>
    public void Initialize(IGiftedModel gifted)
    {
        var evt = EvtGifted.Current;
        periodLabel.Text = string.Format(Localization.Get(period), EvtDecorator.Time(evt.startAt), EvtDecorator.Time(evt.endAt));
        // EveryValueChanged gives the current value on subscribing and then each change, so the
        // label needs no first fill. AddTo ends the subscription with this component.
        Observable.EveryValueChanged(gifted, static model => model.Point).Subscribe(point => pointLabel.Text = Text("EventReward.Unit.Point", point)).AddTo(this);
        Observable.EveryValueChanged(gifted, static model => model.CurrentRanking).Subscribe(place => rankingLabel.Text = EvtDecorator.Place(place)).AddTo(this);
        // Already observable, unlike the point and the ranking, so it needs no polling.
        gifted.UnreceivedPointRewardCount.Subscribe(count => unreceivedRewardBadge.Count = count).AddTo(this);
    }

    /// <summary>
    /// The invariant culture keeps the number's format independent of the device's language.
    /// </summary>
    private static string Text(string key, int number) => string.Format(CultureInfo.InvariantCulture, Localization.Get(key), number);
}
