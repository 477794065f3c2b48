using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What the player still lacks for a city's product: its friendship, a crew that talks well enough, or both.</summary>
public class TradeItemRequiredLevelView : Component
{
    [Authored]
    private SceneObject friendShipView = null!;

    [Authored]
    private Label requiredFriendShipLabel = null!;

    [Authored]
    private SceneObject talkingSkillView = null!;

    [Authored]
    private Label requiredTalkingSkillLabel = null!;

    public void Initialize(MstCityProduct product, UserModel user, int cityLevel)
    {
        friendShipView.SetActive(!product.IsExchangable(cityLevel));
        talkingSkillView.SetActive(!product.IsExchangableTalk(user.TradeShip.TotalTalkingSkill));
        requiredFriendShipLabel.Text = product.RequireFriendship.ToString();
        requiredTalkingSkillLabel.Text = product.RequireTalkingSkill.ToString();
    }
}

/// <summary>The friendship at which a city opens one of its services.</summary>
public class TradeCityMenuRequiredLevelView : Component
{
    [Authored]
    private Label requiredLevelLabel = null!;

    public void Initialize(MstCityFriendshipActivation activation) => Initialize(activation.RequiredLevel);

    public void Initialize(int activationLevel) => requiredLevelLabel.Text = activationLevel.ToString();
}
