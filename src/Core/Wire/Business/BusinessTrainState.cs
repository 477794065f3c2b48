/*
 * Numbers four train stages from 0, so an unset field reads as Ready.
 */
namespace Marrowby;

public enum BusinessTrainState
{
    Ready = 0,
    InProgress = 1,
    TrophyUnreceived = 2,
    AllCompleted = 3,
}
