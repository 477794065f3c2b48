/*
 * Numbers six item stores explicitly; a field left unset reads InBarn.
 */
namespace Model;

public enum ItemStoreType
{
    InBarn = 0,
    InSilo = 1,
    InCostumeCabin = 2,
    Hidden = 3,
    InEvtCostumeCabin = 4,
    InApparelWorkshop = 5,
}
