/*
 * Numbers two souvenir kinds; DecorationFacility is 1 here but 5 in MstCityProductEnums.Category.
 */
namespace Marrowby;

public enum MstCitySouvenirCategory
{
    CostumePattern = 0,
    DecorationFacility = 1,
}
