/*
 * Carries work through its slot: Start adds the slot to a facility with a computed end, Finish
 * marks it completed and releases the worker, and Collect removes it and hands out the product.
 * Finish is reached through Complete, through ChopTime against payment, and through FinishDue,
 * which ends an avatar's due work. Slots live in their facility's list, and the facility is worked
 * out from the slot id. Fruit slots come from Trees, have no avatar and can be collected without
 * passing through Finish.
 */
using System.Globalization;
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>Sowing, feeding, crafting: start, finish, take the product. The client gathers many of them into one request.</summary>
internal static class SlotRequests
{
    /// <summary>Slot ids hold their facility's id and two digits of the slot's number.</summary>
    private const int NumbersPerFacility = 100;

    /// <summary>A request can have waited in the client's queue; no work can have begun long before the household's last request.</summary>
    private static readonly TimeSpan LongestQueue = TimeSpan.FromSeconds(30);

    public static void Map(Routes routes)
    {
        routes.Post("/api/slots/utilize", Utilize);
        routes.Patch("/api/slots/complete", Complete);
        routes.Delete("/api/slots/collect", Collect);
        // Differs from Utilize in two ways: the work begins at the server's time, not at one the
        // client names, and ingredients go through TakeOrBuy instead of Take.
        routes.Patch("/api/slots/{id:long}/alchemize", call => Start(call, call.LongId(), call.Form, call.Now, call.TakeOrBuy));
        routes.Patch("/api/slots/{id:long}/chop_time", ChopTime);
    }

    private static object? Utilize(Call call)
    {
        // Records are started in their order, and each sees the slots that earlier ones added, so
        // room and workload are counted across the whole request.
        foreach (var slot in call.Form.Records("slots"))
        {
            Start(call, slot.Long("id"), slot, StartOf(call, slot.Required("start_at")), call.Take);
            Tutorial.Pass(call, TutorialStates.Seed1, TutorialStates.Seed2, TutorialStates.Seed3, TutorialStates.Seed4, TutorialStates.FeedChicken, TutorialStates.CookBread);
        }

        return null;
    }

    /// <summary>The client counts from its own start, so ours is the same as far as it can be true.</summary>
    private static GameTime StartOf(Call call, string text)
    {
        // The "u" pattern has whole seconds and ends in a literal Z; the text is read as UTC.
        if (!DateTimeOffset.TryParseExact(text, "u", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var start))
        {
            throw new Refusal("start_at is no time");
        }

        // Limits how far back a start can be put. If the household was last seen at 12:00:00, a
        // claimed start of 11:50:00 becomes 11:59:30, while 11:59:45 is kept.
        var earliest = call.LastSeenAt - LongestQueue;
        start = start < earliest ? earliest.DateTimeOffset : start;

        // Last, because the clock may have been set back since the player was heard of.
        return start > call.Now ? call.Now : start;
    }

    private static object? Start(Call call, long id, Form form, GameTime startAt, Action<int, int> take)
    {
        // Whole division drops the slot's two digits: slot 1207 belongs to facility 12.
        var facility = call.Home.Facilities.Get((int)(id / NumbersPerFacility));
        var avatar = call.Home.Avatars.Get(form.Int("avatar_id"));
        var recipe = call.Master.Recipe(form.Int("mst_item_recipe_id"));
        // Completed slots count until Collect removes them, so a field with a finished crop takes
        // no new sowing.
        if (!facility.Activated || !facility.IsPlaced || facility.Slots.Exists(slot => slot.Id == id) || facility.Slots.Count >= Room(call, facility))
        {
            throw new Refusal($"facility {facility.Id} has no room for work");
        }

        if (recipe.mstFacilityId != facility.MstFacilityId || recipe.requiredLevel > call.Home.User.Status.level ||
            recipe.requiredSkillLevel > call.SkillLevel(recipe.skillType))
        {
            throw new Refusal($"recipe {recipe.id} cannot be made there yet");
        }

        if (!LifeStages.CanWork(call.AgeOf(avatar)) || call.RunningSlots(avatar.Id) >= WorkRules.MaxWorkload(avatar.Ability.Vitality) || call.IsAway(avatar))
        {
            throw new Refusal($"avatar {avatar.Id} cannot take more work");
        }

        // Room, recipe and avatar have been checked by now, so a refusal for one of those costs no
        // ingredients. The caller's delegate decides how each is paid for.
        foreach (var ingredient in recipe.ingredients)
        {
            take(ingredient.mstItemId, ingredient.amount);
        }

        call.Employ(avatar);
        facility.AssignedAvatarId = avatar.Id;
        // The number is the remainder of the id: 1207 gives 7, and a remainder of 0 is recorded as
        // 100. The end is fixed here from the avatar's present intelligence, so a later change of
        // it does not move the slot.
        facility.Slots.Add(new Slot
        {
            Id = id,
            FacilityId = facility.Id,
            AvatarId = avatar.Id,
            SlotNumber = id % NumbersPerFacility is var number and > 0 ? (int)number : NumbersPerFacility,
            MstItemRecipeId = recipe.id,
            StartAt = startAt,
            EndAt = startAt.AddSeconds(WorkRules.Duration(recipe.requiredDuration, avatar.Ability.Intelligence)),
            Supplement = ColorOf(call, recipe, form),
        });
        return null;
    }

