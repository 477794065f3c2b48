using System.Numerics;

namespace Marrowby;

/// <summary>What the buttons over a carried thing mean.</summary>
public interface TransferStrategy
{
    /// <summary>It can be put down; false while its pictures still load.</summary>
    bool IsReady { get; }

    bool IsRotatable { get; }

    bool IsPutbackable { get; }

    /// <summary>What is carried.</summary>
    FieldObject Target { get; }

    Vector3 TargetPosition { get; }

    void Initialize();

    void OnOK(TransferUI transfer);

    void OnCancel(TransferUI transfer);

    void OnChangeAngle(TransferUI transfer);

    void OnPutback(TransferUI transfer);

    /// <summary>The finger is at another point of the field.</summary>
    void OnDragUpdated(Vector2 dragPos);
}
