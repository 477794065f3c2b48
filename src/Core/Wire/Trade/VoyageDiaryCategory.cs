/*
 * Numbers the entry kinds for TradeShipVoyageDiary.category; an unset field reads Normal.
 */
namespace Marrowby;

public enum VoyageDiaryCategory
{
    Normal = 0,
    General = 1,
    Battle = 2,
}
