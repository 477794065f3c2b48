using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Base of those who put figures on the field.</summary>
public abstract class ControlManagerBase : Component
{
    [Authored("How high over a figure its name plate hangs.")]
    protected Vector3 namePlateOffset = new(0, 80, 0);
}
