using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// An avatar's page: a large figure, what it is able to do, where it comes from, and what can be done about it. Each
/// way of opening it chooses whom it pages through and which buttons stand at its foot.
/// </summary>
public partial class AvatarWidgetView : NavigationUI<AvatarNavigationBar>
{
    [Authored("The large figure.")]
    private AvatarSwitchWidget switchWidget = null!;

    [Authored]
    private AvatarPagerWidget pagerWidget = null!;

    [Authored]
    private AvatarAbilityWidget abilityWidget = null!;

    [Authored]
    private AvatarSkillWidget skillWidget = null!;

    [Authored]
    private AvatarDescriptionWidget descriptionWidget = null!;

    [Authored("The buttons for each way of opening the page, of which one set is shown.")]
    private List<AvatarOperationBase> operationWidgets = [];

    private AvatarModel currentAvatar = null!;
    private List<AvatarModel> avatars = [];
    private List<AvatarModel> allFamilyMembers = [];
    private AvatarPanel.IconOption iconOption = AvatarPanel.IconOption.Default;
    private bool skillForceOwnFamily;
    private bool skillNoneFamily;
    private bool showTalismanEffect;

    public AvatarOperationBase OperationWidget { get; private set; } = null!;

    public AvatarAbilityWidget AbilityWidget => abilityWidget;

    internal AvatarDescriptionWidget DescriptionWidget => descriptionWidget;

    public AvatarSwitchWidget SwitchWidget => switchWidget;

    /// <summary>Something that lies above the page has gone: who is shown may have changed.</summary>
    public override void Resume(bool animation)
    {
        base.Resume(animation);
        if (OperationWidget is OwnAvatarOperation { ChangedAvatar: { } changed } operation)
        {
            // Only this once: the player may page on before something else lies above the page.
            operation.ChangedAvatar = null;
            currentAvatar = avatars.Contains(changed) ? changed : currentAvatar;
        }

        if (!Game.User.InTutorial)
        {
            switchWidget.Initialize(currentAvatar, avatars);
            UpdateView();
        }
    }

    /// <summary>Closes the window, which may ask first. Out of one that wants an answer it only leads a step back.</summary>
    public void OnCloseButtonClicked()
    {
        if (navigation?.BaseUI is not WindowUI window)
        {
            return;
        }

        if (window.disableBackButton)
        {
            navigation.Back(true);
        }
        else
        {
            window.OnCloseButtonClicked();
        }
    }

    internal AvatarWidgetView Show<T>(List<AvatarModel> avatars, AvatarModel avatar, out T operation)
        where T : AvatarOperationBase
    {
        (this.avatars, currentAvatar) = (avatars, avatar);
        OperationWidget = operation = operationWidgets.OfType<T>().First();
        operationWidgets.ForEach(widget => widget.Object.SetActive(widget == OperationWidget));
        InitializeWidgets();
        return this;
    }

    private void InitializeWidgets()
    {
        abilityWidget.OnUsedItem = (_, _) => skillWidget.Refresh();
        skillWidget.Initialize(skillForceOwnFamily, skillNoneFamily);
        switchWidget.IconOption = iconOption;
        switchWidget.Initialize(currentAvatar, avatars);
        switchWidget.OnChangeAvatar = (_, avatar) => Turn(avatar);
        pagerWidget.Initialize(currentAvatar, avatars);
    }

    private void Turn(AvatarModel avatar)
    {
        currentAvatar = avatar;
        UpdateView();
    }

    internal void UpdateView()
    {
        navigationBar!.Set(currentAvatar);
        skillWidget.Avatar = currentAvatar;
        OperationWidget.Avatar = currentAvatar;
        abilityWidget.Avatar = currentAvatar;
        if (showTalismanEffect)
        {
            abilityWidget.AvatarTalismanEffect = currentAvatar.talismanEffect;
        }

        descriptionWidget.Initialize(currentAvatar);
        pagerWidget.Current = currentAvatar;

        // A retired relative, reached by the family's list, has no number among those paged through.
        pagerWidget.Object.SetActive(avatars.Count > 1 && avatars.Contains(currentAvatar));
    }

    private void OpenFamilyWindow(AvatarModel targetAvatar)
    {
        var window = UIManager.Instance.PresentUI<FamilyListWindow>();
        window.Initialize(targetAvatar, allFamilyMembers);
        window.OnAvatarSelected = relative =>
        {
            switchWidget.ShowDirectlyAvatar(relative);
            Turn(relative);
            window.Close();
        };
    }
}
