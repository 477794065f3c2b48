using Marrowby.Engine;

namespace Marrowby;

/// <summary>A page of the university's window about one avatar, with arrows to the others of its list.</summary>
public abstract class UniversityAvatarPage : WindowPage
{
    [Authored]
    protected UniversityAvatarTurnView avatarTurnView = null!;

    [Authored]
    protected UniversityPeriodLabel periodLabel = null!;

    protected static UniversityCollection Universities => IngameController.Instance!.Universities;

    protected AvatarModel Avatar => avatarTurnView.Avatar;

    public virtual void Initialize(List<AvatarModel> avatars, AvatarModel avatar)
    {
        avatarTurnView.onDetailButton = shown => Push<AvatarWidgetView>().Initialize(shown);
        avatarTurnView.OnShown = UpdateView;
        avatarTurnView.Initialize(avatar, avatars);
    }

    /// <summary>The avatar may have been given something on its own page.</summary>
    public override void Resume(bool animation)
    {
        base.Resume(animation);
        UpdateView();
    }

    protected virtual void UpdateView() => periodLabel.ShowCurrentPeriod();
}
