/*
 * Names the places an announcement's button can lead to; MsgPackEnum reads these names or numbers
 * and writes the numbers, so keep both stable.
 */
namespace Data;

public enum AnnouncementCameraTarget
{
    None = 0,
    Roulette = 1,
    SlotMachine = 2,
    Harbor = 3,
    LuckyBag = 4,
    Donation = 5,
    MyShip = 6,
    MyHouse = 7,
    Church = 8,
    Mailbox = 9,
    Mushroom = 10,
    Balloon = 11,
    Business = 12,
    Parade = 13,
    University = 14,
    School = 15,
    Kiosk = 16,
    ShoppingCart = 17,
    OrderBoard = 18,
    Nursery = 19,
    WallAd = 20,
    CrystalSale = 21,
    Gifted = 22,
}
