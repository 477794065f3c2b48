/*
 * Fills a window with the name and hull durability of a pirate ship and adds one element for each
 * member of its crew. The event view opens it for pirates, and each element copies the values of
 * its member into labels once, without following later changes.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The pirates through the spyglass: their hull, and each of them.</summary>
public class TradeVoyagePiratesDetailView : WindowUI
{
    [Authored]
    private Prefab memberPrefab = null!;

    [Authored]
    private Label pirateNameLabel = null!;

    [Authored]
    private Label pirateDurabilityLabel = null!;

    [Authored]
    private SceneObject grid = null!;

    public void Initialize(string pirateName, MstPirate mstPirate)
    {
        pirateNameLabel.Text = pirateName;
        pirateDurabilityLabel.Text = mstPirate.ShipDurability.ToString();
        // Elements are only added and the grid isn't emptied first, so a second call on the same
        // window would list the crew twice.
        mstPirate.PirateMembers.ForEach(member => memberPrefab.InstantiateTo<TradePiratesMemberDetailElement>(grid).Initialize(member));
    }
}

/// <summary>One pirate.</summary>
public class TradePiratesMemberDetailElement : Component
{
    [Authored]
    private Label nameLabel = null!;

    [Authored]
    private Label vitalityLabel = null!;

    [Authored]
    private Label intelligenceLabel = null!;

    [Authored]
    private Label charmLabel = null!;

    [Authored]
    private Label personalityLabel = null!;

    public void Initialize(MstPirateMember member)
    {
        nameLabel.Text = member.Name;
        vitalityLabel.Text = member.Vitality.ToString();
        intelligenceLabel.Text = member.Intelligence.ToString();
        charmLabel.Text = member.Charm.ToString();
        personalityLabel.Text = member.Personality.ToString();
    }
}
