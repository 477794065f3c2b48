/*
 * Puts one tutor's report on the nursery as an object to tap and pays it out when the player
 * collects it. The tap calls CollectReport, which asks the server through Model.Receive. Once that
 * succeeds, the child gains, the report window opens, the object is destroyed and onCollect tells
 * the owner. The town's points follow when the window disappears, or through the butler's popup if
 * the child is no longer in the family.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A tutor's report that lies at the nursery until the player reads it.</summary>
public sealed class NurseryReport
{
    private readonly FacilityProduct facilityProduct;
    private readonly Action<NurseryReport> onCollect;

    public NurseryReport(NurseryReportModel model, SceneObject pos, FieldObject parent, Action<NurseryReport> onCollect)
    {
        (Model, this.onCollect) = (model, onCollect);
        facilityProduct = FacilityProduct.InstantiateTo(pos, parent)!;
        facilityProduct.InitializeTutorReport(_ => CollectReport());
    }

    public NurseryReportModel Model { get; }

    /// <summary>The child gains at once, the town when the report has been read.</summary>
    public void CollectReport() => Model.Receive().WithLock().AddTo(facilityProduct).Done(_ =>
    {
        if (AvatarManager.Instance.Collection.FindByID(Model.avatarId) is { } child)
        {
            // Measured before ApplyTo, because GainOf reads the child's present abilities. The
            // same gain is used again when the window has gone.
            var gain = GainOf(child);
            gain.ApplyTo(child);
            var window = UIManager.Instance.PresentUI<NurseryReportWindow>();
            window.Initialize(Model, child);
            window.OnDisappeared = () =>
            {
                UpUserStatus();
                gain.TryGainGiftedPoint(child);
            };
        }
        else
        {
            ButlerMessagePopup.Generate(
                Localization.Get("NurseryReport.ButlerMessage.AlreadyLeft"), UpUserStatus, Localization.Get("NurseryReport.ButlerMessage.AlreadyLeft.Supplement"));
        }

        // Done for both branches and without waiting for the window, whose closures still hold the
        // model and the gain.
        facilityProduct.Object.Destroy();
        onCollect(this);
    });

    /// <summary>Praise or another report may have brought the child to its limit since the lesson.</summary>
    private AbilityGain GainOf(AvatarModel child)
    {
        // Each difference is what Raise lets through: if it makes 100 of 95 and 10, the gain is 5
        // and not 10.
        var (ability, taught) = (child.ability, Model.Gain);
        return new AbilityGain(
            NurseryRules.Raise(ability.Vitality, taught.Vitality) - ability.Vitality,
            NurseryRules.Raise(ability.Intelligence, taught.Intelligence) - ability.Intelligence,
            NurseryRules.Raise(ability.Charm, taught.Charm) - ability.Charm);
    }

    private void UpUserStatus()
    {
        if (Model.RankPoint > 0)
        {
            IngameController.AddRankPoint(Model.RankPoint, Vector3.Zero, IconLauncher.Type.Homing, true);
        }

        // Tests the sum and names it in one step: 30 and 5 are added as 35, while a sum of 0 adds
        // nothing.
        if (Model.expPoint + Model.bonusExpPoint is > 0 and var expPoint)
        {
            IngameController.AddExp(expPoint, Vector3.Zero, IconLauncher.Type.Homing, true);
        }
    }
}
