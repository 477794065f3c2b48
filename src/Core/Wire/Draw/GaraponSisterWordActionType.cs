/*
 * Names the gesture that goes with an OprGaraponSisterWord; a line that leaves it out reads as
 * Nothing.
 */
namespace Marrowby;

public enum GaraponSisterWordActionType
{
    Nothing = 0,
    Idle = 1,
    Tired = 2,
    VeryUnskillful = 3,
    Unskillful = 4,
    Totter = 5,
    Skillful = 6,
    Sleep = 7,
    Happy = 8,
    Hate = 9,
    Greeting = 10,
    Surprise = 11,
    Smile = 12,
}