    private static SlotSupplement? ColorOf(Call call, in MstItemRecipe recipe, Form form)
    {
        if (recipe.productType != "Mst::Costume")
        {
            return null;
        }

        // A request without a colour means colour 1, and that too must be among the costume's
        // colours.
        var color = form.OptionalInt("mst_costume_color_id") ?? 1;
        return call.Master.Costume(recipe.productId).colors.Contains(color) ? new SlotSupplement { MstCostumeColorId = color } : throw new Refusal($"there is no colour {color}");
    }

    /// <summary>A field has one place, a pen one for each animal; in a workshop only the worker sets a limit.</summary>
    private static int Room(Call call, Facility facility) => call.Master.CategoryOf(facility) switch
    {
        FacilityCategory.Field => 1,
        FacilityCategory.Poultry or FacilityCategory.Pasture or FacilityCategory.Sheepfold => facility.Capacity ?? 0,
        _ => int.MaxValue,
    };

    private static object? Complete(Call call)
    {
        foreach (var id in call.Form.Ids("slot_ids[]"))
        {
            var (facility, slot) = Find(call, id);
            // A slot that is already completed is passed over without refusal, because FinishDue
            // may have ended it before the client reports it.
            if (!slot.Completed && (call.HasCome(slot.EndAt) || Tutorial.Hastens(call)))
            {
                Finish(call, facility, slot);
            }
            else if (!slot.Completed)
            {
                throw new Refusal($"slot {id} is not finished");
            }
        }

        return null;
    }

    private static object? ChopTime(Call call)
    {
        var (facility, slot) = Find(call, call.LongId());
        if (!slot.Completed)
        {
            // The price has to be taken from the old end; once EndAt is set to now there is no
            // wait left to pay for.
            call.PayForWait(slot.EndAt);
            slot.EndAt = call.Now;
            Finish(call, facility, slot);
        }

        return null;
    }

    /// <summary>Ends what an avatar has done by now. The client tells of it in bunches, and may ask for the avatar before.</summary>
    public static void FinishDue(Call call, int avatarId)
    {
        foreach (var facility in call.Home.Facilities)
        {
            foreach (var slot in facility.Slots)
            {
                if (slot.AvatarId == avatarId && !slot.Completed && call.HasCome(slot.EndAt))
                {
                    // Finish must leave the list of slots as it is, since a list that changes
                    // during foreach throws.
                    Finish(call, facility, slot);
                }
            }
        }
    }

    /// <summary>
    /// Callers test Completed first, because a second run would teach the skill and release the
    /// avatar again. Product and experience points are left to Collect.
    /// </summary>
    private static void Finish(Call call, Facility facility, Slot slot)
    {
        slot.Completed = true;
        var recipe = call.Master.Recipe(slot.MstItemRecipeId);
        call.Learn(slot.AvatarId, recipe.skillType, recipe.gainedSkillPoint);
        call.Release(slot.AvatarId, facility.MstFacilityId);
    }

    private static object? Collect(Call call)
    {
        foreach (var id in call.Form.Ids("slot_ids[]"))
        {
            var (facility, slot) = Find(call, id);

            // The next fruit grows from the moment of the picking, of which the server may hear later.
            var isFruit = slot.AvatarId is null;
            // Work by an avatar must have been completed, even if its end has passed. Fruit needs
            // no completion and may be up to thirty seconds early: at 12:00:00 one due at 12:00:20
            // can be picked, one due at 12:00:40 cannot.
            if (!slot.Completed && !(isFruit && slot.EndAt <= call.Now + LongestQueue) && !Tutorial.Hastens(call))
            {
                throw new Refusal($"slot {id} is not finished");
            }

            var recipe = call.Master.Recipe(slot.MstItemRecipeId);
            // Has to come before Trees.Picked, which starts a new round only when it finds the
            // list empty.
            facility.Slots.Remove(slot);
            GiveProduct(call, recipe, slot.Supplement?.MstCostumeColorId);
            call.GainExp(recipe.gainedExpPoint);
            call.Achieve(MstAchievementEnums.Categories.CollectRecipe, 1, facility.MstFacilityId);
            Tutorial.Pass(call, TutorialStates.Collect1, TutorialStates.Collect2, TutorialStates.Collect3, TutorialStates.Collect4, TutorialStates.CollectEgg, TutorialStates.CollectBread);
            if (Trees.IsTree(call.Master.CategoryOf(facility)))
            {
                Trees.Picked(call, facility);
            }
        }

        return null;
    }

    private static void GiveProduct(Call call, in MstItemRecipe recipe, int? color)
    {
        // Costumes go to the wardrobe, where colour is part of the entry. A slot without a
        // supplement gives colour 1, the same default as in ColorOf.
        if (recipe.productType == "Mst::Costume")
        {
            call.Home.Wardrobe.Add(recipe.productId, color ?? 1, recipe.producedAmount);
        }
        else
        {
            call.Store(recipe.productId, recipe.producedAmount);
        }
    }

    private static (Facility Facility, Slot Slot) Find(Call call, long id)
    {
        var facility = call.Home.Facilities.Get((int)(id / NumbersPerFacility));
        return (facility, facility.Slots.Find(slot => slot.Id == id) ?? throw new Refusal($"no slot {id}"));
    }
}
