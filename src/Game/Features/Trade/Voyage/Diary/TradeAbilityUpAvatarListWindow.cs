using Marrowby.Engine;

namespace Marrowby;

/// <summary>Who has grown on the voyage, in the order in which they first did.</summary>
public class TradeAbilityUpAvatarListWindow : WindowUI
{
    private const int displayCount = 12;

    [Authored]
    private Prefab itemTemplate = null!;

    [Authored]
    private UIMultiColumnRollScrollView scrollView = null!;

    /// <summary>Lists the sailors who gained abilities. Those who have left the family since are left out.</summary>
    public void Initialize()
    {
        var voyage = Game.User.TradeShip.Voyage;
        var grown = voyage.VoyageEvents.SelectMany(static e => e.AvatarAbilityDiffModels).Select(static gain => gain.AvatarId).Distinct()
            .Select(static id => Game.User.Avatars.Find(avatar => avatar.id == id)).OfType<AvatarModel>().ToList();
        scrollView.Initialize<TradeAbilityUpAvatarItem>(grown.Count, itemTemplate.gameObject!, displayCount, (index, item) =>
        {
            var (vitality, intelligence, charm) = voyage.AbilityGainsOf(grown[index].id);
            item.Initialize(grown[index], vitality, intelligence, charm);
        });
    }
}

/// <summary>A sailor with the abilities gained on the voyage.</summary>
public class TradeAbilityUpAvatarItem : Component
{
    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private Label vitaliryLabel = null!;

    [Authored]
    private Label intelligenceLabel = null!;

    [Authored]
    private Label charmLabel = null!;

    public void Initialize(AvatarModel avatarModel, int vaitality, int intelligence, int charm)
    {
        nameView.Initialize(avatarModel);
        avatarPanel.Initialize(avatarModel, null, false, null);
        (vitaliryLabel.Text, intelligenceLabel.Text, charmLabel.Text) = ($"+{vaitality}", $"+{intelligence}", $"+{charm}");
    }
}
