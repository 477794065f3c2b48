using System.Numerics;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

// From the beginning of the work to its end.
public partial class FacilitySlot
{
    /// <summary>The facility can make that.</summary>
    public bool IsRecipeMatch(MstItemRecipe recipe) => recipe.MstFacilityId is { } id && id == facility.MstData?.Id;

    /// <summary>
    /// Begins to make something: takes the ingredients, and calls back before it returns. What is in the way is told on the
    /// field. With <paramref name="allowAlchemize"/> the player may pay crystals for missing ingredients: then it is first called
    /// off, and <paramref name="onAlchemizeExecute"/> runs when the player has paid.
    /// </summary>
    public virtual void Utilize(MstItemRecipe mstItemRecipe, AvatarModel avatarModel, bool allowAlchemize, Action? onSuccess, Action? onCancel, Action? onAlchemizeExecute)
    {
        if (slotModel is not null || !IsRecipeMatch(mstItemRecipe))
        {
            onCancel?.Invoke();
            return;
        }

        var items = Game.User.Items;
        var refusal = !avatarModel.Workable ? "FacilitySlot.Notice.NotWorkable"
            : avatarModel.AvailableWorkload() < 1 ? "FacilitySlot.Notice.NotEnoughVitality"
            : !mstItemRecipe.isSkillOk(AvatarManager.Instance.Collection) ? "FacilitySlot.Notice.NotEnoughSkill"
            : !allowAlchemize && !items.IsEnough(mstItemRecipe) ? "FacilitySlot.Notice.Ingredient"
            : null;
        if (refusal is not null)
        {
            // The player may be offered something else here at once, which would lie over the words.
            onCancel?.Invoke();
            Notice(refusal);
            return;
        }

        if (!items.IsEnough(mstItemRecipe))
        {
            Alchemize(mstItemRecipe, avatarModel, onAlchemizeExecute);
            onCancel?.Invoke();
            return;
        }

        slotModel = CreateModel(avatarModel, mstItemRecipe);
        SlotRequestQueue.Utilize(slotModel, OnUtilizeSuccess);
        foreach (var ingredient in mstItemRecipe.Ingredients)
        {
            items.UseItem(ingredient.MstItemId, ingredient.Amount);
        }

        Begin(mstItemRecipe, avatarModel, isAlchemized: false);
        onSuccess?.Invoke();
    }

    /// <summary>The work has begun.</summary>
    public virtual void OnUtilize(MstItemRecipe mstItemRecipe, AvatarModel avatarModel)
    {
    }

    /// <summary>The server knows of the beginning. Never called for work that was begun with crystals.</summary>
    public virtual void OnUtilizeSuccess() => OnUtilizeSuccessCallBack?.Invoke();

    /// <summary>The time is up: the product shows at once, and the server is told.</summary>
    public virtual void OnComplete()
    {
        if (!isChopTime)
        {
            SlotRequestQueue.Complete(slotModel!, OnCompleteSuccess);
            updating = true;
        }

        InstantiateProduct();
        HideToolTip();
        isChopTime = false;
    }

    /// <summary>The server knows that the work is done: the worker has learned something, and may go.</summary>
    public virtual void OnCompleteSuccess()
    {
        if (IsDestroyed)
        {
            return;
        }

        updating = false;

        // The worker may have left the place already, because slots that end together are answered together.
        if (slotModel?.avatarId is { } workerId && AvatarManager.Instance.FindModelByID(workerId) is { } worker)
        {
            GainedSkillPoint(worker);
        }

        if (facility.BelongMainAvatar is not null)
        {
            facility.OnProduceCompleted();
        }

        (var then, onConfirmed) = (onConfirmed, null);
        then?.Invoke();
    }

    /// <summary>The player wants what shows already. The server is told at once that it is done, and the action follows its answer.</summary>
    public void WhenConfirmed(Action then)
    {
        onConfirmed = then;
        SlotRequestQueue.Flush();
    }

    /// <summary>Ends the work for crystals, which are taken when the server agrees.</summary>
    public virtual void OnChopTime(int needCrystal, Action<int, Vector3> applyMethod)
    {
        updating = true;
        isChopTime = true;
        slotModel!.ChopTime().Done(_ =>
        {
            applyMethod(needCrystal, Vector3.Zero);
            OnCompleteSuccess();
        });
    }

    public void GainedSkillPoint(AvatarModel avatar)
    {
        if (slotModel?.MstItemRecipe is { MstFacilityId: { } id } recipe && MstFacility.FindByID(id) is not null)
        {
            AvatarManager.Instance.AddSkillPoint(avatar, recipe.SkillType, Skill.GainedSkillPoint(recipe.GainedSkillPoint, avatar.ability.Intelligence));
        }
    }

    private void Begin(MstItemRecipe recipe, AvatarModel avatar, bool isAlchemized)
    {
        SetRemainingTimer();
        OnUtilize(recipe, avatar);
        facility.OnUtilized(recipe, avatar, isAlchemized);
    }

    /// <summary>Offers the missing ingredients for crystals. Those that are there are used up.</summary>
    private void Alchemize(MstItemRecipe recipe, AvatarModel avatar, Action? onExecute)
    {
        var dialog = ShortageItemDialog.Generate(
            Localization.Get("ShortageItemDialog.Notice"), Localization.Get("ShortageItemDialog.OK"), Localization.Get("ShortageItemDialog.Cancel"), recipe);
        var price = dialog.NeedCrystalAmount;
        dialog.onUseCrystal = apply =>
        {
            if (!avatar.Workable)
            {
                // Grown too old while the player thought.
                dialog.Close();
                Notice("FacilitySlot.Notice.NotWorkable");
                return;
            }

            slotModel = CreateModel(avatar, recipe);
            slotModel.Alchemize().Done(_ => apply(price, Vector3.Zero)).AddTo(this);
            foreach (var ingredient in recipe.Ingredients)
            {
                var item = Game.User.Items.FindByMstID(ingredient.MstItemId);
                item.DecreaseAmount(Math.Min(ingredient.Amount, item.amount));
            }

            Begin(recipe, avatar, isAlchemized: true);
            onExecute?.Invoke();
        };
    }

    protected virtual FacilitySlotModel CreateModel(AvatarModel avatar, MstItemRecipe recipe) => FacilitySlotModel.CreateTo(facility.Model, avatar, recipe);

    /// <summary>Lets words rise from the place, above the bench if that is open.</summary>
    protected void Notice(string key) =>
        PopupMessageNotifier.Instance.NoticeMessageOnUI(Localization.Get(key), FieldPoints.ToInterface(GroundPoint), AwakeSeType.SeType.Normal, isInTown: true);
}
