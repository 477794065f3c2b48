using Data;
using Model;

namespace Marrowby.Server;

/// <summary>The account elsewhere that belongs to a household, and the small tasks around it that pay crystals once.</summary>
internal static class SocialAccounts
{
    public static void Map(Routes routes, Accounts accounts)
    {
        routes.Post("/api/social_links", call =>
        {
            if (!accounts.Tie(call.Home.Id, call.Form.Required("access_token")))
            {
                throw Refusal.Conflict(call.World.Content.Texts["Server.AccountTaken"]);
            }

            call.Home.User.SocialLinks = new SocialLinks { socialLinks = true, socialLinkType = nameof(SocialLinks.Type.facebook) };
            return null;
        });
        routes.Delete("/api/social_links/unlink", call =>
        {
            accounts.Untie(call.Home.Id);
            call.Home.User.SocialLinks = new SocialLinks();
            return null;
        });
        routes.Get("/api/social_mission/completed_missions", call => new CompletedSocialMissionResponse { completedSocialMissions = call.Home.Books.SocialMissions });
        routes.Patch("/api/social_mission/complete", Complete);
    }

    /// <summary>The menu offers the tasks as long as there is one left.</summary>
    public static void Settle(Call call) => call.Home.User.SubStatus.appearSocialMission =
        !call.Home.InTutorial && Array.Exists(call.Master.Mst.socialMissions, mission => !call.Home.Books.SocialMissions.Contains(mission.id));

    /// <summary>
    /// The client may tell of a task more than once. The crystals come by letter, because the client doesn't read the answer.
    /// </summary>
    private static object? Complete(Call call)
    {
        var id = call.Form.Int("mst_mission_id");
        var mission = Array.Find(call.Master.Mst.socialMissions, row => row.id == id) ?? throw new Refusal($"there is no task {id}");
        if (mission.category == SocialMissionModelEnums.MissionCategory.facebook_link && !call.Home.User.SocialLinks.socialLinks)
        {
            throw new Refusal("no account is linked");
        }

        if (!call.Home.Books.SocialMissions.Contains(id))
        {
            call.Home.Books.SocialMissions.Add(id);
            var texts = call.World.Content.Texts;
            Letters.Send(call, new Letter { title = texts["Server.Letter.SocialMission.Title"], message = texts["Server.Letter.SocialMission.Text"], crystal = mission.rewardAmount });
        }

        return null;
    }
}
