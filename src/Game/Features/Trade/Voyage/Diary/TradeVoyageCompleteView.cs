using Marrowby.Engine;
using ResultType = Marrowby.TradeEventResultElementBase.ResultType;

namespace Marrowby;

/// <summary>
/// The last page of the diary: how the voyage went, and what it cost and earned. The points were given with the reward, before
/// the diary opened; here they are only told.
/// </summary>
public class TradeVoyageCompleteView : TradeVoyageDiaryBaseView
{
    private const float musicFadeSeconds = 0.3f;

    [Authored]
    private Label rankLabel = null!;

    [Authored]
    private Label expLabel = null!;

    [Authored]
    private SceneObject abilityUpAvatarListButton = null!;

    public Action? onAbilityUpAvatarListButton;

    /// <summary>Throws for an entry that isn't the arrival's.</summary>
    /// <param name="isEffect">The ship has just arrived, so the verdict is heard too.</param>
    public void Initialize(TradeShipVoyageDiaryModel voyageDiary, bool isEffect)
    {
        var events = Voyage.VoyageEvents;
        if (events.Count == 0)
        {
            throw new InvalidOperationException("Missiong Voyage Event");
        }

        if (voyageDiary.Category != VoyageDiaryCategory.General)
        {
            throw new ArgumentException($"This view will support only Category.General, actual :  {voyageDiary.Category}");
        }

        var sound = events.Exists(static e => e.IsRetire) ? WriteRetreat() : WriteArrival();
        if (isEffect)
        {
            SoundManager.Instance.PlaySoundEvacuateBgm(sound, musicFadeSeconds);
        }

        AddResultLines();
        rankLabel.Text = voyageDiary.Reward.RankPoint.ToString();
        expLabel.Text = voyageDiary.Reward.ExpPoint.ToString();
        abilityUpAvatarListButton.SetActive(events.Exists(static e => e.AvatarAbilityDiffModels.Count > 0));
    }

    public void OnAbilityUpAvatarListButton() => onAbilityUpAvatarListButton?.Invoke();

    /// <summary>Gives the sound that goes with it.</summary>
    private string WriteRetreat()
    {
        Write(TradeDecorator.Text("VoyageDiary.Retire.Complete"), TradeShipVoyageEventModel.EventImageBasePath + "Retire", TradeConfirm.Tired, Voyage.IsAutoRetired);
        return "se_trade_retire";
    }

    /// <summary>By the hull as it arrived, whatever has been mended since.</summary>
    private string WriteArrival()
    {
        var appraisal = TradeDecorator.RateToVoyageAppraisal((float)(Voyage.StartedDurability + Voyage.TotalDurabilityDiff) / Voyage.StartedDurability);
        var worst = Voyage.VoyageEvents.Where(static e => e.IsDamageable).Reverse().MinBy(static e => e.Diff.Durability);
        var arrival = Voyage.VoyageEvents.First(static e => e.IsComplete);
        var picture = Voyage.ToCity.IsHome ? arrival.EventImagePath : Voyage.ToCity.CityMenuAssetPath;
        Write(TradeDecorator.CreateVoyageCompleteText(appraisal, arrival.Id, worst), picture, TradeDecorator.ApparaisalToAvatarAnimation(appraisal), false);
        return TradeDecorator.AppraisalToSound(appraisal);
    }

    private void AddResultLines()
    {
        if (Voyage.VoyageEvents.Exists(static e => e.LostContainerIds.Count > 0))
        {
            NewLine().InitializeForContainerText();
        }

        AddChange(ResultType.Durability, Voyage.StartedDurability, Voyage.TotalDurabilityDiff);
        AddChange(ResultType.Money, Voyage.StartedMoney, Voyage.TotalMoneyDiff);
        AddChange(ResultType.Fuel, Voyage.StartedFuel, Voyage.IsRetiredComplete ? -Voyage.StartedFuel : Voyage.TotalFuelDiff - Voyage.RequiredFuel);
    }

    private void AddChange(ResultType type, int before, int change)
    {
        if (change != 0)
        {
            NewLine().InitializeForDiff(type, before, before + change);
        }
    }

    private TradeCompleteResultElement NewLine() => eventResultElement.InstantiateTo<TradeCompleteResultElement>(resultTextGrid);
}
