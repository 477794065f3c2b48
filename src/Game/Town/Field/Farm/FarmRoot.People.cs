using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

// Who walks where the player taps, and how the field changes into and out of its rearrangement.
public partial class FarmRoot
{
    /// <summary>The head of the family at home, the guest elsewhere; null while the town is rearranged.</summary>
    public AvatarControl? CommandableAvatar { get; private set; }

    /// <summary>The town has loaded: work goes on, and the avatar that follows the player's taps appears.</summary>
    public void SetupFarm()
    {
        FacilityManager.Instance.SetupFarm();
        EndLayoutBehabiours();
        if (!AvatarManager.Exist)
        {
            return;
        }

        if (SceneContext.IsHome)
        {
            AppearFamilyHead();
        }
        else
        {
            AppearGuest(SceneContext.visitingAvatar!);
        }
    }

    /// <summary>
    /// Shows a layout instead of the town, so that it can be rearranged. When a step fails the later ones are left out, and the
    /// head of the family still takes commands.
    /// </summary>
    public Promise<Unit> SwitchLayoutEdit(LayoutModel target)
    {
        StartLayoutBehabiours();
        return FacilityManager.Instance.SwitchLayoutEdit(target)
            .Then(static _ => AvatarManager.Instance.SwitchLayoutEdit())
            .Select(_ =>
            {
                ChangeFamilyHead(null);
                return Unit.Default;
            });
    }

    /// <summary>Shows the town again, as the player's data says it is.</summary>
    public Promise<Unit> SwitchUserData(UserModel user) =>
        FacilityManager.Instance.SwitchUserData(user)
            .Then(_ => AvatarManager.Instance.SwitchUserData(user))
            .Select(_ =>
            {
                AppearFamilyHead();
                EndLayoutBehabiours();
                return Unit.Default;
            });

    /// <summary>Lets the head of the family come out of the house, unless it is out already.</summary>
    public void AppearFamilyHead()
    {
        CommandableAvatar = AvatarManager.Avatars.FindByID(AvatarManager.Instance.FamilyHead?.id) ?? AvatarManager.Avatars.GenerateFamilyHead();
    }

    /// <summary>Lets the visitor enter a neighbour's town.</summary>
    public void AppearGuest(AvatarModel visitor) => CommandableAvatar = AvatarManager.Avatars.GenerateGuest(visitor);

    public void ChangeFamilyHead(AvatarControl? control)
    {
        CommandableAvatar = control;
        if (control is not null)
        {
            control.Object.Name = "FamilyHead";
        }
    }

    public void StartLayoutBehabiours()
    {
        foreach (var behaviour in LivingBehaviours())
        {
            behaviour.StartLayoutEdit();
        }
    }

    public void EndLayoutBehabiours()
    {
        foreach (var behaviour in LivingBehaviours())
        {
            behaviour.EndLayoutEdit();
        }
    }

    /// <summary>A copy: what is told may leave the field on that.</summary>
    private ILayoutBehaviour[] LivingBehaviours()
    {
        behaviours.RemoveAll(static behaviour => behaviour is EngineObject { IsDestroyed: true });
        return [.. behaviours];
    }
}
