using Marrowby.Engine;

namespace Marrowby;

// Couples that want a child.
public partial class AvatarControlManager
{
    /// <summary>The husband comes a little later.</summary>
    private const float husbandDelay = 2;

    private readonly List<CoupleManagementObject> coupleManagements = [];

    /// <summary>Lets a couple meet and go to the church together. When they are back, the child is born.</summary>
    public void GoPraingBaby(AvatarCouple couple, AvatarModel baby)
    {
        var (wife, husband) = (GenerateControl(couple.wife), GenerateControl(couple.husband));
        wife.GoToTarget(FarmRoot.FixedObjects.MeetingPlace, 0);
        husband.GoToTarget(FarmRoot.FixedObjects.Junction, husbandDelay);
        foreach (var control in (ReadOnlySpan<AvatarControl>)[wife, husband])
        {
            control.Assign(needHandoff: false);
            control.ModelData.Assign(AvatarModel.AssignType.Work, needWorkload: false);
        }

        AvatarManager.Instance.Unborns.Remove(baby);
        var management = new SceneObject("CoupleManagement", Object).AddComponent<CoupleManagementObject>();
        coupleManagements.Add(management);
        management.onFinish = () =>
        {
            coupleManagements.Remove(management);

            // A moment later, so that the birth is told like any other.
            baby.birthday = GameTime.Now.AddSeconds(1);
            AvatarManager.Instance.RegisterNewAvatar(baby);
            foreach (var control in (ReadOnlySpan<AvatarControl?>)[management.Female, management.Male])
            {
                if (control.IsAlive())
                {
                    control.Unassign();
                }
            }

            couple.wife.Unassign();
            couple.husband.Unassign();
        };
        management.Initialize(wife, husband);
    }

    /// <summary>Ends the walks of all couples without calling back, because the town is left.</summary>
    private void ForgetCouples()
    {
        foreach (var management in coupleManagements)
        {
            management.onFinish = null;
            management.Object.Destroy();
        }

        coupleManagements.Clear();
    }

    /// <summary>The town is rearranged: they vanish, and their way ends with it.</summary>
    private void HideCouples()
    {
        foreach (var management in coupleManagements)
        {
            DestroyControl(management.Female);
            DestroyControl(management.Male);
            (management.Female, management.Male) = (null, null);
        }
    }
}
