/*
 * Numbers three kiosk sell styles explicitly, so reordering members changes no value.
 */
namespace Marrowby;

public enum KioskSellStyle
{
    Sellable = 0,
    Disposable = 1,
    Hidden = 2,
}
