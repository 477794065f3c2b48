/*
 * Asks the server for avatars who could marry, either by suggestion, by the player's wishes, by
 * page or by code. A search by wishes passes through FormOf, which turns a ChurchSearchParameter
 * into form fields and omits ages and skills that were not chosen.
 */
using Marrowby;

namespace Api;

/// <summary>Finds people of other families who could marry.</summary>
public sealed class AvatarSearchApi : ServerApi
{
    private const string path = "/api/avatars/search";

    /// <summary>
    /// The avatar must already have an id, as reading the value of a missing one throws.
    /// </summary>
    public static Promise<List<AvatarSearchModel>> Suggest(AvatarModel avatar, AvatarModel.Gender gender) =>
        Get<List<AvatarSearchModel>>(path + "/suggest", new HTTPForm { { "gender", (int)gender }, { "avatar_id", avatar.id!.Value } });

    public static Promise<List<AvatarSearchModel>> Search(ChurchSearchParameter wish) => Get<List<AvatarSearchModel>>(path, FormOf(wish));

    /// <summary>Avatars of the other gender that look for a partner.</summary>
    public static Promise<AvatarSearchPagerModel> ClarifiedSingles(int page, AvatarModel model) =>
        Get<Data.Pager<AvatarSearchModel>>(path + "/clarified_singles", new HTTPForm { { "gender", model.IsMale ? 1 : 0 }, { "page", page } })
            .Select(static data => new AvatarSearchPagerModel(data));

    /// <summary>Null when no avatar has the code.</summary>
    public static Promise<AvatarSearchModel?> CodeSearch(string code) => Get<AvatarSearchModel?>("/api/avatars/code_search", new HTTPForm { { "code", code } });

    /// <summary>What isn't asked for is left out.</summary>
    public static HTTPForm FormOf(ChurchSearchParameter wish)
    {
        // Gender and rank category are sent with every search, whatever their values.
        var form = new HTTPForm { { "gender", (int)wish.gender }, { "rank_category", (int)wish.rankCategory } };
        // Each bound stands alone, so a minimum of 20 with a maximum of 0 sends only age_min.
        if (wish.ageMin > 0)
        {
            form.Add("age_min", wish.ageMin);
        }

        if (wish.ageMax > 0)
        {
            form.Add("age_max", wish.ageMax);
        }

        form.AddFlag("marriage_activity", wish.marriageActivity);
        (Skill.Type Type, int Level)[] skills = [(wish.skill1Type, wish.skill1Level), (wish.skill2Type, wish.skill2Level), (wish.skill3Type, wish.skill3Level)];
        for (var i = 0; i < skills.Length; i++)
        {
            // Both None and TypeCount mean that no skill was chosen in this slot.
            if (skills[i].Type is not (Skill.Type.TypeCount or Skill.Type.None))
            {
                // The index is that of the slot, not a running count. With only the second skill
                // chosen, the form holds skill[1] and no skill[0].
                form.Add($"skill[{i}][type_id]", (int)skills[i].Type);
                form.Add($"skill[{i}][level]", skills[i].Level);
            }
        }

        return form;
    }
}
