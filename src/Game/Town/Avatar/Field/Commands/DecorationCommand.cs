/*
 * Leads an avatar to its own point on a decoration and keeps it playing there. Reset plans a
 * straight path in the decoration's coordinates, ComUpdate follows it, and on arrival the avatar
 * is turned and handed to the decoration once; from then on each frame wishes for work.
 */
using Marrowby.Engine;

namespace Marrowby;

public partial class AvatarControl
{
    /// <summary>Plays on a decoration, at the point that was given to the avatar.</summary>
    private sealed class ComStateActionDecoration(AvatarControl avatar) : ComStateBase(avatar)
    {
        private readonly PathTracer pathTracer = new();
        private ActionDecorationFacility? actionDecoFacility;
        private VertexProperty verProperty;
        private bool isArrived;

        public override void Reset()
        {
            isArrived = false;
            // Null when the target is gone or is another kind of object; the command then gives
            // itself up.
            actionDecoFacility = Com.targetTileObject.Alive() as ActionDecorationFacility;
            if (actionDecoFacility is null)
            {
                avatar.SetComStatus(ComStatus.Invalid);
                return;
            }

            verProperty = actionDecoFacility.GetVertexProperty(avatar);
            // The first point is where the avatar stands, so Follow counts it as reached and goes
            // on to the vertex.
            pathTracer.SetPath(actionDecoFacility.Object, new Path2D(LocalPosition(actionDecoFacility), verProperty.vertex));
            MoveTo(pathTracer.Point);
        }

        public override void ComUpdate()
        {
            if (!isArrived)
            {
                if (!Follow(pathTracer, ComInput.Walk))
                {
                    return;
                }

                isArrived = true;
                avatar.Face(verProperty);
                // The decoration may have gone during the walk.
                if (actionDecoFacility.IsAlive())
                {
                    actionDecoFacility.SetPlayingAvatar(avatar);

                    // A decoration that is turned round mirrors those who ride on it once more.
                    if (actionDecoFacility is { IsFront: false, IsAnimationWithAvatar: true })
                    {
                        avatar.SetDirection(avatar.IsFront, !avatar.IsLeft);
                    }
                }
            }

            // Inputs are wishes for one frame, so this is repeated for as long as the play lasts.
            Com.SetInput(ComInput.Working);
        }
    }
}
