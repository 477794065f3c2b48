/*
 * Shows an avatar's abilities, with one button for strengthening items and one that reveals exact
 * numbers for crystals. Setting Avatar or AvatarTalismanEffect stores the value and redraws
 * through UpdateWidget, which also decides whether the buttons show. Both actions call
 * UpdateWidget again when they succeed. Avatar has to be set first, since avatarModel starts out
 * null and the conditions for the buttons read it.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What an avatar is able to do, with the ways to learn it exactly and to help it along.</summary>
public class AvatarAbilityWidget : Component
{
    [Authored("One for each ability.")]
    private List<AvatarWidgetAbilityLabels> labels = [];

    [Authored("Gives the avatar an item that strengthens.")]
    private Button useItemButton = null!;

    [Authored("Reveals the exact numbers, for crystals.")]
    private Button clarifyButton = null!;

    [Authored("What that costs.")]
    private Label clarifyPriceLabel = null!;

    private AvatarModel avatarModel = null!;
    private Data.AvatarTalismanEffect? talismanEffect;

    /// <summary>An item has worked; gets it and the rise.</summary>
    public Action<ItemModel, int>? OnUsedItem { get; set; }

    /// <summary>Who of the family looks at a candidate, and tells why there is nothing to learn.</summary>
    public AvatarModel? ClarifyingAvatar { get; set; }

    /// <summary>Off for people of whom the player only meets one for a moment.</summary>
    public bool permitUseItem { get; set; } = true;

    public AvatarModel Avatar
    {
        set
        {
            avatarModel = value;
            UpdateWidget();
        }
    }

    /// <summary>What the family's charms add to the avatar's abilities at the moment.</summary>
    public Data.AvatarTalismanEffect? AvatarTalismanEffect
    {
        set
        {
            talismanEffect = value;
            UpdateWidget();
        }
    }

    /// <summary>
    /// A value set from outside lasts until the next UpdateWidget, which works it out anew; the
    /// same goes for ClarifyButtonEnable.
    /// </summary>
    public bool UseItemButtonEnable
    {
        get => useItemButton.Object.IsActiveSelf;
        set => useItemButton.Object.SetActive(value);
    }

    public bool ClarifyButtonEnable
    {
        get => clarifyButton.Object.IsActiveSelf;
        set => clarifyButton.Object.SetActive(value);
    }

    public bool CanUseItem() => permitUseItem && !avatarModel.retired && Game.User.Avatars.ExistsAvatar(avatarModel);

    public void OnUseItemButton()
    {
        var window = UIManager.Instance.PresentUI<UsePowerUpItemWindow>();
        window.Initialize(UsePowerUpItemWindow.ItemType.Skill, avatarModel);
        // The redraw comes first, so that a handler of OnUsedItem finds the labels and buttons up
        // to date.
        window.onPowerUp = (_, item, rise) =>
        {
            UpdateWidget();
            OnUsedItem?.Invoke(item, rise);
        };
    }

    public void OnClarifyButton()
    {
        // Both refusals come before the price is asked, so the player isn't offered a purchase
        // that can't be made. A DummyAvatarModel gives its own reason.
        if (avatarModel is DummyAvatarModel character)
        {
            Refuse(character, character.CannotClarifyMessage);
            return;
        }

        // Candidates that aren't new go on to the dialog. Where no ClarifyingAvatar is set, the
        // candidate speaks.
        if (avatarModel is NpcAvatarModel { IsNew: true })
        {
            Refuse(ClarifyingAvatar ?? avatarModel, Localization.Get("AvatarCommentWindow.CannotClarify.Friend"));
            return;
        }

        // Read once, so that the dialog and the payment use the same price.
        var price = CrystalCalculator.AvatarClarify;
        var dialog = UseDiamondWindow.GenerateYesNo(Localization.Get("AvatarClarify.UseDiamondWindow.Message"), price);
        // The crystals are applied only when Clarify has succeeded. On a conflict apply isn't
        // called: the message is shown and the dialog closes.
        dialog.onUseCrystal = apply => avatarModel.Clarify(avatarModel.userId)
            .WithLock()
            .AddTo(this)
            .Done(_ =>
            {
                apply(price, Vector3.Zero);
                UpdateWidget();
                if (SceneContext.IsHome)
                {
                    IngameController.PanelMission?.UpdatePanelMission(PanelMissionCategory.ClarifyMyAvatars);
                }
            })
            .Conflict(message =>
            {
                ConfirmWindow.GenerateOK(message);
                dialog.Close();
            });
    }

    public void UpdateWidget()
    {
        foreach (var label in labels)
        {
            label.UpdateAbilityLabel(avatarModel);
            label.ShowBonus(talismanEffect);
        }

        // In the tutorial, or without an IngameController, both buttons are hidden whatever the
        // avatar allows, and the conditions after it aren't evaluated.
        var isInTown = !Game.User.InTutorial && IngameController.Instance is not null;
        UseItemButtonEnable = isInTown && CanUseItem();
        ClarifyButtonEnable = isInTown && avatarModel.CanClarify;
        clarifyPriceLabel.Text = CrystalCalculator.AvatarClarify.ToString();
    }

    private static void Refuse(AvatarModel speaker, string comment) => UIManager.Instance.PresentUI<AvatarCommentWindow>()
        .Initialize(speaker, comment, Localization.Get("AvatarCommentWindow.CannotClarify.Text"), AnimationRequest.Idle());
}
