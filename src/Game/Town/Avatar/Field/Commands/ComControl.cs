using System.Numerics;

namespace Marrowby;

public partial class AvatarControl
{
    /// <summary>What a command wishes of the body in a frame.</summary>
    [Flags]
    private enum ComInput
    {
        Invalid = 0,

        /// <summary>Works in the first way, which is also the usual one.</summary>
        Up = 1,

        /// <summary>Works in the second way.</summary>
        Down = 2,
        Walk = 16,
        Working = 32,
        EnterTarget = 64,
        LeaveTarget = 128,
    }

    public enum ComSignal
    {
        /// <summary>The command plans anew from where the avatar stands.</summary>
        Reset = 0,
    }

    /// <summary>Where the errand leads, and what the command wishes in this frame.</summary>
    private sealed class ComControl(AvatarControl avatar)
    {
        /// <summary>Seconds since the command began.</summary>
        public float timer;
        public ComInput comInput;
        public Vector2 targetPos;
        public TileObject? targetTileObject;
        public TileObject? fromTileObject;

        /// <summary>An avatar that leaves a place waits so long before it sets out.</summary>
        public float delaySeconds;

        /// <summary>The avatar was sent elsewhere while it came out of a place: it goes on to the target instead of home.</summary>
        public bool isSentOn;

        public void SetTarget(TileObject? targetTileObj, TileObject? from, float delay)
        {
            SetTarget(avatar.Position, from, delay);
            targetTileObject = targetTileObj;
        }

        public void SetTarget(Vector2 pos, TileObject? from = null, float delay = 0) =>
            (targetPos, targetTileObject, fromTileObject, delaySeconds, isSentOn) = (pos, null, from, delay, false);

        public void SetInput(ComInput input) => comInput |= input;

        public void ClearInput() => comInput = ComInput.Invalid;

        public bool ContainsInput(ComInput flags) => (comInput & flags) == flags;
    }

    /// <summary>The point to which the avatar moves.</summary>
    private sealed class MoveControl(AvatarControl avatar)
    {
        public Vector2 Target { get; private set; }

        /// <param name="speedScale">1 to walk, 2 to run.</param>
        public void SetTarget(Vector2 pos, float speedScale = 1)
        {
            Target = pos;
            avatar.MoveState.SetTarget(pos);
            avatar.MoveState.SpeedScale = speedScale;
        }
    }
}
