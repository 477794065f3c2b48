#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Model;

/// <summary>All that the player owns, as the game load brings it. Answers are read straight into it.</summary>
public class Modernize
{
    public Data.User user;
    public AvatarCollection avatars;
    public FacilityCollection facilities;
    public StoredFacilityCollection storedFacilities;
    public ItemCollection items;
    public List<Data.Talisman> talismans;
    public List<Data.CostumeItem> costumes;
    public List<ProposalModel> proposals;
    public Data.TradeShip tradeShip;
}
