using Data;
using Marrowby;

namespace Api;

/// <summary>Those who have helped, and the thanks that go both ways.</summary>
public sealed class BusinessAssistanceUserApi : ServerApi
{
    private const string path = "/api/business_assistance_users";

    /// <param name="page">From 1.</param>
    /// <param name="isAssisted">Players who helped the player; otherwise those whom the player helped.</param>
    public static Promise<Pager<BusinessAssistanceUser>> Index(int page, bool isAssisted) =>
        Get<Pager<BusinessAssistanceUser>>(path, BusinessApi.With(new HTTPForm { { "page", page } }, "is_assisted", isAssisted));

    public static Promise<int> GetCanThankUsersCount() => Get<int>(path + "/can_thank_count");

    /// <summary>Answers the page on which they stand.</summary>
    public static Promise<Pager<BusinessAssistanceUser>> Thank(List<int> userIds)
    {
        var form = new HTTPForm();
        userIds.ForEach(id => form.Add("user_ids[]", id));
        return Post<Pager<BusinessAssistanceUser>>(path + "/thank", form);
    }

    public static Promise<List<BusinessThankReward>> ReceiveThankRewards() => Post<List<BusinessThankReward>>(path + "/receive_thank_rewards");
}
