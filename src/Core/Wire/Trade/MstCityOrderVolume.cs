/*
 * Numbers three order volumes in ascending size; an unset field reads Small.
 */
namespace Marrowby;

public enum MstCityOrderVolume
{
    Small = 0,
    Medium = 1,
    Large = 2,
}
