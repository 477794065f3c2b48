/*
 * Collects an order and a category in one SortConfig and sends it to subscribers when the player
 * asks to sort. Order buttons go through ActivateOrderButton and category buttons through
 * ActivateCategoryButton, skills and abilities by way of Choose. Both paths end in Hold, which
 * disables the pressed button and checks whether sorting is possible. AvatarSortWindow calls
 * Initialize and then subscribes.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Asks how people should be ordered, and from which end. The present choice can't be pressed again.</summary>
public class AvatarSortView : NavigationUI
{
    [Authored("From the least.")]
    private Button ascendButton = null!;

    [Authored("From the most.")]
    private Button descendButton = null!;

    [Authored("By a skill.")]
    private Button farmingButton = null!, fishingButton = null!, huntingButton = null!, miningButton = null!, smithingButton = null!,
        cookingButton = null!, tailoringButton = null!, talkingButton = null!, voyagingButton = null!;

    [Authored("By an ability.")]
    private Button vitalityButton = null!, intelligenceButton = null!, charmButton = null!, personalityButton = null!;

    [Authored("By how fine their clothes are.")]
    private Button dressCodeButton = null!;

    [Authored]
    private Button sortButton = null!;

    private readonly Subject<SortConfig> onSortSubject = new();
    private SortConfig sortConfig = new();
    /// <summary>
    /// The order button now disabled; null until the first choice. Kept apart from the category's,
    /// so that choosing one doesn't release the other.
    /// </summary>
    private Button? currentOrderButton;
    private Button? currentCategoryButton;

    public Observable<SortConfig> OnSortObservable => onSortSubject;

    public void Initialize()
    {
        // Both enums start at None, so the sort button stays disabled until an order and a
        // category are chosen, in either sequence.
        sortConfig = new SortConfig();
        ActivateSortButton();
    }

    public void OnAscend() => ActivateOrderButton(ascendButton, SortConfig.OrderType.Ascend);

    public void OnDescend() => ActivateOrderButton(descendButton, SortConfig.OrderType.Descend);

    public void OnFarming() => Choose(farmingButton, Skill.Type.Farming);

    public void OnFishing() => Choose(fishingButton, Skill.Type.Fishing);

    public void OnHunting() => Choose(huntingButton, Skill.Type.Hunting);

    public void OnMining() => Choose(miningButton, Skill.Type.Mining);

    public void OnSmithing() => Choose(smithingButton, Skill.Type.Smithing);

    public void OnCooking() => Choose(cookingButton, Skill.Type.Cooking);

    public void OnTailoring() => Choose(tailoringButton, Skill.Type.Tailoring);

    public void OnTalking() => Choose(talkingButton, Skill.Type.Talking);

    public void OnVoyaging() => Choose(voyagingButton, Skill.Type.Voyaging);

    public void OnVitality() => Choose(vitalityButton, AvatarModel.Ability.Type.Vitality);

    public void OnIntelligence() => Choose(intelligenceButton, AvatarModel.Ability.Type.Intelligence);

    public void OnCharm() => Choose(charmButton, AvatarModel.Ability.Type.Charm);

    public void OnPersonality() => Choose(personalityButton, AvatarModel.Ability.Type.Personality);

    public void OnDressCode() => ActivateCategoryButton(dressCodeButton, SortConfig.SortTarget.DressCode);

    /// <summary>
    /// Sends the live object, not a copy. Subscribers run within this call, so AvatarSortWindow has
    /// sorted and called Close before it returns.
    /// </summary>
    public void OnSort() => onSortSubject.OnNext(sortConfig);

    public void OnCloseButtonClicked() => CloseNavigationUI();

    /// <summary>
    /// Disposing an R3 subject also completes it, which ends the window's subscription.
    /// </summary>
    protected override void OnDestroyed() => onSortSubject.Dispose();

    private void Choose(Button button, Skill.Type skill)
    {
        // An ability chosen earlier stays in abilityType without effect, as the window reads just
        // the field that sortTarget calls for. After Charm, then Farming, sortTarget is Skill and
        // SkillSort gets Farming.
        sortConfig.skillType = skill;
        ActivateCategoryButton(button, SortConfig.SortTarget.Skill);
    }

    private void Choose(Button button, AvatarModel.Ability.Type ability)
    {
        sortConfig.abilityType = ability;
        ActivateCategoryButton(button, SortConfig.SortTarget.Ability);
    }

    private void ActivateOrderButton(Button button, SortConfig.OrderType order)
    {
        sortConfig.orderType = order;
        Hold(ref currentOrderButton, button);
    }

    private void ActivateCategoryButton(Button button, SortConfig.SortTarget target)
    {
        // Written before Hold, because Hold ends by checking the config.
        sortConfig.sortTarget = target;
        Hold(ref currentCategoryButton, button);
    }

    private void Hold(ref Button? current, Button chosen)
    {
        // The former button is released before the new one is disabled; the other way round,
        // choosing the same button twice would leave it enabled. On the first choice current is
        // null and nothing is released.
        current?.Enabled = true;
        current = chosen;
        chosen.Enabled = false;
        ActivateSortButton();
    }

    /// <summary>
    /// Descend alone leaves sortTarget at None and the button disabled; Charm then sets Ability,
    /// and the button is enabled.
    /// </summary>
    private void ActivateSortButton() =>
        sortButton.Enabled = sortConfig.sortTarget != SortConfig.SortTarget.None && sortConfig.orderType != SortConfig.OrderType.None;
}
